using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Hairpin.Game.Tests;

public sealed class AnalyticsTests
{
    const string Events = "/general/events";

    [Fact]
    public void Events_arrive_in_batches_with_what_is_known_of_the_device()
    {
        using var service = new TestService();
        using var game = GameHost.Bare(folder: service.Folder);

        Await(game, () => Tamber.IsInitialized);
        VelloranAPI.TrackCustomEvent("distReached", []);

        Await(game, () =>
        {
            // What is known grows, and each batch carries all of it.
            if (Tamber.TamberAndroid!.Plugin.WaitingCount > 0) return false;
            Tamber.ImmediateTamber("look", []);
            var known = JObject.Parse(service.Service.PostedTo(Events).Last())["metadata"];
            return ((string?)known?["countryCode-countryIs"], (string?)known?["abgroup"]) == ("NL", "REWARDED_A");
        });

        Assert.Single(Sent(service, "TamberOpen"));
        Assert.Single(Sent(service, "distReached"));
        Assert.Contains(service.Service.Requests, ask => ask is { Path: "/general/batchConfig", Query: "?appId=hairpin&version=2" });
    }

    [Theory, InlineData(Service.Mood.Failing), InlineData(Service.Mood.Garbling)]
    public void Events_that_nobody_took_survive_a_kill_and_are_sent_once(Service.Mood mood)
    {
        using var service = new TestService(mood);
        var game = GameHost.Bare(folder: service.Folder);
        Await(game, () => Tamber.IsInitialized);
        VelloranAPI.TrackCustomEvent("carUnl", new() { ["carId"] = "7" });
        Tamber.ImmediateTamber("now", []);

        // Long enough for the useless answer to come.
        for (var frame = 0; frame < 100; frame++)
        {
            game.Frame(0);
            Thread.Sleep(2);
        }

        service.Service.Mood = Service.Mood.Answering;
        using var next = game.Kill();
        Await(next, () => Sent(service, "carUnl").Any() && Tamber.TamberAndroid!.Plugin.WaitingCount == 0);
        VelloranAPI.TrackCustomEvent("sessStart", []);
        Tamber.ImmediateTamber("later", []);
        Await(next, () => Sent(service, "later").Any());

        Assert.Equal("7", (string?)Assert.Single(Sent(service, "carUnl"))["Data"]!["carId"]);
    }

    [Fact]
    public void A_player_who_is_never_online_keeps_only_the_latest_events()
    {
        using var service = new TestService(Service.Mood.Refusing);
        using var game = GameHost.Bare(folder: service.Folder);
        Await(game, () => Tamber.IsInitialized);

        for (var number = 0; number < 1000; number++) VelloranAPI.TrackCustomEvent("many", []);

        Assert.Equal(300, Tamber.TamberAndroid!.Plugin.WaitingCount);
        Assert.Equal(300, Preferences.Keys.Count(key => key.StartsWith("Tamber_Queue_")));
    }

    [Theory]
    [InlineData("Tamber_QueueEnd", "2000000000")]
    [InlineData("Tamber_QueueFirst", "x")]
    [InlineData("Tamber_Queue_0", "{")]
    public void A_damaged_queue_loses_only_what_was_damaged(string key, string damage)
    {
        using var service = new TestService(Service.Mood.Failing);
        var game = GameHost.Bare(folder: service.Folder);
        Await(game, () => Tamber.IsInitialized);
        Preferences.SetString(key, damage);
        game.Frame(0);

        service.Service.Mood = Service.Mood.Answering;
        using var next = game.Kill();
        Await(next, () => Tamber.IsInitialized);
        Tamber.ImmediateTamber("after", []);
        Await(next, () => Sent(service, "after").Any() && Tamber.TamberAndroid!.Plugin.WaitingCount == 0);
    }

    [Fact]
    public void What_a_clip_brought_in_reads_the_same_in_every_country()
    {
        using var service = new TestService();
        var usual = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = new("de-DE");
            using var game = GameHost.Bare(folder: service.Folder);
            Await(game, () => Tamber.IsInitialized);
            Tamber.TamberAndroid!.Plugin.ImmediateTamber(
                TamberMaxImpressions.EncodeImpression("ad_impression", new("unit", "REWARDED") { Revenue = 0.5 }));
            Await(game, () => Sent(service, "ad_impression").Any());
        }
        finally
        {
            CultureInfo.CurrentCulture = usual;
        }

        Assert.Equal("0.5", (string?)Sent(service, "ad_impression").Single()["Data"]!["Revenue"]);
        Assert.Equal("DE", (string?)Batches(service)[0]["metadata"]!["countryCode"]);
    }

    [Fact]
    public void A_new_players_tags_are_asked_for_by_what_his_clips_are_worth()
    {
        using var service = new TestService();
        using var game = GameHost.Bare(folder: service.Folder);
        Dictionary<string, string?>? tags = null;
        Await(game, () => Tamber.IsInitialized);

        Tamber.FetchUserTags(2.5, answer => tags = answer, failure: null);
        Await(game, () => tags is not null);

        Assert.Equal("new", tags!["player"]);
        var question = JObject.Parse(service.Service.PostedTo("/config/tags").Last());
        Assert.Equal(("cpm", 2.5), ((string?)question["tags"]![0]!["type"], (double)question["tags"]![0]!["value"]!));
    }

    [Theory]
    [InlineData(Service.Mood.Answering, "Report/Sent")]
    [InlineData(Service.Mood.Failing, "Report/Kept")]
    [InlineData(Service.Mood.Garbling, "Report/Kept")]
    public void A_report_of_a_problem_reaches_the_service_or_a_file_and_the_panel_says_which(Service.Mood mood, string outcome)
    {
        using var service = new TestService(mood);
        using var game = GameHost.Bare(folder: service.Folder);
        Await(game, () => VelloranAPI.IsInitialized);
        Log.Warning("The car has no horn.");
        VelloranAPI.ShowBugReportPanel();
        var panel = game.Get<BugReportPanel>();
        Assert.Same(panel.SubjectInput, TextField.Focused);

        game.Finger.Tap("Send");
        Assert.True(panel.SubjectError.Active && panel.CommentError.Active);
        Assert.Same(panel.SubjectInput, TextField.Focused);
        (panel.SubjectInput.Value, panel.CommentInput.Value) = ("Horn", "It is silent.");
        game.Finger.Tap("Send");
        Await(game, () => panel.Outcome.SceneObject.Active);

        Assert.Equal(outcome, panel.Outcome.Term);
        var report = JObject.Parse(mood == Service.Mood.Answering
            ? service.Service.PostedTo("/general/error-log").Single()
            : File.ReadAllText(Directory.GetFiles(service.Folder, "report-*.json").Single()));
        Assert.Equal(("Horn", "It is silent."), ((string?)report["subject"], (string?)report["errorMessage"]));
        Assert.Contains(report["stackTrace"]!, line => ((string)line!).EndsWith("Log: The car has no horn."));
    }

    [Fact]
    public void Without_a_service_a_report_is_saved_and_the_button_says_so()
    {
        using var game = GameHost.Bare();
        Await(game, () => VelloranAPI.IsInitialized);
        VelloranAPI.ShowBugReportPanel();
        var panel = game.Get<BugReportPanel>();
        (panel.SubjectInput.Value, panel.CommentInput.Value) = ("Horn", "It is silent.");

        Assert.Equal("Report/Save", panel.SubmitWords.Term);
        game.Finger.Tap("Send");
        Await(game, () => panel.Outcome.SceneObject.Active);

        Assert.Equal("Report/Saved", panel.Outcome.Term);
        Assert.Contains(Path.GetFileName(Directory.GetFiles(game.DataFolder, "report-*.json").Single()), panel.Outcome.Value);
    }

    [Fact]
    public void A_report_starts_anew_when_it_would_hold_more_than_1001_warnings()
    {
        using var folder = new TestService(Service.Mood.Failing);
        using var game = GameHost.Bare(folder: folder.Folder);
        Await(game, () => VelloranAPI.IsInitialized);
        VelloranMono.ClearStorage();
        for (var line = 0; line < 1002; line++) Log.Warning("One of many.");
        Log.Warning("The last one.");
        VelloranAPI.ShowBugReportPanel();
        var panel = game.Get<BugReportPanel>();
        panel.OnBugReportSubmitted!(new("Log", "It is long."));
        Await(game, () => panel.Outcome.SceneObject.Active);

        var report = JObject.Parse(File.ReadAllText(Directory.GetFiles(folder.Folder, "report-*.json").Single()));
        Assert.Contains(report["stackTrace"]!, line => ((string)line!).EndsWith("The last one."));
        Assert.DoesNotContain(report["stackTrace"]!, line => ((string)line!).EndsWith("One of many."));
    }

    [Fact]
    public void A_key_never_leads_out_of_the_data_folder()
    {
        using var game = GameHost.Bare();

        TamberLocal.SetPString("../../etc/passwd", "x");

        Assert.Equal("x", TamberLocal.GetPString("../../etc/passwd", ""));
        Assert.Equal(game.DataFolder, Path.GetDirectoryName(Path.GetFullPath(TamberLocal.GetPKeyPath("../../etc/passwd"))));
    }

    static List<JObject> Batches(TestService service) => [.. service.Service.PostedTo(Events).Select(JObject.Parse)];

    static IEnumerable<JToken> Sent(TestService service, string name) =>
        Batches(service).SelectMany(batch => batch["events"]!).Where(sent => (string?)sent["name"] == name);

    /// <summary>Answers come in real time, so virtual time creeps.</summary>
    static void Await(GameHost game, Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        game.Frame(0.004);
        Thread.Sleep(1);
        return condition();
    }, TimeSpan.FromMinutes(2)));
}
