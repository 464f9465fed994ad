using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>Finds the template of a car type. A load that succeeds takes a reference, which the caller gives back.</summary>
public static class PlayerCarVehiclePrefabLoader
{
    /// <summary>Whether a template can be driven.</summary>
    public static bool IsCar(Template template) => template.Specimen.GetInChildren<DVK_CarControllerV4>(includeInactive: true) is not null;

    public static Template LoadVehiclePrefabForCarType(CarType carType)
    {
        var (container, key) = PlayerCarKeysHolder.GetPlayerCarKeys(carType);
        var template = ProjectBuilder.LoadGameAssetPrefabSync(container, key);
        if (IsCar(template)) return template;
        ProjectBuilder.ReleaseGameAsset(container, key);
        throw new InvalidOperationException($"The template of {carType} (container={container}, asset={key}) is no car that can be driven.");
    }

    /// <summary>The car as it is shown and not driven.</summary>
    public static Template LoadDummyVehiclePrefabForCarType(CarType carType)
    {
        var (container, key) = PlayerCarKeysHolder.GetDummyCarKeys(carType);
        return ProjectBuilder.LoadGameAssetPrefabSync(container, key);
    }

    public static bool TryLoadVehiclePrefabForCarType(CarType carType, [NotNullWhen(true)] out Template? template)
    {
        template = null;
        if (!PlayerCarKeysHolder.HasTemplate(carType)) return false;
        var (container, key) = PlayerCarKeysHolder.GetPlayerCarKeys(carType);
        if (!ProjectBuilder.TryLoadGameAssetPrefabSync(container, key, out var loaded)) return false;
        if (IsCar(loaded)) template = loaded;
        else ProjectBuilder.ReleaseGameAsset(container, key);
        return template is not null;
    }
}
