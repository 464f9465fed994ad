namespace Hairpin.Content;

/// <summary>Every kind of advertisement, in everything that can become of it.</summary>
static class ClipStages
{
    [Stage("Clip")]
    static async Task Clip(Stage stage)
    {
        stage.Show(ClipTemplates.Notice());
        var ads = stage.Get<AdManager>();
        var player = stage.Get<ClipPlayer>();
        List<string> answers = [];

        await Ask("The clip plays", seconds: 7);
        Request();
        stage.Check(answers is ["dismiss"], "a second request is dismissed");

        var question = Scene.Find<ClipScreen>()?.Question;
        question?.Active = true;
        await stage.ReadInEveryLanguage();
        question?.Active = false;
        await stage.Step("The clip ends", 3);
        stage.Check(answers is ["dismiss", "reward"], "the first request has paid once");

        await Ask("A clip is closed early", seconds: 2);
        Scene.Find<ClipScreen>()?.CloseEarly();
        await stage.Step("It pays nothing and says so", 2);
        stage.Check(answers is [.., "reward", "dismiss"], "a clip that is closed early pays nothing");

        player.Fault = ClipFault.BreaksOff;
        await Ask("A clip breaks off", seconds: 2);
        stage.Check(answers is [.., "dismiss", "fail"], "a clip that breaks off pays nothing");

        player.Fault = ClipFault.None;
        await Wait.Until(VelloranAPI.IsRewardedReady);
        player.Fault = ClipFault.NothingToLoad;
        await Ask("After this one there is no other", seconds: 10);
        stage.Check(answers is [.., "fail", "reward"] && !VelloranAPI.IsRewardedReady(), "the last clip has paid");
        Request();
        await stage.Step("The next one is waited for");
        await stage.Step("There is nothing to play", 3);
        stage.Check(answers is [.., "reward", "fail"], "without a clip the request fails");

        player.Fault = ClipFault.None;
        await stage.Step("Clips are back", 6);
        stage.Check(VelloranAPI.IsRewardedReady(), "loading was tried again");

        async Task Ask(string step, double seconds)
        {
            await Wait.Until(VelloranAPI.IsRewardedReady);
            Request();
            await stage.Step(step, seconds);
        }

        void Request() => ads.ShowReward(() => answers.Add("reward"), () => answers.Add("fail"), () => answers.Add("dismiss"));
    }

    // The shipped settings have no units for the other two kinds, so that none is forced on a player.

    [Stage("Interstitial")]
    static async Task Interstitial(Stage stage)
    {
        ShowRoad(stage);
        List<string> answers = [];
        Request();
        await stage.Step("Without a unit there is nothing");
        stage.Check(answers is ["fail"], "the caller goes on at once");

        stage.Get<SDKConfiguration>().Mediation.InterIdAndroid = "between";
        VelloranAPI.LoadInterstitialAd();
        await Wait.Until(VelloranAPI.IsInterstitialReady);
        Request();
        await stage.Step("A clip plays between two things", 10);
        stage.Check(answers is [.., "seen", "hidden"], "it was seen");

        await Wait.Until(VelloranAPI.IsInterstitialReady);
        Request();
        await stage.Step("A clip is closed early", 2);
        Scene.Find<ClipScreen>()?.CloseEarly();
        await stage.Step("The caller goes on");
        stage.Check(answers is [.., "hidden", "hidden"], "it wasn't seen");

        await Wait.Until(VelloranAPI.IsInterstitialReady);
        var player = stage.Get<ClipPlayer>();
        player.Fault = ClipFault.BreaksOff;
        Request();
        await stage.Step("A clip breaks off", 2);
        stage.Check(answers is [.., "fail"], "the caller is told");
        player.Fault = ClipFault.None;

        VelloranAPI.AddInterstitialCondition(Never);
        Request();
        stage.Check(answers is [.., "dismiss"], "a condition keeps clips away");

        void Request() => VelloranAPI.ShowInterstitialAd(
            displayFailed: () => answers.Add("fail"), hidden: () => answers.Add("hidden"), success: () => answers.Add("seen"),
            dismiss: () => answers.Add("dismiss"));
    }

    [Stage("Banner")]
    static async Task Banner(Stage stage)
    {
        ShowRoad(stage);
        List<string> answers = [];
        stage.Get<SDKConfiguration>().Mediation.BannerIdAndroid = "strip";
        VelloranAPI.CreateBannerBottomCenter();

        var player = stage.Get<ClipPlayer>();
        player.Fault = ClipFault.NothingToLoad;
        await Load("There is no strip to be had");
        player.Fault = ClipFault.None;
        await Load("Now there is one");
        stage.Check(answers is ["no", "loaded", "loaded"], "whoever was told no hears of the next one too");

        VelloranAPI.AddBannerCondition(Never);
        Show();
        await stage.Step("A condition keeps it away");
        stage.Check(answers is [.., "loaded"], "it wasn't seen");
        VelloranAPI.RemoveBannerCondition(Never);

        Show();
        await stage.Step("A strip lies at the foot");
        stage.Check(answers is [.., "seen"], "it was seen");

        var strip = Scene.Find<BannerStrip>();
        strip?.Toggle();
        await stage.ReadInEveryLanguage();
        strip?.Toggle();
        await stage.Step("The strip is small again");
        stage.Check(answers is [.., "expanded", "collapsed"], "it has opened and closed");
        VelloranAPI.HideBannerAd();
        await stage.Step("The strip is gone");

        Wait Load(string step)
        {
            VelloranAPI.LoadBanner(() => answers.Add("loaded"), () => answers.Add("no"));
            return stage.Step(step, 2);
        }

        void Show() => VelloranAPI.ShowBannerAd(
            collapsed: () => answers.Add("collapsed"), expanded: () => answers.Add("expanded"), success: () => answers.Add("seen"));
    }

    static void ShowRoad(Stage stage)
    {
        var road = new Backdrop { Sprite = Sprite.Named("scenes/loading") };
        stage.Show(Kit.Layer("Road", Sorting.Hud, Kit.Group("Picture", Box.Fill).Add(road)));
    }

    static bool Never() => false;
}
