namespace Hairpin.Game;

/// <summary>Enters the counters of a screen in the registry. The icons fly as its children.</summary>
public sealed class UICurrencyPanel : Component
{
    [Inject] CurrencyUIRegistry _registry = null!;

    public required ScreenType Screen { get; init; }
    public required IReadOnlyList<CurrencyUIBinding> Bindings { get; init; }

    public void ForceRebind()
    {
        foreach (var binding in Bindings)
            _registry.Set(Screen, new(binding, SceneObject));
    }

    protected override void Created() => ForceRebind();
}
