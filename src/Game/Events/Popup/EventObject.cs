namespace Hairpin.Game;

/// <summary>Something that is there only while one of two regions has its weekend: in Tokyo, in America, or in both.</summary>
public sealed class EventObject : Component
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;

    public bool IsAmericaSpecific { get; init; }
    public bool IsJapanSpecific { get; init; }
    public required SceneObject ControlledObject { get; init; }

    protected override void Enabled() => ControlledObject.Active = _currentEventProvider.GetCurrentEventType() switch
    {
        EventTypes.AmericanCountryside => IsAmericaSpecific || !IsJapanSpecific,
        EventTypes.TokyoStreets => IsJapanSpecific || !IsAmericaSpecific,
        _ => false,
    };
}

/// <summary>Something that is there only on the American road, or only elsewhere.</summary>
public sealed class AmericanEventObject : Component
{
    public required bool IsActiveForAmerica { get; init; }
    public required SceneObject ControlledObject { get; init; }

    protected override void Enabled() => ControlledObject.Active = EventManager.WeekendEventAmericaLoaded == IsActiveForAmerica;
}
