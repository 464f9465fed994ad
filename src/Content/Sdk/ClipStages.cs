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
        await stage.Step("There is nothing to play");
        stage.Check(answers is [.., "reward", "fail"], "without a clip the request fails at once");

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

    /// <summary>The shipped settings have no units for these two, so that none is forced on a player.</summary>
    [Stage("Interstitial")]
    static async Task Interstitial(Stage stage)
    {
        var road = new Backdrop { Sprite = Sprite.Named("scenes/loading") };
        stage.Show(Kit.Layer("Road", Sorting.Hud, Kit.Group("Picture", Box.Fill).Add(road)));
        List<string> answers = [];
        Request();
        await stage.Step("Without a unit there is nothing");
        stage.Check(answers is ["fail"], "the caller goes on at once");

        var units = stage.Get<SDKConfiguration>().Mediation;
        (units.InterIdAndroid, units.BannerIdAndroid) = ("between", "strip");
        VelloranAPI.LoadInterstitialAd();
        await Wait.Until(VelloranAPI.IsInterstitialReady);
        Request();
        await stage.Step("A clip plays between two things", 10);
        stage.Check(answers is [.., "seen"], "it was seen");

        var isLoaded = false;
        VelloranAPI.CreateBannerBottomCenter();
        VelloranAPI.LoadBanner(() => isLoaded = true);
        await Wait.Until(() => isLoaded);
        VelloranAPI.ShowBannerAd(expanded: () => answers.Add("expanded"), success: () => answers.Add("banner"));
        await stage.Step("A strip lies at the foot");
        stage.Check(answers is [.., "banner"], "the strip was seen");

        var banner = Scene.Find<BannerStrip>();
        banner?.Toggle();
        await stage.ReadInEveryLanguage();
        stage.Check(answers is [.., "expanded"], "the strip opens");
        VelloranAPI.HideBannerAd();
        await stage.Step("The strip is gone");

        void Request() => VelloranAPI.ShowInterstitialAd(displayFailed: () => answers.Add("fail"), success: () => answers.Add("seen"));
    }
}
