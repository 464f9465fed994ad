using System.Globalization;

namespace Hairpin.Game.Tests;

public sealed class RemoteValueTests : IDisposable
{
    readonly CultureInfo _culture = CultureInfo.CurrentCulture;

    public void Dispose() => CultureInfo.CurrentCulture = _culture;

    [Fact]
    public void Values_read_the_same_in_every_country()
    {
        CultureInfo.CurrentCulture = new("de-DE");
        using var game = Boot(("seconds", "45.5"), ("switch", "True"), ("count", "-3"), ("place", "Garage"), ("number", "2"));

        Assert.Equal((45.5f, true, -3, "2"), (Read<float>("seconds"), Read<bool>("switch"), Read<int>("count"), Read<string>("number")));
        Assert.Equal((ScreenType.Garage, (ScreenType)2), (Read<ScreenType>("place"), Read<ScreenType>("number")));
        Assert.Equal(7, VelloranAPI.CastRemoteValue("absent", 7));
        Assert.Throws<FormatException>(() => Read<int>("place"));
        var error = Assert.Throws<InvalidCastException>(() => Read<ScreenType>("seconds"));
        Assert.Equal("Invalid cast from: 45.5 to ScreenType", error.Message);

        static T Read<T>(string key) => VelloranAPI.CastRemoteValue<T>(key);
    }

    /// <summary>Otherwise nobody could leave the podium of a race while the pause between two clips is misspelt.</summary>
    [Theory, InlineData("2 min"), InlineData("NaN"), InlineData("1e38"), InlineData("-5")]
    public void A_time_that_makes_no_sense_counts_as_absent(string time)
    {
        using var game = Boot(("adInterval", time));

        Assert.False(game.Get<AdManager>().IsAdIntervalPassed);
        game.Run(seconds: 121);
        Assert.True(game.Get<AdManager>().IsAdIntervalPassed);
    }

    [Theory]
    [InlineData("a", "b", "X_Y")]
    [InlineData("a", "absent", "X_U")]
    [InlineData("absent", "b", "U_Y")]
    [InlineData("absent", "absent", null)]
    public void An_experiment_is_one_whose_value_is_there(string primary, string secondary, string? semantic)
    {
        using var game = Boot(("a", "X"), ("b", "Y"), ("experiment_name", primary), ("experiment_name_2", secondary));

        VelloranAPI.TryGetExperimentSemantic(out var found);

        Assert.Equal(semantic, found);
        Assert.Equal(primary == "a", VelloranAPI.HasExperiment());
        Assert.Equal(semantic is not null, game.Get<ServiceJournal>().Calls.Any(call => call.What.Contains("ABGroup")));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void An_unknown_experiment_is_reported_and_hides_no_other()
    {
        using var game = Boot(("a", "X"), ("experiment_name_3", "a"), ("experiment_name", "a"));

        Assert.True(VelloranAPI.TryGetExperiments(out var experiments));
        Assert.Equal("a/X", experiments.Primary?.ToString());
        Assert.Contains("[Velloran] ERROR: Unknown experiment key: | experiment_name_3:a", game.Log.Errors);
    }

    [Fact]
    public void A_settings_file_in_the_data_folder_changes_only_what_it_mentions()
    {
        using var first = Boot();
        File.WriteAllText(Path.Combine(first.DataFolder, SDKConfiguration.FileName), """{ "baseConfigs": { "keyTuningAb": "KEYTUNING_B" } }""");

        using var next = first.Kill();

        Assert.Equal(
            ("KEYTUNING_B", "ROLLSCREEN_A"),
            (VelloranAPI.CastRemoteValue<string>("keyTuningAb"), VelloranAPI.CastRemoteValue<string>("rollScreenAb")));
        Assert.Empty(next.Log.Warnings);
    }

    static GameHost Boot(params (string Key, string Value)[] values) => GameHost.Bare(rebind: container =>
    {
        foreach (var (key, value) in values) container.Resolve<SDKConfiguration>().BaseConfigs[key] = value;
    });
}
