/*
 * Checks how the game gets ready with no service, with one that answers and with one in trouble,
 * and what its events leave on disk. The service tests hand GameHost the folder of a TestService,
 * whose settings name a local service, and run frames until IsReady holds. What they compare then
 * is the date, the variants and the log. The service is declared before the game, so the game is
 * disposed first, while the folder still exists.
 */
using Hairpin.Service;
using static Hairpin.Game.Tests.TestService;

namespace Hairpin.Game.Tests;

public sealed class ServiceTests
{
    [Fact]
    public void Without_services_everything_is_ready_before_the_first_frame_and_no_network_is_missed()
    {
        using var game = GameHost.Bare();
        // The network is reported as absent on purpose: a game without services must still count
        // as connected and be ready with no frame run.
        VelloranMono.Instance.IsNetworkAvailable = () => false;

        Assert.True(IsReady() && VelloranAPI.HasInternetConnection() && game.Get<LocalizationAb>().IsA);
        Assert.Empty(game.Log.Warnings.Concat(game.Log.Errors));
    }

    [Fact]
    public void Services_that_answer_set_the_date_and_the_variants()
    {
        using var service = new TestService();
        using var game = GameHost.Bare(folder: service.Folder);

        AwaitAnswers(game);

        Assert.Equal((Date, true), (Quillon.GetTime(), Quillon.TimeFetchedFromServer));
        Assert.True(game.Get<RewardedAb>().IsA && game.Get<CarOrderAb>().CarOrderDef);
        // 120 is the caller's fallback; 45.5 has to come out of the text "45.5" in the service's
        // answer.
        Assert.Equal(45.5f, VelloranAPI.CastRemoteValue("adInterval", 120f));
        Assert.True(VelloranAPI.TryGetExperimentSemantic(out var semantic));
        Assert.Equal("A_U", semantic);
    }

    [Theory]
    [InlineData(Mood.Failing)]
    [InlineData(Mood.Garbling)]
    [InlineData(Mood.Flooding)]
    [InlineData(Mood.Refusing)]
    [InlineData(Mood.Hanging)]
    public void Services_in_trouble_leave_the_devices_date_and_the_shipped_values(Mood mood)
    {
        using var service = new TestService(mood);
        using var game = GameHost.Bare(folder: service.Folder);

        // A hanging service gives no answer to wait for, so game time has to pass until the game
        // gives up, within 8 seconds.
        if (mood == Mood.Hanging) Assert.True(game.RunUntil(IsReady, limitSeconds: 8));
        else AwaitAnswers(game);

        Assert.Equal((Time.DeviceUtcNow, false), (Quillon.GetTime(), Quillon.TimeFetchedFromServer));
        Assert.True(game.Get<RewardedAb>().IsDef);
        Assert.Equal((2, 0), (game.Log.Warnings.Count, game.Log.Errors.Count));
    }

    [Fact]
    public void Events_carry_the_values_of_their_moment_and_end_in_the_data_folder()
    {
        using var game = GameHost.Bare();
        EventManager.AddSoftCurrency!(12.5);
        VelloranAPI.TrackEvent("milesComp");
        // Added after the event, whose line must still say 12.5 and not 13.5.
        EventManager.AddSoftCurrency(1);

        using var next = game.Restart();

        var lines = File.ReadAllLines(Path.Combine(next.DataFolder, EventFile.FileName));
        var line = Assert.Single(lines, line => line.Contains("\"name\":\"milesComp\""));
        Assert.Contains("\"money\":\"12.5\"", line);
        Assert.Contains(lines, line => line.Contains("\"name\":\"attribution\""));
    }

    static bool IsReady() => VelloranAPI.IsInitialized && Quillon.IsInitialized;

    /// <summary>Frames without length: the answers come in real time, and no limit must run out meanwhile.</summary>
    static void AwaitAnswers(GameHost game) => Assert.True(SpinWait.SpinUntil(() =>
    {
        game.Frame(0);
        return IsReady();
    }, TimeSpan.FromSeconds(30)));
}
