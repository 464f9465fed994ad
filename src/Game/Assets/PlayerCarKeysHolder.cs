namespace Hairpin.Game;

/// <summary>Where the template of a car is found: the key of its container and its key in there.</summary>
public static class PlayerCarKeysHolder
{
    public static bool HasTemplate(CarType carType) => Enum.IsDefined(carType) && carType is not (CarType.ES_008 or CarType.gaz66);

    public static (string Container, string Key) GetPlayerCarKeys(CarType carType)
    {
        if (!HasTemplate(carType)) throw new ArgumentOutOfRangeException(nameof(carType), carType, "This car has no template.");

        var name = carType.ToString();
        return name.Split('_') switch
        {
            ["ES", _] => ($"{name}-{(int)carType}", name),
            [_, var number] => ($"{name}-{number}", name),
            _ => ($"{name}-{name}", $"PC_{name}"),
        };
    }

    /// <summary>The parked version of a car; two empty keys for a car that has none.</summary>
    public static (string Container, string Key) GetDummyCarKeys(CarType carType)
    {
        var isOfWeekend = carType is >= CarType.EC_A001 and <= CarType.EC_J003 or >= CarType.EC_D001 and <= CarType.EC_D003;
        if (!isOfWeekend && (!Enum.IsDefined(carType) || carType is < CarType.PS_001 or > CarType.ES_007)) return ("", "");

        var (container, key) = GetPlayerCarKeys(carType);
        return (container + "_Dummy", key + "_Dummy");
    }

    public static (string Container, string Key) GetRivaKeys(RivalType rivalType) =>
        Enum.IsDefined(rivalType)
            ? ("RivalCarCollection-RivalCars", rivalType.ToString())
            : throw new ArgumentOutOfRangeException(nameof(rivalType), rivalType, "There is no such rival.");
}
