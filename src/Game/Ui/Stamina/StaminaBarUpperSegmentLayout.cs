namespace Hairpin.Game;

/// <summary>
/// Shares the width of a stamina bar between the stamina, a quest's penalty and four-wheel drive. The bar of a rival, who carries
/// nothing, has no column for the penalty.
/// </summary>
public static class StaminaBarUpperSegmentLayout
{
    const float Narrowest = 50;

    public static void Refresh(RectTransform row, bool isAwd, float awdBlockerDecreasePercent, float penaltyRatio, bool penaltyIsOnAwd)
    {
        var columns = row.SceneObject.Children;
        var layout = row.SceneObject.Require<HorizontalLayout>();
        var (staminaColumn, allWheelColumn) = (columns[0], columns[^1]);
        var penaltyColumn = columns.Count > 2 ? columns[1] : null;
        penaltyColumn?.Active = penaltyRatio > 0;
        allWheelColumn.Active = isAwd;

        var room = row.Size.X - 2 * layout.Padding - layout.Spacing * (columns.Count(column => column.Active) - 1);
        var own = isAwd ? StaminaLimiter.AllWheelShare(awdBlockerDecreasePercent) : 1;
        var penalty = penaltyRatio > 0 ? MathF.Max(Narrowest, room * penaltyRatio * (penaltyIsOnAwd ? 1 : own)) : 0;
        penaltyColumn?.Require<LayoutElement>().Preferred = penalty;
        allWheelColumn.Require<LayoutElement>().Preferred = MathF.Max(Narrowest, (1 - own) * (penaltyIsOnAwd ? room - penalty : room));

        // The stamina takes what is left, so that the row never grows beyond the bar.
        staminaColumn.Require<LayoutElement>().Flexible = 1;
        Layouts.Rebuild(row.SceneObject);
    }
}
