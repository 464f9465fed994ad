namespace Hairpin.Game;

/// <summary>Which body a rival drives, and so what it can wear.</summary>
public static class RaceOpponentCustomizationCarTypeResolver
{
    const string RivalPrefix = "OPP_", CarPrefix = "PS_";

    public static CarType ResolveOpponentCarType(RivalType rivalType, DVK_CarControllerV4 spawnedCar, Template? carTemplateOverride)
    {
        if (carTemplateOverride is null && Enum.IsDefined(rivalType)) return CarOf(rivalType);
        foreach (var name in NamesIn(spawnedCar.SceneObject).Prepend(carTemplateOverride?.Name ?? ""))
        {
            if (ParseName(name) is { } type) return type;
        }
        Log.Warning($"[RaceOpponent] Could not resolve opponent CarType for {rivalType}; defaulting to {CarType.PS_001}.");
        return CarType.PS_001;
    }

    /// <summary>Each rival has the number of its body.</summary>
    public static CarType CarOf(RivalType rivalType) => Enum.Parse<CarType>($"{rivalType}".Replace(RivalPrefix, CarPrefix));

    static IEnumerable<string> NamesIn(SceneObject tree) => tree.Children.SelectMany(NamesIn).Prepend(tree.Name);

    /// <summary>An object is named after its car, such as PS_001_Body.</summary>
    static CarType? ParseName(string name) =>
        name.Split('_') is [var make, var number, ..] && Enum.TryParse<CarType>($"{make}_{number}", out var type) ? type : null;
}
