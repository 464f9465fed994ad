/*
 * Fills the list below the garage's tabs with the items of one slot, or says why the slot is still
 * shut. The screen calls FillContent with the slot and its tuning step at each change of tab. An
 * open tab gets sorted cards through the scroll content; a shut one gets an empty list, a label
 * from TellWhy and up to four waiting prizes from ShowPrizes. Apart from that, a tap on a card
 * comes back as an event, and the first item that isn't owned brings a hint about chests.
 */
using Hairpin.Game.ChestSystem;
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What the current car could wear in the slot of the chosen tab.</summary>
public sealed class CustomizationPanelItemContent : Component
{
    const int Columns = 4;

    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] ITierMappingProvider _tierMappingProvider = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;

    List<CustomizationItemBase> _items = [];

    /// <summary>Once in a visit is enough.</summary>
    bool _hasToldOfChests;

    /// <summary>Shown below the label: what chests have brought for the slot, and tuning will let the player put on.</summary>
    public required IReadOnlyList<ItemCardView> Prizes { get; init; }

    public required ScrollContent Content { get; init; }

    /// <summary>Which tuning step opens the tab; shown instead of the items until then.</summary>
    public required Text LockedLabel { get; init; }

    /// <summary>A list that fills its box, four cards wide.</summary>
    public static CustomizationPanelItemContent Template(Box box)
    {
        // The label, the prizes and the list share one box. The list fills it all, and label and
        // prizes show through because the list is empty whenever they are in use.
        var label = Paragraph(Box.Fill.Inset(80, 40), "", Theme.Price).AfterIcon("lock", scale: 1.6f).Hidden();
        ItemCardView[] prizes = [.. Enumerable.Range(0, Columns).Select(_ => ItemCard(Box.Sized(CustomizationItemButton.Size.X, 240), Tier.Common, "none"))];
        // A prize is only to be looked at: it can't be put on before its tuning step is done.
        foreach (var prize in prizes) prize.Interactable = false;
        var row = Group("Prizes", Box.Fill.WithoutBottom(30).BottomPart(240), [.. prizes.Select(prize => (Piece)prize)])
            .With(new HorizontalLayout { Alignment = 0.5f, Spacing = Theme.Gap });
        var content = new ScrollContent
        {
            ReferenceItem = CustomizationItemButton.Template,
            ItemSize = CustomizationItemButton.Size,
            Spacing = new(4, 0),
            FillContent = true,
        };
        var place = Group("Content", Box.Fill).With(content);
        var list = Group("List", Box.Fill).With(new Mask(), new RecyclingScrollRect { Content = place.RectTransform }).Holding(place);
        return Group("Items", box, label, row, list)
            .Add(new CustomizationPanelItemContent { Content = content, LockedLabel = label, Prizes = prizes });
    }

    /// <summary>
    /// Expects a current level. It may be called again for the same slot, as it sets the label, the
    /// prizes and the list anew each time.
    /// </summary>
    public void FillContent(CustomizationType customizationType, TuningItem? connectedTuningItem)
    {
        var isTest = _carModification.TestCustomization();
        // Shut only if there is a step, the step opens the tab and it isn't done. Without a step,
        // or with one whose UnlockTab is false, the items are shown; test mode opens everything.
        var isLocked = !isTest && connectedTuningItem is { UnlockTab: true } step && !_carModification.IsTuningCompleted(step.ID);
        LockedLabel.SceneObject.Active = isLocked;

        var level = _carModification.GetCurrentLevelData()!;
        if (isLocked) TellWhy(level, connectedTuningItem!);
        // Called for an open tab too, with an empty list, so that the prizes of the tab before
        // disappear.
        ShowPrizes(level, isLocked ? _carModification.GetWaitingItems(level, customizationType) : []);

        _items = isLocked ? [] : ItemsOf(customizationType, isTest);
        Content.RefreshContent([.. _items.Select((item, index) => new ItemData(index, item))]);
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.CustomizationButtonClicked, TellOfChests);

    protected override void Enabled() => _hasToldOfChests = false;

    /// <summary>Whoever tries on what he doesn't own hears where it is to be had.</summary>
    void TellOfChests(CustomizationItemBase item)
    {
        // An owned item returns without setting the flag, so the hint still comes at the first one
        // that isn't owned.
        if (_hasToldOfChests || _carModification.GetCustomizationState(_carModification.GetCurrentLevelData()!).IsUnlocked(item)) return;
        _hasToldOfChests = true;
        EventManager.ShowLockedButtonInfo?.Invoke("Garage/InChests");
    }

    /// <summary>
    /// Tells three cases apart by the level last played, or this one if there is none. The same
    /// level names the tuning step that is missing; another on the same mountain says that only the
    /// driven car is tuned; one on another mountain says that tuning has stayed behind.
    /// </summary>
    void TellWhy(LevelData level, TuningItem step)
    {
        var driven = _levels.LastPlayedLevelData ?? level;
        if (driven == level) LockedLabel.SetTerm("Tuning/UnlockInTuning", new Localized($"Tuning/{step.Type}"));
        else if (LevelDatabaseSO.MountainOf(driven.LevelID) == LevelDatabaseSO.MountainOf(level.LevelID)) LockedLabel.Term = "Garage/OnlyDriven";
        else LockedLabel.Term = "Garage/TuningStayed";
    }

    void ShowPrizes(LevelData level, List<CustomizationItemBase> won)
    {
        // The cards are made once and switched on as needed: with two prizes won, cards 0 and 1
        // show them and 2 and 3 are off. Prizes beyond the fourth have no card.
        foreach (var (place, card) in Prizes.Index())
        {
            card.SceneObject.Active = place < won.Count;
            if (place < won.Count) CustomizationItemButton.Show(won[place], level, card, _tierMappingProvider);
        }
        // With prizes the label gives up 260 at its bottom, which keeps it clear of their row, 240
        // high. Without any it takes the whole space back.
        LockedLabel.RectTransform.Place(won.Count == 0 ? Box.Fill.Inset(80, 40) : Box.Fill.Inset(80, 40).WithoutBottom(260));
    }

    List<CustomizationItemBase> ItemsOf(CustomizationType type, bool isTest)
    {
        var look = _carModification.GetCustomizationState(_carModification.GetCurrentLevelData()!);
        // Test mode lists what GetItemsByType gives, whether owned or not, with the default first:
        // descending order puts true before false.
        if (isTest) return [.. look.Catalogue.GetItemsByType(type).OrderByDescending(look.IsDefaultItem)];

        // What is owned comes first, then the lower tier, then the default within a tier. An owned
        // rare item thus stands before a common one that isn't owned. The sort is stable, so
        // equals keep the catalogue's order.
        return
        [
            .. look.Catalogue.GetCustomizationItemsByType(type)
                .OrderByDescending(look.IsUnlocked).ThenBy(item => item.CustomizationTierType).ThenByDescending(look.IsDefaultItem),
        ];
    }

    /// <summary>
    /// Pairs an item with its place in the list, which the scroll content needs to fill its cards.
    /// </summary>
    public sealed class ItemData(int index, CustomizationItemBase item) : ScrollItemData(index)
    {
        public CustomizationItemBase Item => item;
    }
}
