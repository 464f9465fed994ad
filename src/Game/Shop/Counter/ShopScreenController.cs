namespace Hairpin.Game;

/// <summary>Keeps the shelves up to date, and opens the shop at the section that was asked for.</summary>
public sealed class ShopScreenController : Component, IInitializable
{
    int _secondsLeft = int.MaxValue;

    public required IReadOnlyList<ShopCard> Cards { get; init; }

    /// <summary>Puts what is on sale side by side. As the shop opens, the section that the player came for stands in front.</summary>
    public required Action<ShopSectionType?> Arrange { get; init; }

    /// <summary>Until the daily goods are back.</summary>
    public required Text TimeToMidnight { get; init; }

    public void Initialize()
    {
        Refresh();

        // It is also shown anew as a popup over it closes: then the shelves stay where the finger left them.
        var isReturn = EventManager.LastMainScreen == ScreenType.Shop && EventManager.ShopSection == ShopSectionType.None;
        if (!isReturn) Arrange(EventManager.ShopSection);
        EventManager.ShopSection = ShopSectionType.None;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnAnyPurchaseCompleted, Refresh);
        wires.On(ref EventManager.OnHardCurrencyChanged, Refresh);
    }

    protected override void Frame()
    {
        var secondsLeft = (int)Math.Ceiling((TimeSpan.FromDays(1) - Quillon.GetTime().TimeOfDay).TotalSeconds);
        if (secondsLeft == _secondsLeft) return;

        // New goods come at midnight.
        if (secondsLeft > _secondsLeft) Refresh();
        _secondsLeft = secondsLeft;
        TimeToMidnight.Value = GameUtilities.FormatTime(TimeSpan.FromSeconds(secondsLeft));
    }

    void Refresh()
    {
        foreach (var card in Cards) card.Refresh();
        Arrange(null);
    }
}
