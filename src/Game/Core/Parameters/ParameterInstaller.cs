using System.Collections.ObjectModel;

namespace Hairpin.Game;

/// <summary>All parameters of a game, in the table's order and by name.</summary>
public sealed class ParameterRegistry : KeyedCollection<string, ParameterAsset>
{
    protected override string GetKeyForItem(ParameterAsset item) => item.Name;
}

public static class ParameterInstaller
{
    /// <summary>
    /// Binds each parameter under its name and hands the saved ones to the <see cref="SaveSystem"/>. The common values are loaded right
    /// away: a save during start-up would otherwise write starting values over the player's progress.
    /// </summary>
    public static void InstallBindings(Container container, IEnumerable<ParameterAsset> parameters)
    {
        var registry = container.Bind(new ParameterRegistry());
        foreach (var asset in parameters)
        {
            registry.Add(asset);
            container.Bind(asset.Instance.GetConcreteClassType(), asset.Instance, asset.Name);
        }
        SaveSystem.SetAllTargetParameterAssets(registry);
        SaveSystem.LoadCommonParameterAssets();
        SaveSystem.DeriveMissingParameterAssets();
    }
}
