/*
 * Shows an item of the garage's list and passes on a tap as events. The list fills a card through
 * InitItemData, and Initialize then reads the state of the current level's car. A tap doesn't
 * dress the car here: it raises ApplyCustomization and then CustomizationButtonClicked, to which
 * the cards themselves listen, so that the tapped one takes the mark and the former one drops it.
 * SelectionChanged works out all the marks from the car's state.
 */
using Hairpin.Game.ChestSystem;
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The card of an item in the garage: a tap puts it on, or tries it on if the car doesn't own it.</summary>
public sealed class CustomizationItemButton : ScrollItem<CustomizationPanelItemContent.ItemData>
{
    public static readonly Vector2 Size = new(238, 256);

    static readonly Sprite NoneSprite = Sprite.Named("forbidden");

    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] ITierMappingProvider _tierMappingProvider = null!;
    [Inject] ISoundSettingsProvider _soundSettingsProvider = null!;

    public required ItemCardView Card { get; init; }
    /// <summary>The padlock of an item that is tried on; one that isn't has the card's own.</summary>
    public required Image LockedObject { get; init; }

    public CustomizationItemBase Item { get; private set; } = null!;

    /// <summary>
    /// Asked for anew at each use, since the current level can change while the card lives. It
    /// needs a current level.
    /// </summary>
    CarCustomizationState Look => _carModification.GetCustomizationState(_carModification.GetCurrentLevelData()!);

    public void Initialize(CustomizationItemBase item)
    {
        Item = item;
        Show(item, _carModification.GetCurrentLevelData()!, Card, _tierMappingProvider);
        // Written in both cases, as a card that gets another item would otherwise keep its old
        // text.
        Card.Level.Value = _carModification.TestCustomization() ? $"Item ID: {item.ID}" : "";
        SelectionChanged(Look.GetEquippedItem(item.CustomizationType) == item);
    }

    /// <summary>An item on the car of a level.</summary>
    internal static void Show(CustomizationItemBase item, LevelData level, ItemCardView card, ITierMappingProvider tiers)
    {
        card.Tier = ChestInstaller.LookOf(item.CustomizationTierType);
        card.Window = tiers.GetGarageTierBackground(item.CustomizationTierType);
        card.Label.Term = item.NameTerm;
        card.Icon!.Sprite = item.IsNothing ? NoneSprite : level.PictureOf(item);
    }

    /// <summary>
    /// The order matters: whether the item is already worn must be asked before ApplyCustomization
    /// can change it. So the quest event comes only for an owned item that wasn't on the car, not
    /// for a second tap or for one that is tried on.
    /// </summary>
    public void OnButtonClick()
    {
        var look = Look;
        ClearNotification(look);
        if (!look.IsEquipped(Item) && look.IsUnlocked(Item)) EventManager.CustomizationAppliedQuest?.Invoke(Item);
        EventManager.ApplyCustomization?.Invoke(Item, false);
        EventManager.CustomizationButtonClicked?.Invoke(Item);
        CustomizationLogger.Log($"Button clicked for item: {Item.CustomizationType}");
        SoundManager.PlaySound(_soundSettingsProvider.GetCustomizationSound(Item.CustomizationType));
    }

    internal static CustomizationItemButton Template()
    {
        // The marks at its corner must lie inside the list.
        var card = ItemCard(Box.Fill.WithoutTop(20).WithoutRight(10), Tier.Common, "none");
        var padlock = Kit.Icon(Box.Fill.Spot(1, 1, 76, 76).Move(-52, -104), "lock").Hidden();
        card.SceneObject.Holding(padlock);
        return Group("Item", Box.Sized(Size.X, Size.Y), card)
            .Add(new CustomizationItemButton { Card = card, LockedObject = padlock });
    }

    protected override void Created() => Card.Clicked += OnButtonClick;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.CustomizationButtonClicked, MarkIfApplied);

    protected override void InitItemData(CustomizationPanelItemContent.ItemData data) => Initialize(data.Item);

    void MarkIfApplied(CustomizationItemBase applied) => SelectionChanged(Item == applied);

    /// <summary>
    /// Selected wins over locked. An owned item that is chosen is Selected without a padlock; a
    /// locked one that is chosen is Selected with LockedObject; a locked one that isn't is Locked.
    /// Choosing also counts as having seen it, so the notification goes before Card.New is read.
    /// </summary>
    void SelectionChanged(bool isSelected)
    {
        var look = Look;
        if (isSelected) ClearNotification(look);
        Card.New.Active = look.NotificationEnabled(Item);
        var isLocked = !look.IsUnlocked(Item);
        Card.State = isSelected ? ControlState.Selected : isLocked ? ControlState.Locked : ControlState.Normal;
        LockedObject.SceneObject.Active = isLocked && isSelected;
    }

    /// <summary>
    /// Saves only if there was something to clear, since this runs each time a selected card is
    /// filled.
    /// </summary>
    void ClearNotification(CarCustomizationState look)
    {
        if (!look.NotificationEnabled(Item)) return;

        look.SetNotification(Item, false);
        look.Save();
    }
}
