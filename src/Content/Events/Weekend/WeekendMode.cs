namespace Hairpin.Content;

/// <summary>The mountain of a weekend event as a mode of the game.</summary>
static class WeekendMode
{
    [Mode(GameMode.WeekendEvent, Home.Weekend)]
    static Component Mode() => new WeekendEventBuilder();
}
