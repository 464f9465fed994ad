namespace Hairpin.Races;

/// <summary>How a player drives: how exhausted he lets go, how exhausted he presses again, and how long he takes to do it.</summary>
public sealed record Hand(string Name, float LetsGoAt, float PressesAt, double ReactionSeconds)
{
    public static readonly Hand Good = new("good", 0.97f, 0.05f, 0);
    public static readonly IReadOnlyList<Hand> All = [Good, new("ordinary", 1, 0.35f, 0.3), new("hasty", 1, 0.55f, 0.2)];
}

/// <summary>What the button calls a race, and how it went.</summary>
/// <param name="Lead">The player's, in metres, when the first is over the line.</param>
/// <param name="OpenUntil">The share of the race's time after which the two were never within 15 m again.</param>
/// <param name="LastGap">Metres between them in the last quarter of the time, on average.</param>
/// <param name="LongestStand">Seconds.</param>
public sealed record RaceRecord(
    RaceFunnelData Row, Hand Hand, string Verdict, float Spare, FinisherKind? Winner, double Seconds, float Lead, int LeadChanges,
    double OpenUntil, float LastGap, double LongestStand);

/// <summary>A race of a player who has bought the cheapest thing until his power was what he wanted.</summary>
public static class SimulatedRace
{
    const double LongestRace = 300;

    const float Near = 15, ClearlyAhead = 1, Standing = 0.5f;

    /// <param name="spare">Horsepower beyond what the race asks for.</param>
    public static RaceRecord Run(RaceFunnelData row, float spare, Hand hand, int seed)
    {
        using var game = GameHost.Start(seed, rebind: _ => GameHost.BeginAt(row.CarId));
        for (var race = 1; race < row.RaceFunnelId; race++)
            new RaceFunnelData { CarId = row.CarId, RaceFunnelId = race }.MarkAsCompleted(row.CarId);
        EventManager.BuildRace!();
        Require(game.RunUntil(() => EventManager.RaceModeLoaded) && game.RunUntil(() => EventManager.GameStarted), "The race isn't built.");

        var stats = game.Get<ILevelSettingsProvider>();
        EventManager.MountainManager!.TryGetActiveRaceDifficulty(out var difficulty);
        Upgrade(game, () => stats.GetFinalPower() >= difficulty);
        var driver = Scene.Find<DVK_GameInputProvider>()!;
        (driver.TestCurrentPower, driver.CurrentPower) = (true, difficulty + spare);

        Require(game.RunUntil(() => EventManager.RaceLaunch), "The race doesn't start.");
        var start = Time.Now;
        var (changes, lastNear, longestStand, gaps) = Drive(game, hand);
        var seconds = Time.Now - start;
        return new(
            row, hand, RaceDifficultyClassifier.Resolve(difficulty + spare, difficulty), spare, game.Get<RaceResult>().Winner, seconds,
            gaps[^1], changes, (lastNear - start) / seconds,
            gaps.Skip(gaps.Count * 3 / 4).Average(MathF.Abs), longestStand);
    }

    static (int Changes, double LastNear, double LongestStand, List<float> Gaps) Drive(GameHost game, Hand hand)
    {
        var exhaustion = game.Get<GenericParameter<float>>("StaminaValue");
        var outOfBreath = game.Get<GenericParameter<bool>>("ReleaseInputRequest");
        var (player, rival) = (DVK_GameInputProvider.CurrentCarController!.Rigid, RaceOpponentCoordinator.Current!.OpponentVehicle!.Rigid);
        List<float> gaps = [];
        var (isHolding, leader, changes, lastNear, longestStand) = (false, 0, 0, Time.Now, 0.0);
        var (decided, playerMoved, rivalMoved) = (Time.Now, Time.Now, Time.Now);
        game.RunUntil(() =>
        {
            var wantsOther = isHolding ? outOfBreath.Value || exhaustion.Value >= hand.LetsGoAt : exhaustion.Value <= hand.PressesAt;
            if (!wantsOther)
            {
                decided = Time.Now;
            }
            else if (Time.Now - decided >= hand.ReactionSeconds)
            {
                isHolding = !isHolding;
                if (isHolding) game.Finger.Down();
                else game.Finger.Up();
                decided = Time.Now;
            }

            var gap = player.Position.X - rival.Position.X;
            gaps.Add(gap);
            if (MathF.Abs(gap) < Near) lastNear = Time.Now;
            if (MathF.Abs(gap) > ClearlyAhead && MathF.Sign(gap) != leader)
            {
                changes += leader == 0 ? 0 : 1;
                leader = MathF.Sign(gap);
            }
            if (player.Velocity.Length() > Standing) playerMoved = Time.Now;
            if (rival.Velocity.Length() > Standing) rivalMoved = Time.Now;
            longestStand = Math.Max(longestStand, Time.Now - Math.Min(playerMoved, rivalMoved));
            return game.Get<RaceResult>().Winner is not null;
        }, LongestRace);
        return (changes, lastNear, longestStand, gaps);
    }

    static void Upgrade(GameHost game, Func<bool> isEnough)
    {
        var shop = game.Get<UpgradeShop>();
        var (stamina, power) = (shop[CarUpgradeCondition_A.STAMINA], shop[CarUpgradeCondition_A.POWER]);
        while (!isEnough()) (stamina.ComputeUpgradeCost() < power.ComputeUpgradeCost() ? stamina : power).Grant();
    }

    static void Require(bool isTrue, string otherwise)
    {
        if (!isTrue) throw new InvalidOperationException(otherwise);
    }
}
