namespace Hairpin.Races;

/// <summary>What the button calls a race, and how it went.</summary>
public sealed record RaceRecord(RaceFunnelData Row, string Verdict, float Spare, FinisherKind? Winner, double Seconds, float Lead);

/// <summary>A race of a player who is as fresh as his rival, and has a chosen amount of power.</summary>
public static class SimulatedRace
{
    const double LongestRace = 300;

    /// <summary>He lets go and presses again at these shares of his stamina bar.</summary>
    const float LetsGoAt = 0.97f, PressesAt = 0.05f;

    /// <param name="powerSteps">Levels above the last one that the button calls hard.</param>
    public static RaceRecord Run(RaceFunnelData row, int powerSteps, int seed)
    {
        using var game = GameHost.Start(seed, rebind: container =>
        {
            foreach (var name in (string[])["CurrentLevelID", "ReachedMaxLevelID", "LastSelectedActiveCarID"])
                container.Resolve<GenericParameter<int>>(name).Value = row.CarId;
            for (var race = 1; race < row.RaceFunnelId; race++)
                new RaceFunnelData { CarId = row.CarId, RaceFunnelId = race }.MarkAsCompleted(row.CarId);
            SaveSystem.SaveCommonParameterAssets();
        });
        EventManager.BuildRace!();
        Require(game.RunUntil(() => EventManager.RaceModeLoaded) && game.RunUntil(() => EventManager.GameStarted), "The race isn't built.");

        var stats = game.Get<ILevelSettingsProvider>();
        EventManager.MountainManager!.TryGetActiveRaceDifficulty(out var difficulty);
        Raise(game, "PowerUpgradeLevel", () => stats.GetFinalPower() >= difficulty);
        game.Get<GenericParameter<int>>("PowerUpgradeLevel").Value += powerSteps - 1;
        Raise(game, "StaminaUpgradeLevel", () => stats.GetFinalStaminaTotalLevel() >= row.OpponentStamina);
        game.Get<DVK_GameInputProvider>().OnPowerChanged();

        Require(game.RunUntil(() => EventManager.RaceLaunch), "The race doesn't start.");
        var start = Time.Now;
        Drive(game);
        var lead = DVK_GameInputProvider.CurrentCarController!.Rigid.Position.X
            - RaceOpponentCoordinator.Current!.OpponentVehicle!.Rigid.Position.X;
        return new(row, RaceDifficultyClassifier.Resolve(stats.GetFinalPower(), difficulty), stats.GetFinalPower() - difficulty,
            game.Get<RaceResult>().Winner, Time.Now - start, lead);
    }

    static void Drive(GameHost game)
    {
        var exhaustion = game.Get<GenericParameter<float>>("StaminaValue");
        var isHolding = false;
        game.RunUntil(() =>
        {
            if (isHolding ? exhaustion.Value >= LetsGoAt : exhaustion.Value <= PressesAt)
            {
                isHolding = !isHolding;
                if (isHolding) game.Finger.Down();
                else game.Finger.Up();
            }
            return game.Get<RaceResult>().Winner is not null;
        }, LongestRace);
    }

    static void Raise(GameHost game, string level, Func<bool> isEnough)
    {
        while (!isEnough()) game.Get<GenericParameter<int>>(level).Value++;
    }

    static void Require(bool isTrue, string otherwise)
    {
        if (!isTrue) throw new InvalidOperationException(otherwise);
    }
}
