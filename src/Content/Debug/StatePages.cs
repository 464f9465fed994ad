namespace Hairpin.Content;

/// <summary>The console's pages for the shared state.</summary>
static class StatePages
{
    [DevPage("Parameters")]
    static IEnumerable<DevRow> Parameters() => Container.Current.Create<ParameterEditor>().Parameters();

    [DevPage("Log")]
    static IEnumerable<DevRow> Journal() =>
    [
        .. from topic in TraceLog.Topics
           orderby topic.Key
           let turn = new DevAction("switch", () => TraceLog.Topics[topic.Key] = !topic.Value)
           select new DevRow($"Trace {topic.Key}", () => topic.Value ? "on" : "off", turn),
        .. Log.Journal!.Errors.Reverse().Select(error => new DevRow($"Error: {error}")),
        .. Log.Journal.Warnings.Reverse().Select(warning => new DevRow($"Warning: {warning}")),
    ];

    [DevPage("Hub")]
    static IEnumerable<DevRow> Hub() => ParameterEditor.HubValues();

    [DevPage("Start")]
    static IEnumerable<DevRow> Start() =>
    [
        new("Quality", () => QualityController.CurrentTier, new DevAction("measure again", QualityController.RecomputeAndroidTierNow)),
        new("Loading (ms)", () => PerformanceTimer.GetElapsed(InitSceneLoader.LoadingTimer)),
        .. PerformanceTimer.SceneTimes.Select(time => new DevRow($"Scene {time.Scene} (ms)", () => time.Milliseconds)),
        .. VelloranMono.Instance.IsInitializedFlags.Select(flag => new DevRow($"{flag.SdkType} is ready", () => flag.IsInitialized())),
    ];

    [DevPage("Time")]
    static IEnumerable<DevRow> Clock() =>
    [
        new("Date (UTC)", () => $"{Quillon.GetTime():u}"),
        new("Forward", null,
            new("+min", () => Quillon.AddMinutes(1)), new("+hour", () => Quillon.AddHour(1)),
            new("+day", () => Quillon.AddDay(1)), new("+week", () => Quillon.AddWeek(1))),
        new("Back", null,
            new("-min", () => Quillon.AddMinutes(-1)), new("-hour", () => Quillon.AddHour(-1)),
            new("-day", () => Quillon.AddDay(-1)), new("-week", () => Quillon.AddWeek(-1))),
        new("The date is the time service's", () => Quillon.TimeFetchedFromServer),
    ];

    /// <summary>What components and outside services have added while the game runs.</summary>
    [DevPage("Options")]
    static IEnumerable<DevRow> Options() =>
    [
        .. Container.Current.Resolve<DebugConsole>().Options.Concat(VelloranMono.Instance.DebugMethods)
            .Select(option => new DevRow(Titled(option.Category, option.Name), null, new DevAction("run", option.Method))),
        .. DebugHotkeys.All.Select(key =>
            new DevRow($"{key.Context}: {key.Description}", () => string.Join(" + ", [.. key.Modifiers, key.Key]))),
        .. VelloranMono.Instance.DebugInfos.Select(info => new DevRow(Titled(info.Title, info.Name), info.Value)),
    ];

    static string Titled(string title, string name) => title == "" ? name : $"{title}: {name}";

    [DevPage("Services")]
    static IEnumerable<DevRow> Services()
    {
        var clips = Container.Current.Resolve<ClipPlayer>();
        var ads = Container.Current.Resolve<AdManager>();
        return
        [
            new("A clip is loaded", () => VelloranAPI.IsRewardedReady(), new DevAction("play", () => ads.ShowReward(() => { }))),
            new("Trouble with clips", () => clips.Fault,
                Fault("none", ClipFault.None), Fault("load", ClipFault.NothingToLoad), Fault("break", ClipFault.BreaksOff)),
            .. VelloranAPI.GetAllRemoteValues().Select(remote => new DevRow($"Remote value {remote.Key}", () => remote.Value)),
        ];

        DevAction Fault(string label, ClipFault fault) => new(label, () => clips.Fault = fault);
    }
}
