using System.Reflection;

namespace Hairpin.Play.Tests;

public class ModeTests
{
    static int HubSubscribers => typeof(EventManager).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Sum(member => (member.GetValue(null) as Delegate)?.GetInvocationList().Length ?? 0);

    [Fact]
    public void A_visit_to_another_mode_leaves_assets_subscribers_and_distance_as_they_were()
    {
        using var game = StartWithRace(() => new EmptyMode());
        game.Run(2);
        var (assets, subscribers) = (AddressableUtils.GetLoadedAssetsForDebug(), HubSubscribers);
        var distance = game.Get<IHillDistanceParameters>().Max.Value;

        EventManager.BuildRace!();
        Settle(game);
        Assert.Equal(GameMode.Race, game.Get<BuilderManager>().ActiveMode);
        Assert.False(DVK_GameInputProvider.CurrentCarController.Lives());
        EventManager.ExitRace!();
        Settle(game);

        AssertOnTheRoad(game);
        Assert.Equal(assets, AddressableUtils.GetLoadedAssetsForDebug());
        Assert.Equal(subscribers, HubSubscribers);
        Assert.Equal(distance, game.Get<IHillDistanceParameters>().Max.Value, tolerance: 0.5);
        Assert.Empty(game.Log.Errors);
    }

    [Theory, InlineData(0), InlineData(0.1), InlineData(0.37), InlineData(0.7)]
    public void Ten_rapid_requests_end_in_the_last(double secondsApart)
    {
        using var game = StartWithRace(() => new EmptyMode());

        for (var i = 0; i < 10; i++)
        {
            (i % 2 == 0 ? EventManager.BuildRace : EventManager.ExitRace)!();
            game.Run(secondsApart);
        }
        Settle(game);

        AssertOnTheRoad(game);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_race_is_left_behind_even_when_its_exit_is_overtaken_by_another_request()
    {
        using var game = StartWithRace(() => new EmptyMode());
        EventManager.BuildRace!();
        Settle(game);

        EventManager.ExitRace!();
        EventManager.FetchAndBuild!();
        Settle(game);

        AssertOnTheRoad(game);
    }

    [Fact]
    public void A_mode_that_does_not_exist_leaves_the_player_on_the_road()
    {
        using var game = GameHost.Start();

        EventManager.BuildWeekendEvent!();
        Settle(game);

        AssertOnTheRoad(game);
        Assert.Empty(game.Log.Errors);
    }

    [Theory, InlineData("Template"), InlineData("Created"), InlineData("Started"), InlineData("Prepare")]
    public void A_mode_that_fails_says_so_and_leads_back_to_the_road(string step)
    {
        using var game = StartWithRace(() => new EmptyMode(failingStep: step));

        EventManager.BuildRace!();
        Settle(game);

        Assert.Equal("No track.", game.Get<FailureNotice>().Reason.Value);
        game.Finger.Tap("Continue");
        Assert.False(FailureNotice.IsShown);
        AssertOnTheRoad(game);
        Assert.DoesNotContain(AddressableUtils.GetLoadedAssetsForDebug(), asset => asset.AssetName == "Race");
    }

    [Fact]
    public void A_garage_that_cannot_open_leads_back_to_the_road()
    {
        using var game = GameHost.Start();

        EventManager.ChangeSceneAdditive!(SceneType.Garage);
        Settle(game);

        Assert.True(FailureNotice.IsShown);
        AssertOnTheRoad(game);
    }

    static GameHost StartWithRace(Func<EmptyMode> builder) => GameHost.Start(rebind: container => container.Bind(new AssetTables(
    [
        AssetEntry.Template(BuilderManager.Templates, nameof(GameMode.Race), () => new SceneObject("Race").With(builder())),
        .. container.Resolve<AssetTables>().Entries,
    ])));

    static void Settle(GameHost game) => game.Run(6);

    static void AssertOnTheRoad(GameHost game)
    {
        Assert.Equal(GameMode.Idle, game.Get<BuilderManager>().ActiveMode);
        Assert.Equal([ScreenType.Idle], game.Get<ScreenLoader>().ActiveScreens);
        Assert.Same(DVK_GameInputProvider.CurrentCarController, Assert.Single(Scene.FindAll<DVK_CarControllerV4>()));
        Assert.False(EventManager.RaceModeLoaded);
        Assert.False(EventManager.SuppressHillDistanceDiskSave || EventManager.SuppressFunnelEconomyDiskSave);
    }

    sealed class EmptyMode : Component, IGameModeBuilder
    {
        readonly string? _failingStep;

        public EmptyMode(string? failingStep = null)
        {
            _failingStep = failingStep;
            Reach("Template");
        }

        public Task PrepareAsync(CancellationToken token) => Reach("Prepare");
        public Task TearDownAsync(CancellationToken token) => Task.CompletedTask;
        public void Build() => EventManager.RaceModeLoaded = true;

        protected override void Created() => Reach("Created");
        protected override void Started() => Reach("Started");

        Task Reach(string step) => step == _failingStep ? throw new ReadableException("No track.") : Task.CompletedTask;
    }
}
