using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>A driver's item that the merchant has in stock for this run of his event.</summary>
[SavedRecord]
public sealed class BlackMarketDriverItemData
{
    /// <summary>The <see cref="ShopEventItems.Id"/> of its offer.</summary>
    public int itemId { get; init; }

    public ItemType itemType { get; init; }

    /// <summary>The place of its kind among those of its tab, from 0.</summary>
    public int enumValueIndex { get; init; }

    public List<StaticAttribute> staticAttributes { get; init; } = [];

    /// <summary>The kinds that there are on its tab.</summary>
    [JsonIgnore]
    public Type enumType => ItemKinds.On(itemType);

    /// <summary>Such as <see cref="HatItemType.Hat7"/>.</summary>
    public Enum GetSpecificItemType() => (Enum)Enum.GetValues(enumType).GetValue(enumValueIndex)!;
}
