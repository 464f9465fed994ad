namespace Hairpin.Game;

/// <summary>The body of the driver or a co-pilot, and what it wears.</summary>
public sealed class FigureClothes
{
    readonly CharacterEquipmentPart[] _equipmentParts;
    readonly BodyPartsHolder _body;

    public FigureClothes(FigureJoints joints)
    {
        joints.HangBody("Base");
        _body = new(Enum.GetValues<BodyPartsToHide>().ToDictionary(part => part, part => joints.HangBody($"{part}")));
        _equipmentParts =
        [
            new(ItemType.HatTab, joints, () => joints.HangBody("EarsUp")),
            new(ItemType.OutfitTab, joints, () => joints.Hang(FigureJoints.Path, "Underwear")),
            new(ItemType.AccessoriesTab, joints, () => []),
            new(ItemType.GlovesTab, joints, () => joints.HangBody("Hands")),
            new(ItemType.ShoesTab, joints, () => joints.HangBody("Feet")),
            new(ItemType.CharmsTab, joints, () => []),
        ];
    }

    /// <summary>Puts on what is given, or takes off what is worn on that tab.</summary>
    public void Dress(ItemType tab, BaseInventoryInstanceItem? item)
    {
        var part = _equipmentParts[(int)tab];
        if (item is null) part.RemoveItem();
        else part.EquipItem(item);
        _body.DisableBodyParts([.. _equipmentParts.SelectMany(each => each.Hidden)]);
    }
}
