namespace Hairpin.Play.Tests;

public class StartTests
{
    [Fact]
    public void The_bar_never_falls_and_ends_in_a_car_and_the_idle_screen()
    {
        var folder = Directory.CreateTempSubdirectory("hairpin-");
        using (var game = GameHost.Launch(new() { DataFolder = folder.FullName, VirtualStart = DateTime.UnixEpoch }))
        {
            List<float> fills = [];
            game.RunUntil(() =>
            {
                fills.Add(LoadingProgressRunner.CurrentFillAmount);
                return EventManager.GameStarted;
            });

            Assert.InRange(Time.Unscaled, 0, 4);
            Assert.Equal(fills.Order(), fills);
            Assert.InRange(fills[^1], 0.99f, 1);
            Assert.True(DVK_GameInputProvider.CurrentCarController.Lives());
            Assert.Equal([SceneType.Main], EventManager.GetLoadedScenes());
            game.Run(1.6);
            Assert.Equal([ScreenType.Idle], game.Get<ScreenLoader>().ActiveScreens);
            Assert.Empty(game.Log.Errors);
        }
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Every_start_counts_one_session()
    {
        using var first = GameHost.Start();
        using var second = first.Kill();

        Assert.Equal(2, second.Get<GenericParameter<int>>("sessionCountKey").Value);
    }

    [Fact]
    public void A_scene_that_fails_ends_in_a_notice_and_trying_again_starts_the_game()
    {
        var attempts = 0;
        using var game = GameHost.Start(rebind: container =>
        {
            var scenes = container.Resolve<SceneMap>();
            var main = scenes[SceneType.Main];
            scenes[SceneType.Main] = () => attempts++ == 0 ? throw new ReadableException("The disk is gone.") : main();
        });
        Assert.Equal("The disk is gone.", game.Get<FailureNotice>().Reason.Value);

        game.Finger.Tap("TryAgain");

        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle));
        Assert.False(FailureNotice.IsShown);
        Assert.Single(game.Log.Errors);
    }
}
