namespace Hairpin.Game;

// The things that the driver can wear, an enumeration for each tab. Sheets and texts name a thing by its member.

/// <summary>For the head.</summary>
public enum HatItemType
{
    Hat1, Hat2, Hat3, Hat4, Hat5, Hat6, Hat7, Hat8, Hat9, Hat10, Hat11, Hat12, Hat13, Hat14, Hat15, Hat16, Hat17, Hat18, Hat19,
    Hat20, Hat21, Hat22, Hat23, Hat24,
}

/// <summary>For the body.</summary>
public enum OutfitItemType
{
    Outfit1, Outfit2, Outfit3, Outfit4, Outfit5, Outfit6, Outfit7, Outfit8, Outfit9, Outfit10, Outfit11, Outfit12, Outfit13,
    Outfit14, Outfit15, Outfit16, Outfit17, Outfit18, Outfit19, Outfit20, Outfit21, Outfit22, Outfit23, Outfit24, Outfit25,
    Outfit26, Outfit27, Outfit28, Outfit29,
}

/// <summary>Glasses and the like.</summary>
public enum AccessoriesItemType
{
    Accessory1, Accessory2, Accessory3, Accessory4, Accessory5, Accessory6, Accessory7, Accessory8, Accessory9, Accessory10,
    Accessory11, Accessory12, Accessory13, Accessory14, Accessory15, Accessory16, Accessory17, Accessory18, Accessory19,
    Accessory20, Accessory21, Accessory22, Accessory23, Accessory24, Accessory25, Accessory26, Accessory27,
}

/// <summary>For the hands.</summary>
public enum GlovesItemType
{
    Gloves1, Gloves2, Gloves3, Gloves4, Gloves5, Gloves6, Gloves7, Gloves8, Gloves9, Gloves10, Gloves11, Gloves12, Gloves13,
    Gloves14, Gloves15, Gloves16, Gloves17, Gloves18, Gloves19, Gloves20, Gloves21, Gloves22, Gloves23, Gloves24,
}

/// <summary>For the feet.</summary>
public enum ShoesItemType
{
    Shoes1, Shoes2, Shoes3, Shoes4, Shoes5, Shoes6, Shoes7, Shoes8, Shoes9, Shoes10, Shoes11, Shoes12, Shoes13, Shoes14, Shoes15,
    Shoes16, Shoes17, Shoes18, Shoes19, Shoes20, Shoes21, Shoes22, Shoes23, Shoes24, Shoes25, Shoes26, Shoes27, Shoes28, Shoes29,
}

/// <summary>For luck.</summary>
public enum CharmsItemType
{
    Charm1, Charm2, Charm3, Charm4, Charm5, Charm6, Charm7, Charm8, Charm9, Charm10, Charm11, Charm12, Charm13, Charm14, Charm15,
    Charm16, Charm17, Charm18, Charm19, Charm20,
}

/// <summary>Leads from a tab to the things that are worn there.</summary>
public static class ItemKinds
{
    public static Type On(ItemType tab) => tab switch
    {
        ItemType.HatTab => typeof(HatItemType),
        ItemType.OutfitTab => typeof(OutfitItemType),
        ItemType.AccessoriesTab => typeof(AccessoriesItemType),
        ItemType.GlovesTab => typeof(GlovesItemType),
        ItemType.ShoesTab => typeof(ShoesItemType),
        ItemType.CharmsTab => typeof(CharmsItemType),
        _ => throw new InvalidOperationException($"There is no tab {tab}."),
    };
}
