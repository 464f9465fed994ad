using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The way of the training, of which only the levels in sight have a row.</summary>
sealed class DriverUpgradeScrollView : Component
{
    static readonly Vector2 RowSize = new(1000, 172);

    public required RecyclingScrollRect ScrollRect { get; init; }
    public required ScrollContent Levels { get; init; }

    public static DriverUpgradeScrollView Template(Box box)
    {
        var levels = new ScrollContent { ReferenceItem = DriverUpgradeItem.Template, ItemSize = RowSize, FillsWidth = true };
        var content = Group("Levels", Box.Fill).With(levels);
        var list = new RecyclingScrollRect { Content = content.RectTransform };
        return Group("List", box, content).With(new Mask(), list).Add(new DriverUpgradeScrollView { ScrollRect = list, Levels = levels });
    }

    /// <summary>With the level in the middle, or as near to it as the ends allow.</summary>
    public void ScrollToLevel(int level) => ScrollRect.CenterOn(Math.Min(level, DriverUpgradeManager.LastLevel) - 1);

    /// <summary>Whether any part of the level's row is in sight.</summary>
    public bool IsLevelVisible(int levelId) =>
        Scene.FindAll<DriverUpgradeItem>().Find(row => row.GetDriverUpgrade()?.levelId == levelId) is { } row
            && row.RectTransform.CanvasRect.Overlaps(this.RectTransform.CanvasRect);

    protected override void Enabled() =>
        Levels.RefreshContent([.. Enumerable.Range(0, DriverUpgradeManager.LastLevel).Select(index => new ScrollItemData(index))]);
}
