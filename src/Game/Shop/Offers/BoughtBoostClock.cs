namespace Hairpin.Game;

/// <summary>Shows for how long a boost from the shop still works.</summary>
public sealed class BoughtBoostClock : BoostClock
{
    [Inject] BoostManager _boosts = null!;

    double _nextLook;

    public required BoostType Type { get; init; }

    protected override void Enabled() => _nextLook = 0;

    protected override void Frame()
    {
        if (Engine.Time.Now < _nextLook) return;
        _nextLook = Engine.Time.Now + 1;
        _boosts.IsBoostActive(Type, out var left);
        Show(left);
    }
}
