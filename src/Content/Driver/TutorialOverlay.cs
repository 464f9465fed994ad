using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>
/// Shows a new player how the driver puts something on: first an item, then the button. A tap beside the item ends it for now.
/// </summary>
sealed class TutorialOverlay : Component
{
    const TutorialType Lesson = TutorialType.InventoryInside;
    const float InfoSeconds = 0.5f;

    [Inject] IGameSettingsProvider _gameSettings = null!;

    Canvas? _lifted;
    SceneObject? _hand;
    bool _isWanted;
    double _explainsAt = double.PositiveInfinity;

    public required SceneObject Items { get; init; }

    /// <summary>Darkens all but the item.</summary>
    public required SceneObject ItemHighlight { get; init; }

    public required SceneObject EquipHighlight { get; init; }

    InventoryItemDisplay? FirstCard =>
        Items.GetAllInChildren<InventoryItemDisplay>().Where(card => !card.InstanceItem.IsBlueprint).MinBy(card => card.Index);

    bool IsPending => !_gameSettings.IsTutorialSkipped() && !EventManager.IsTutorialCompleted(Lesson);

    /// <param name="items">Where the cards are.</param>
    public static SceneObject Template(SceneObject items, InventoryItemSelectedPanel selectedPanel)
    {
        var equipHand = Hand(400, 90).Hidden();
        selectedPanel.WearButton.SceneObject.Holding(equipHand);
        var dim = Dim();
        var highlight = Layer("ItemHighlight", Sorting.OverPopup, dim);
        highlight.Active = false;
        var overlay = new TutorialOverlay { Items = items, ItemHighlight = highlight, EquipHighlight = equipHand.SceneObject };
        dim.SceneObject.Add(new Button { OnClick = overlay.HideItemHighlight });
        return Group("TutorialOverlay", Box.Fill, highlight).With(
            overlay,
            new Interruption
            {
                Turn = InterruptionTurn.FirstClothes,
                Screen = ScreenType.DriverScreen,
                IsDue = () => overlay is { _isWanted: true, IsPending: true, FirstCard: not null },
                Open = overlay.SetTargetItem,
            },
            new Interruption
            {
                Turn = InterruptionTurn.WhatClothesDo,
                Screen = ScreenType.DriverScreen,
                IsDue = () => Time.Unscaled >= overlay._explainsAt,
                Open = overlay.Explain,
            });
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.OpenInventory, OnInventoryOpened);
        wires.On(ref InventoryEventManager.OnInventoryItemSelected, OnItemSelected);
        wires.On(ref InventoryEventManager.EquipItem, OnItemEquiped);
    }

    protected override void Disabled() => HideItemHighlight();

    void OnInventoryOpened() => _isWanted = IsPending;

    void SetTargetItem()
    {
        _isWanted = false;
        if (FirstCard is not { } card || ItemHighlight.Active) return;

        Foreground.Hold(this);
        _lifted = new Canvas { SortingOrder = Sorting.OverPopup + 1 };
        card.SceneObject.Add(_lifted);
        ItemHighlight.Active = true;
        _hand = card.SceneObject.Add(Group("Hand", Box.Fill.Middle(0, 0), Hand(0, 0)));
    }

    void HideItemHighlight()
    {
        Foreground.Release(this);
        _lifted?.Remove();
        _hand?.Destroy();
        (_lifted, _hand) = (null, null);
        ItemHighlight.Active = false;
    }

    void OnItemSelected(BaseInventoryInstanceItem instance, BaseInventoryItem definition)
    {
        HideItemHighlight();
        EquipHighlight.Active = IsPending;
    }

    void OnItemEquiped(ItemType tab, BaseInventoryInstanceItem instance)
    {
        EquipHighlight.Active = false;
        if (!IsPending) return;
        EventManager.CompleteSpesificTutorial?.Invoke(Lesson);
        _explainsAt = Time.Unscaled + InfoSeconds;
    }

    void Explain()
    {
        _explainsAt = double.PositiveInfinity;
        EventManager.ChangeScreen?.Invoke(ScreenType.DriverMetaInfo);
    }
}
