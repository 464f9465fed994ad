/*
 * Activate takes the tab from the OpenLockedTabInfoPanel event, writes its name into the title and
 * the way to unlock it below, and only then shows the popup.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Says of a closed tab how it opens.</summary>
sealed class LockedTabInfoPanel : DriverPanel
{
    public required Text DescriptionText { get; init; }

    public static SceneObject Template()
    {
        var popup = Popup(Box.Fill.Middle(860, 460).Move(0, -30), "Driver/Title");
        var text = Paragraph(Box.Fill.Inset(30, 10), "", Theme.Body.Sized(52));
        popup.Room.Holding(Tray(Box.Fill, text));
        return Sleeping(new LockedTabInfoPanel { Popup = popup, DescriptionText = text });
    }

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.OpenLockedTabInfoPanel, Activate);

    void Activate(ItemType tab)
    {
        // The tab's name is itself a term, made of Driver/ and the value's name, so a new tab
        // needs one.
        Popup.Title.SetTerm("Driver/SlotLocked", new Localized($"Driver/{tab}"));
        DescriptionText.Value = InventoryEventManager.GetTabUnlockDescription!(tab);
        Show();
    }
}
