namespace Hairpin.Game;

/// <summary>A place where a figure wears something. Bare, it shows the body or its underwear.</summary>
/// <param name="hangBare">Hangs what shows there without an item.</param>
public sealed class CharacterEquipmentPart(ItemType itemType, FigureJoints joints, Func<List<SceneObject>> hangBare)
{
    List<SceneObject> _pieces = hangBare();

    public ItemType ItemType => itemType;

    /// <summary>What the item covers.</summary>
    public IReadOnlyList<BodyPartsToHide> Hidden { get; private set; } = [];

    public void EquipItem(BaseInventoryInstanceItem instanceItem)
    {
        if (ItemVisualHolder.Instance.GetPrefabDetails(instanceItem.BaseItemType) is not { } look)
        {
            Log.Error($"Item {instanceItem.BaseItemType} does not have a prefab.");
            return;
        }
        var pieces = joints.Hang(look.Path, look.Node);
        if (look.Ears is { } ears) pieces.AddRange(joints.HangBody(ears));
        Show(pieces, look.BodyPartsToHide);
    }

    public void RemoveItem() => Show(hangBare(), []);

    void Show(List<SceneObject> pieces, IReadOnlyList<BodyPartsToHide> hidden)
    {
        _pieces.ForEach(piece => piece.Destroy());
        (_pieces, Hidden) = (pieces, hidden);
    }
}
