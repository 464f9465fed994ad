namespace Hairpin.Game;

/// <summary>Tells how the race that is due can be won: with power, where that costs least now, or by a rested engine.</summary>
public sealed class RaceAdvice : Component
{
    [Inject] DueRace _race = null!;
    [Inject] UpgradeShop _shop = null!;

    public required Text Text { get; init; }

    /// <summary>Leads to what it names: the parts, or else the upgrades.</summary>
    public required Button Upgrade { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref Upgrade.Clicked, () =>
        BottomPanelController.Next = Text.Term == "Race/PartAdvice" && !EventManager.FormulaActive ? PanelType.Tuning : PanelType.Upgrade);

    protected override void Enabled()
    {
        if (!_race.AsksForMorePower) Text.SetTerm("Race/RestAdvice");
        else if (_shop.FindPartForPower() is { } part) Text.SetTerm("Race/PartAdvice", new Localized($"Tuning/{part.Type}"));
        else Text.SetTerm("Race/Advice");
    }
}
