namespace Hairpin.Game;

/// <summary>Travels above the player's car and asks for a floating text at every tick of income.</summary>
[Order(100)]
public sealed class CurrencyEarnPoint : Component
{
    [Inject] CurrencyEarnPointController _income = null!;
    int _turn;

    /// <summary>The ways along which texts rise, taken in turn so that one doesn't hide the next.</summary>
    public required (Transform Start, Transform End)[] Ways { get; init; }

    public void ShowCurrencyGain(double income, bool isBoosted)
    {
        var (start, end) = Ways[_turn++ % Ways.Length];
        EventManager.ShowCurrencyGain?.Invoke(CurrencyFormatter.Format(income), start, end, isBoosted);
    }

    protected override void Enabled() => _income.EarnPoints.Add(this);

    protected override void Disabled() => _income.EarnPoints.Remove(this);

    protected override void LateFrame()
    {
        if (DVK_SceneManager.ActivePlayerVehicle is var car && car.Lives()) Transform.Position = car.Transform.Position;
    }
}
