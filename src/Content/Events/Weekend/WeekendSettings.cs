using static Hairpin.Game.EventStateType;

namespace Hairpin.Content;

/// <summary>What the popup and the icon of a weekend are built from: parts named after their event, which follow its states.</summary>
static class WeekendSettings
{
    static readonly EventStateType[] States = [Ready, InProgress, Complete];

    public static IEnumerable<EventSettings> All =>
        from type in Enum.GetValues<EventTypes>()
        where type.IsRegional()
        let parts = new EventTypeAssetMap($"{type}Header", $"{type}Content", $"{type}Footer", $"{type}Icon")
        select new EventSettings(type, States, States.ToDictionary(state => state, _ => parts));
}
