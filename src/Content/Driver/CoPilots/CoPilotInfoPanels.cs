/*
 * Tells what a co-pilot's items do, and who has just got in. The two panels sleep until the
 * inventory panel or one of its slots raises their event, take their content from its arguments,
 * and hide when the inventory closes. CarCoPilotIndicator works apart from them: ShowName fills
 * the label and starts its sequence, while LateFrame keeps it at the car. A label scale of zero
 * means that no name is showing.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>All that a co-pilot's items do together.</summary>
sealed class CoPilotEquipedItemsAttributesInfoPanel : DriverPanel
{
    public required Text Effects { get; init; }

    public static SceneObject Template()
    {
        var (popup, text) = Telling(Box.Fill.Middle(960, 720).Move(0, -60), "CoPilot/Brings");
        return Sleeping(new CoPilotEquipedItemsAttributesInfoPanel { Popup = popup, Effects = text });
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.CoPilotOpenEquipedItemsAttributesInfoPanel, Activate);
        // This panel belongs to the open inventory, so it goes when that goes, whichever way it
        // was closed.
        wires.On(ref InventoryEventManager.OnCoPilotInventoryClosed, Hide);
    }

    void Activate(float profit, List<StaticAttribute> perks)
    {
        // A co-pilot's things add no top speed, so no tiers are passed.
        Effects.Value = ItemTexts.Effects(profit, perks, [], IsMph);
        Show();
    }
}

/// <summary>One of his items, and what it does.</summary>
sealed class CoPilotItemInfoPanel : DriverPanel
{
    public required ItemCardView Card { get; init; }
    public required Text Effects { get; init; }

    public static SceneObject Template()
    {
        var popup = Popup(Box.Fill.Middle(1000, 580).Move(0, -50), "Driver/Hat1", Theme.PopupPurple);
        var card = ItemCard(Box.Fill.LeftPart(270).Middle(270, 329), Tier.Common, "hat");
        // The card only shows the item here; a tap on it would lead nowhere.
        card.Interactable = false;
        var text = Label(Box.Fill.Inset(12, 4), "", Theme.Body.Sized(46), Align.Left);     // a line for each effect
        popup.Room.Holding(card, Tray(Box.Fill.WithoutLeft(290), text));
        return Sleeping(new CoPilotItemInfoPanel { Popup = popup, Card = card, Effects = text });
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.OpenCoPilotItemInfoPanel, Activate);
        wires.On(ref InventoryEventManager.OnCoPilotInventoryClosed, Hide);
    }

    void Activate(BaseInventoryInstanceItem instance, BaseInventoryItem definition)
    {
        ShowName(definition);
        Card.Show(instance, definition);
        // The dynamic value is worked out from this instance and its definition together, while
        // the static attributes come from the definition alone.
        Effects.Value = ItemTexts.Effects(ItemTierUtils.GetDynamicAttributeValue(instance, definition), definition.StaticAttributes, [], IsMph);
        Show();
    }
}

/// <summary>Names the co-pilot over the car when he gets in, and when he stays longer.</summary>
sealed class CarCoPilotIndicator : Component
{
    /// <summary>
    /// A name takes 0.3 seconds to grow, stays for 2 and shrinks in 0.3, about 2.6 in all.
    /// </summary>
    const float Seconds = 0.3f, StaySeconds = 2;

    /// <summary>In metres. Right over the car, his own button would cover the name's start.</summary>
    const float Above = 1.9f, Ahead = 1;

    public required Text CoPilotNameText { get; init; }

    public static SceneObject Template()
    {
        var name = Kit.Gain(Box.Sized(600, 110), "", 76, Theme.Yellow);
        // Starts at zero, so nothing is seen and LateFrame has no work until the first invitation.
        name.Transform.LocalScale = Vector3.Zero;
        return Group("CarCoPilot", Box.Fill, name).With(new CarCoPilotIndicator { CoPilotNameText = name });
    }

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.OnCoPilotInvited, ShowName);

    protected override void LateFrame()
    {
        // The scale is checked first, which spares the search for camera and car while no name
        // shows.
        if (CoPilotNameText.Transform.LocalScale.X == 0 || Camera.Current is not { } camera) return;
        if (DVK_GameInputProvider.CurrentCarController is not { } car || !car.Lives()) return;
        // Up is the world's axis but ahead is the car's own, so the name stays above a tilted car
        // and still turns with its heading.
        CoPilotNameText.RectTransform.CanvasPosition = camera.WorldToCanvasPoint(
            car.Transform.Position + Above * Vector3.UnitY + Ahead * car.Transform.Forward);
    }

    protected override void Disabled()
    {
        // Stops a sequence cut off midway and takes the label back to zero, so no half-grown name
        // is left for the next showing.
        Tween.KillAll(CoPilotNameText);
        CoPilotNameText.Transform.LocalScale = Vector3.Zero;
    }

    void ShowName()
    {
        // The event carries no co-pilot, so the invited one is asked for; with none, the label
        // stays as it is.
        if (InventoryEventManager.GetInvitedCoPilot?.Invoke() is not { } coPilot) return;
        var label = CoPilotNameText.Transform;
        // Finds the running sequence through the target set at the end of this method. Without
        // that, a second invitation would leave two sequences scaling one label.
        Tween.KillAll(CoPilotNameText);
        CoPilotNameText.Value = coPilot.Name;
        CoPilotNameText.Icon = Sprite.Named($"faces/{coPilot.Name}");
        new Sequence()
            .Append(label.TweenScale(1, Seconds).SetEase(Ease.OutBack))
            .Append(Tween.Delay(StaySeconds, () => { }))
            .Append(label.TweenScale(0, Seconds).SetEase(Ease.InBack))
            .SetTarget(CoPilotNameText);
    }
}
