using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>Finds the template of a car type. Each load takes a reference, which the caller gives back.</summary>
public static class PlayerCarVehiclePrefabLoader
{
    public static Template LoadVehiclePrefabForCarType(CarType carType)
    {
        var (container, key) = PlayerCarKeysHolder.GetPlayerCarKeys(carType);
        return ProjectBuilder.LoadGameAssetPrefabSync(container, key);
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
        try
        {
            var (container, key) = PlayerCarKeysHolder.GetPlayerCarKeys(carType);
            return ProjectBuilder.TryLoadGameAssetPrefabSync(container, key, out template);
        }
        catch (ArgumentOutOfRangeException)
        {
            return false;
        }
    }
}
