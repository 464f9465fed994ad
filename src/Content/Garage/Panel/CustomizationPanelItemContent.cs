using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What the current car could wear in the slot of the chosen tab.</summary>
public sealed class CustomizationPanelItemContent : Component
{
    const int Columns = 4;

    [Inject] ICarModificationProvider _carModification = null!;

    List<CustomizationItemBase> _items = [];

    public required ScrollContent Content { get; init; }

    /// <summary>Which tuning step opens the tab; shown instead of the items until then.</summary>
    public required Text LockedLabel { get; init; }

    /// <summary>A list that fills its box, four cards wide.</summary>
    public static CustomizationPanelItemContent Template(Box box)
    {
        var label = Paragraph(Box.Fill.Inset(80, 40), "", Theme.Price).AfterIcon("lock", scale: 1.6f).Hidden();
        var content = new ScrollContent
        {
            ReferenceItem = CustomizationItemButton.Template,
            ItemSize = CustomizationItemButton.Size,
            Spacing = new(4, 0),
            FixedItemCount = Columns,
        };
        var place = Group("Content", Box.Fill).With(content);
        var list = Group("List", Box.Fill).With(new Mask(), new RecyclingScrollRect { Content = place.RectTransform }).Holding(place);
        return Group("Items", box, label, list).Add(new CustomizationPanelItemContent { Content = content, LockedLabel = label });
    }

    public void FillContent(CustomizationType customizationType, TuningItem? connectedTuningItem)
    {
        bool isTest = _carModification.TestCustomization();
        bool isLocked = !isTest && connectedTuningItem is { UnlockTab: true } step && !_carModification.IsTuningCompleted(step.ID);
        LockedLabel.SceneObject.Active = isLocked;
        if (isLocked) LockedLabel.SetTerm("Tuning/UnlockInTuning", new Localized($"Tuning/{connectedTuningItem!.Type}"));

        _items = isLocked ? [] : ItemsOf(customizationType, isTest);
        Content.RefreshContent([.. _items.Select((item, index) => new ItemData(index, item))]);
    }

    List<CustomizationItemBase> ItemsOf(CustomizationType type, bool isTest)
    {
        var look = _carModification.GetCustomizationState(_carModification.GetCurrentLevelData()!);
        if (isTest) return [.. look.Catalogue.GetItemsByType(type).OrderByDescending(look.IsDefaultItem)];

        return
        [
            .. look.Catalogue.GetCustomizationItemsByType(type)
                .OrderByDescending(look.IsUnlocked).ThenBy(item => item.CustomizationTierType).ThenByDescending(look.IsDefaultItem),
        ];
    }

    public sealed class ItemData(int index, CustomizationItemBase item) : ScrollItemData(index)
    {
        public CustomizationItemBase Item => item;
    }
}
