using static Hairpin.Game.EventStateType;

namespace Hairpin.Content;

/// <summary>What the popup and the icon of a weekend are built from. They are named after their event, and tell its states apart by themselves.</summary>
static class WeekendSettings
{
    static readonly EventStateType[] States = [Ready, InProgress, Complete];

    public static IEnumerable<EventSettings> All =>
        from type in Enum.GetValues<EventTypes>()
        where type.IsRegional()
        select new EventSettings(type, States, States.ToDictionary(state => state, _ => new EventTypeAssetMap($"{type}Header", $"{type}Content", $"{type}Footer", $"{type}Icon")));
}
