namespace Hairpin.Game;

/// <summary>Knows for each screen where the counter of each kind is.</summary>
public sealed class CurrencyUIRegistry
{
    readonly Dictionary<(RewardType, ScreenType), CurrencyUIContext> _map = [];

    public void Set(ScreenType screen, CurrencyUIContext context) => _map[(context.Type, screen)] = context;

    /// <summary>Null if the screen has no such counter, or is gone.</summary>
    public CurrencyUIContext? Find(RewardType type, ScreenType screen) =>
        _map.GetValueOrDefault((type, screen)) is { } context && context.Target.Lives() && context.Parent.Lives() ? context : null;
}
