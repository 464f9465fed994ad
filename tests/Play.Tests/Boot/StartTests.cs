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
            game.Run(0.5);
            Assert.DoesNotContain("100%", InterfaceProbe.Texts());
            game.Run(0.9);
            Assert.Contains("100%", InterfaceProbe.Texts());
            game.Run(0.2);
            Assert.Equal([ScreenType.Idle, ScreenType.TutorialScreen], game.Get<ScreenLoader>().ActiveScreens);
            Assert.Empty(game.Log.Errors);
        }
        folder.Delete(recursive: true);
    }

    /// <summary>On a busy machine a second of the game takes many.</summary>
    [Fact]
    public void However_slow_the_frames_are_the_bar_is_full_only_as_the_screen_leaves()
    {
        var folder = Directory.CreateTempSubdirectory("hairpin-");
        using (var game = GameHost.Launch(new() { DataFolder = folder.FullName, VirtualStart = DateTime.UnixEpoch }))
        {
            var (frames, full) = (0, 0);
            for (; EventManager.RecentMainScreen != ScreenType.Idle && frames < 300; frames++)
            {
                game.Frame(0.6);
                if (InterfaceProbe.Texts().Contains("100%")) full++;
            }
            Assert.InRange(frames, 20, 299);
            Assert.InRange(full, 1, 3);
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
    public void A_mode_switcher_that_nobody_heard_of_still_builds_the_road()
    {
        using var game = GameHost.Start(rebind: container =>
        {
            var scenes = container.Resolve<SceneMap>();
            var main = scenes[SceneType.Main];
            scenes[SceneType.Main] = () =>
            {
                EventManager.RegisterModeSwitcher = null;
                return main();
            };
        });

        Assert.Equal(ScreenType.Idle, EventManager.RecentMainScreen);
        Assert.True(DVK_GameInputProvider.CurrentCarController.Lives());
        Assert.Empty(game.Log.Errors);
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

    [Fact]
    public void A_driving_screen_that_cannot_be_built_ends_in_a_notice_and_not_in_a_road_without_controls()
    {
        var attempts = 0;
        using var game = GameHost.Start(rebind: container =>
        {
            var tables = container.Resolve<Assets>();
            var idle = tables.GetAssetContainer(AssetType.UIAsset, ProjectBuilder.UiAssets).GetAssetReference(nameof(ScreenType.Idle));
            var flaky = idle with { Make = () => attempts++ == 0 ? throw new IOException() : idle.Make() };
            container.Bind(new Assets([flaky, .. tables.Entries]));
        });

        game.Finger.Tap("TryAgain");

        Assert.True(game.RunUntil(() => InterfaceProbe.FindButton("Power") is not null));
    }
}
