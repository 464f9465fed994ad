using System.Collections.ObjectModel;

namespace Hairpin.Game;

/// <summary>All parameters of a game, in the table's order and by name.</summary>
public sealed class ParameterRegistry : KeyedCollection<string, ParameterAsset>
{
    /// <summary>
    /// Binds each parameter under its name and hands the saved ones to the <see cref="SaveSystem"/>. The common values are loaded right
    /// away: a save during start-up would otherwise write starting values over the player's progress.
    /// </summary>
    public static void Install(Container container, IEnumerable<ParameterAsset> assets)
    {
        var registry = container.Bind(new ParameterRegistry());
        foreach (var asset in assets)
        {
            registry.Add(asset);
            container.Bind(asset.Instance.GetConcreteClassType(), asset.Instance, asset.Name);
        }
        SaveSystem.SetAllTargetParameterAssets(registry);
        SaveSystem.LoadCommonParameterAssets();
    }

    protected override string GetKeyForItem(ParameterAsset item) => item.Name;
}
