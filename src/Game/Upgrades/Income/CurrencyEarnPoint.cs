namespace Hairpin.Game;

/// <summary>Travels above the player's car and asks for a floating text at every tick of income.</summary>
[Order(100)]
public sealed class CurrencyEarnPoint : Component
{
    [Inject] CurrencyEarnPointController _income = null!;

    public required Transform StartPoint { get; init; }
    public required Transform EndPoint { get; init; }

    public void ShowCurrencyGain(double income, bool isBoosted) =>
        EventManager.ShowCurrencyGain?.Invoke(CurrencyFormatter.FormatGain(income), StartPoint, EndPoint, isBoosted);

    public void ShowMoneyRacePointsGain(float points) =>
        EventManager.ShowMoneyRacePointsGain?.Invoke(CurrencyFormatter.FormatGain(points), StartPoint, EndPoint);

    protected override void Enabled() => _income.EarnPoints.Add(this);

    protected override void Disabled() => _income.EarnPoints.Remove(this);

    protected override void LateFrame()
    {
        if (DVK_SceneManager.Instance.ActivePlayerVehicle is var car && car.Lives()) Transform.Position = car.Transform.Position;
    }
}
