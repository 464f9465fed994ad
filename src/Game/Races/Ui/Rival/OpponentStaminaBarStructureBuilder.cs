using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>Divides a plain stamina bar into two columns: the stamina, and what four-wheel drive takes of it.</summary>
public static class OpponentStaminaBarStructureBuilder
{
    const float BlockerInset = 8;

    static readonly Color BlockerColor = new(250 / 255f, 192 / 255f, 0);

    /// <summary>
    /// Looks below <paramref name="root"/> for StaminaBase, in it for the row Stamina_Bar_BG_Upper, and in that for Stamina_Bar. A row
    /// that has its columns already stays as it is. False if one of the three is missing.
    /// </summary>
    public static bool TryEnsureStructure(
        SceneObject root, Sprite? upperBackground, Sprite? blocker,
        [NotNullWhen(true)] out RectTransform? upperRow, [NotNullWhen(true)] out SceneObject? blockerColumn)
    {
        var row = root.FindDeep("StaminaBase")?.FindDeep("Stamina_Bar_BG_Upper");
        (upperRow, blockerColumn) = (row?.Get<RectTransform>(), null);
        if (upperRow is null || row!.FindDeep("Stamina_Bar") is not { } bar) return false;

        if (row.Children.Count == 1) Divide(row, bar, upperBackground, blocker);
        blockerColumn = row.Children[1];
        return true;
    }

    static void Divide(SceneObject row, SceneObject bar, Sprite? background, Sprite? blocker)
    {
        if (background is not null) (row.Get<Image>() ?? row.Add(new Image())).Sprite = background;
        if (row.Get<HorizontalLayout>() is null) row.Add(new HorizontalLayout { Spacing = -4 });

        row.Add(Column("StaminaFillColumn")).Add(bar);
        bar.RectTransform.Place(Box.Fill);
        var visual = new Image { Sprite = blocker, Color = BlockerColor };
        row.Add(Column("AWD_Blocker")).Add(new SceneObject("AWD_Blocker_Visual")
        {
            Components = { new RectTransform(Box.Fill.Inset(BlockerInset)), visual },
        });
        row.Children[1].Active = false;
    }

    static SceneObject Column(string name) => new(name) { Components = { new RectTransform(), new LayoutElement() } };
}
