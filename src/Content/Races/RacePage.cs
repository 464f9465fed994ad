/*
 * Lists console rows that depend on whether a race has an opponent coordinator at the moment.
 * Texts and actions are lambdas, so they read the state when they are called and not when the page
 * is listed.
 */
namespace Hairpin.Content;

/// <summary>A page of the developer console for races and their rivals.</summary>
static class RacePage
{
    const int MostRaces = 4;

    [DevPage("Races")]
    static IEnumerable<DevRow> Races()
    {
        var due = Container.Current.Resolve<DueRace>();
        yield return new("Next race of this car", () => due.IsOpen ? due.Id : "all are won",
            new DevAction("is won", () => due.Row?.MarkAsCompleted(due.Level)));
        // Ending here lets all rows below use the coordinator without asking for null again.
        if (RaceOpponentCoordinator.Current is not { } opponent)
        {
            yield return new("Race", null, new DevAction("start", () => EventManager.BuildRace?.Invoke()));
            yield break;
        }
        yield return new("Race", () => opponent.GetResolvedRaceId(), new("again", () => EventManager.BuildRace?.Invoke()),
            new("leave", () => EventManager.ExitRace?.Invoke()));
        // Without a driver the row says "none"; with a driver but no vehicle yet, only the speed
        // stays blank.
        yield return new("Rival", () => opponent.OpponentDriver is { } driver
            ? $"{driver.CurrentOpponentDistance:0} m, {opponent.OpponentVehicle?.speed:0} km/h, {driver.StaminaNormalized:P0} tired"
            : "none");
        yield return new("Stamina of both", null, new DevAction("to the log", opponent.LogRaceStartStamina));
        yield return new("Another rival, that of race", null,
            [.. Enumerable.Range(1, MostRaces).Select(race => new DevAction($"{race}", () => Replace(opponent, race).Forget()))]);
    }

    /// <summary>The new rival sets off from where the player is.</summary>
    static async Task Replace(RaceOpponentCoordinator opponent, int race)
    {
        // The race must be set before the rival is initialised for it, and the rival can be armed
        // only when that has finished.
        opponent.SetRaceIdOverride(race);
        await opponent.InitializeAsync(default);
        opponent.ArmOpponentForRaceStart();
    }
}
