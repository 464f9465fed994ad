using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Tells how a perk works that several items have.</summary>
sealed class SpesificStaticAttributesInfoPanel : DriverPanel
{
    public static SceneObject Template()
    {
        var popup = Popup(Box.Fill.Middle(860, 520), "Driver/TopSpeedBoost", Theme.PopupPurple);
        string[] rules = ["Driver/PerksAddUp", "Driver/LongestPerkCounts"];
        popup.Room.Holding(Tray(
            Box.Fill, [.. rules.Select((rule, index) => (Piece)Paragraph(Box.Fill.Inset(24, 10).Line(index, rules.Length, 10), rule, Theme.Body))]));
        return Sleeping(new SpesificStaticAttributesInfoPanel { Popup = popup });
    }

    public void Activate(StaticAttributeType perk)
    {
        Popup.Title.Term = $"Driver/{perk}";
        Show();
    }
}
