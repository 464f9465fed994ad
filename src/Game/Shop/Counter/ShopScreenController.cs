namespace Hairpin.Game;

/// <summary>Keeps the shelves up to date, and opens the shop at the section that was asked for.</summary>
public sealed class ShopScreenController : Component, IInitializable
{
    int _minuteShown = -1;

    public required IReadOnlyList<ShopCard> Cards { get; init; }

    /// <summary>Puts what is on sale side by side. As the shop opens, the section that the player came for stands in front.</summary>
    public required Action<ShopSectionType?> Arrange { get; init; }

    /// <summary>Until the daily goods are back.</summary>
    public required Text TimeToMidnight { get; init; }

    public void Initialize()
    {
        Refresh();
        Arrange(EventManager.ShopSection);
        EventManager.ShopSection = ShopSectionType.None;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnAnyPurchaseCompleted, Refresh);
        wires.On(ref EventManager.OnHardCurrencyChanged, Refresh);
    }

    protected override void Frame()
    {
        var time = Quillon.GetTime().TimeOfDay;
        var minute = (int)time.TotalMinutes;
        if (minute == _minuteShown) return;

        // New goods come at midnight.
        if (minute < _minuteShown) Refresh();
        _minuteShown = minute;
        TimeToMidnight.Value = GameUtilities.FormatTime(TimeSpan.FromMinutes(24 * 60 - minute));
    }

    void Refresh()
    {
        foreach (var card in Cards) card.Refresh();
        Arrange(null);
    }
}
