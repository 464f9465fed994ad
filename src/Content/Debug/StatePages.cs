namespace Hairpin.Content;

/// <summary>The developer overlay's pages for the shared state.</summary>
static class StatePages
{
    [DevPage("Parameters")]
    static IEnumerable<DevRow> Parameters() => Container.Current.Create<ParameterEditor>().Parameters();

    [DevPage("Hub")]
    static IEnumerable<DevRow> Hub() => ParameterEditor.HubValues();

    [DevPage("Start")]
    static IEnumerable<DevRow> Start() =>
    [
        new("Loading (ms)", () => PerformanceTimer.GetElapsed(SceneLoader.LoadingTimer)),
        .. PerformanceTimer.SceneTimes.Select(time => new DevRow($"Scene {time.Scene} (ms)", () => time.Milliseconds)),
        .. VelloranMono.Instance.IsInitializedFlags.Select(flag => new DevRow($"{flag.SdkType} is ready", () => flag.IsInitialized())),
    ];

    [DevPage("Economy")]
    static IEnumerable<DevRow> Economy()
    {
        var clips = Container.Current.Resolve<ClipPlayer>();
        var ads = Container.Current.Resolve<AdManager>();
        return
        [
            new("Money (key M)", () => EventManager.GetSoftCurrency(),
                new("add", Container.Current.Resolve<MoneyKey>().Pay),
                new("none", () => EventManager.RemoveSoftCurrency!(double.MaxValue))),
            new("Gold", () => EventManager.GetHardCurrency(), new DevAction("+100", () => EventManager.AddHardCurrency!(100))),
            new("Upgrades to level 35", null, new DevAction("max", () => EventManager.MaxAllStatUpgrades!())),
            new("Income factor; boosts for a minute", () => BoostManager.TotalMultiplier,
                Boost("x2", BoostType.ProfitX2), Boost("x5", BoostType.ProfitX5)),
            new("A clip is loaded", () => VelloranAPI.IsRewardedReady(), new DevAction("play", () => ads.ShowReward(() => { }))),
            new("Trouble with clips", () => clips.Fault,
                Fault("none", ClipFault.None), Fault("load", ClipFault.NothingToLoad), Fault("break", ClipFault.BreaksOff)),
            new("Date (UTC)", () => $"{Quillon.GetTime():u}",
                new("+min", () => Quillon.AddMinutes(1)), new("+hour", () => Quillon.AddHour(1)),
                new("+day", () => Quillon.AddDay(1)), new("+week", () => Quillon.AddWeek(1))),
            new("The date is the time service's", () => Quillon.TimeFetchedFromServer),
            .. VelloranAPI.GetAllRemoteValues().Select(remote => new DevRow($"Remote value {remote.Key}", () => remote.Value)),
        ];

        DevAction Fault(string label, ClipFault fault) => new(label, () => clips.Fault = fault);

        static DevAction Boost(string label, BoostType type) =>
            new(label, () => Stopwatch.Create(type.ToString(), TimeSpan.FromMinutes(1)));
    }
}
