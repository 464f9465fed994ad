using Newtonsoft.Json;

namespace Hairpin.Game;

/// <inheritdoc cref="IEventRecords"/>
public sealed class EventRecords : IEventRecords
{
    public bool AllChallengeCompleted(string eventKey) => SaveSystem.Load<WeekendEventSerializedData>(eventKey)?.AllChallengeCompleted == true;

    public bool IsRegistered(string eventKey) => RaceEventSerializedDataStorage.Load(eventKey).Register;
}

/// <summary>A driver's item that the merchant has in stock for this run of his event.</summary>
/// <param name="itemId">The <see cref="ShopEventItems.Id"/> of its offer.</param>
/// <param name="enumValueIndex">The place of its kind among those of its tab, from 0. Where there is none, the record is refused.</param>
[SavedRecord]
public sealed record BlackMarketDriverItemData(int itemId, ItemType itemType, int enumValueIndex, List<StaticAttribute> staticAttributes)
{
    readonly Enum _kind = (Enum)Enum.GetValues(ItemKinds.On(itemType)).GetValue(enumValueIndex)!;

    /// <summary>The kinds that there are on its tab.</summary>
    [JsonIgnore]
    public Type enumType => _kind.GetType();

    /// <summary>Such as <see cref="HatItemType.Hat7"/>.</summary>
    public Enum GetSpecificItemType() => _kind;
}
