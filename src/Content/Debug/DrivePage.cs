namespace Hairpin.Content;

/// <summary>The console's first page: to any place on the road, and what the car makes of it there.</summary>
static class DrivePage
{
    [DevPage("Drive")]
    static IEnumerable<DevRow> Drive()
    {
        var distance = Container.Current.Resolve<IHillDistanceParameters>();
        var jump = Container.Current.Resolve<ProgressJump>();
        yield return new("Distance (m)", () => (int)distance.Current.Value, Move(-100), Move(100), Move(1000))
        {
            EnteredNumber = metres => Passing("", () => EventManager.SetDistance?.Invoke((float)metres)).Run(),
        };
        yield return new("Furthest (m)", () => (int)Container.Current.Resolve<RoadQuestHelper>().CurrentMaxDistance);

        // These jumps lead along the main road only.
        if (!EventManager.WeekendEventLoaded)
        {
            yield return new("Mountain", () => $"{jump.Mountain + 1} of {jump.MountainCount}",
                [.. Numbers(jump.MountainCount).Select(number => new DevAction($"{number}", () => jump.GoTo(number - 1, 1)))]);
            yield return new("Hill", () => $"{jump.Hill} of {jump.HillCount}",
                [.. Numbers(jump.HillCount).Select(hill => new DevAction($"{hill}", () => jump.GoTo(jump.Mountain, hill)))]);
        }
        yield return new("End of the hill", null, Passing("go there", () => EventManager.CompleteCurrentHill?.Invoke()));
        yield return new("Next point of the map", null, Passing("go there", () => EventManager.TeleportNextProgressMilestone?.Invoke()));
        yield return new("Summit", null, new DevAction("next mountain", () => EventManager.OnMountainSwitchNeeded?.Invoke()));
        yield return new("Stamina", () => LevelSettingsProvider.InfiniteStaminaToggleOn ? "1000" : "as bought",
            new("switch", () => LevelSettingsProvider.InfiniteStaminaToggleOn = !LevelSettingsProvider.InfiniteStaminaToggleOn),
            new("freeze 10 s", () => EventManager.DebugTriggerFreezeStaminaPerk?.Invoke(10)));
        yield return new("Car (key R)", null,
            new("reset", () => EventManager.RequestCarReset?.Invoke()),
            new("apply power", () => EventManager.RequestGameInputLog?.Invoke()));
        yield return new("Vibrations", null, new DevAction("log on or off", () => EventManager.ChangeHapticLogState?.Invoke()));

        foreach (var row in Scene.Find<DriveReadings>()?.Rows ?? []) yield return row;
        yield return new("These figures beside the drive", null,
            new("show", () => EventManager.ToggleTestInfoPanel?.Invoke(true)),
            new("hide", () => EventManager.ToggleTestInfoPanel?.Invoke(false)));

        static IEnumerable<int> Numbers(int count) => Enumerable.Range(1, count);

        DevAction Move(int metres) =>
            Passing($"{metres:+0;-0}", () => EventManager.SetDistance?.Invoke(MathF.Max(0, distance.Current.Value + metres)));
    }

    /// <summary>To where cargo waits, and where it is to be taken.</summary>
    [DevPage("Drive")]
    static IEnumerable<DevRow> Cargoes()
    {
        const int RunUp = 15;
        if (EventManager.MountainManager is not { } mountain) yield break;
        var car = Container.Current.Resolve<IHillDistanceParameters>().Current;
        var mode = Container.Current.Resolve<RoadQuestMode>();
        yield return new("Cargoes ahead on this hill", () => mountain.GetRemainingQuestsOnCurrentHill(car.Value).Count,
            Passing("to the next", () => GoBefore(mountain.GetAllQuestWorldDistances().Find(pickUp => pickUp > car.Value + RunUp))),
            Passing("to the drop", () => GoBefore(mode.Cargo.IsActive ? (float)mode.Cargo.EndDistance : 0)));

        static void GoBefore(float place)
        {
            if (place > 0) EventManager.SetDistance?.Invoke(MathF.Max(0, place - RunUp));
        }
    }

    /// <summary>Lessons that wait on the stretch that is skipped would come too late.</summary>
    static DevAction Passing(string label, Action move) => new(label, () =>
    {
        move();
        EventManager.CompleteLeveledPendingTutorials?.Invoke();
    });

    [DevPage("Cars")]
    static IEnumerable<DevRow> Cars()
    {
        var levels = Container.Current.Resolve<ILevelDatabaseProvider>();
        var buyer = Container.Current.Resolve<AutomaticBuyer>();
        return
        [
            new("Car", () => $"{levels.GetRealLevelID()}: {levels.GetUniqueSaveKey(levels.GetCurrentLevelData())}"),
            new("Buy an upgrade", null,
                Buy("stamina", TestUpgradeTypes.Stamina), Buy("power", TestUpgradeTypes.Power), Buy("income", TestUpgradeTypes.Income)),
            new("Automatic buyer", () => buyer.IsOn ? buyer.Latest : "off", new DevAction("switch", buyer.Switch)),
            new("Upgrades to level 35", null, new DevAction("buy", () => EventManager.MaxAllStatUpgrades?.Invoke())),
            new("39 levels for nothing", null, [.. Scene.FindAll<UpgradeButton>().Select(Raise)]),
            new("Tuning", null,
                new("next step", () => EventManager.CompleteTuning?.Invoke()),
                new("all steps", () => EventManager.CompleteAllTunings?.Invoke())),
            .. Scene.FindAll<TuningSection>().Where(card => !card.IsCompleted).Select(Gift),
            .. EventManager.UnlockAllCars is { } unlock ? new DevRow[] { new("All cars", null, new DevAction("unlock", unlock)) } : [],
        ];

        static DevRow Gift(TuningSection card) =>
            new($"Tuning: {card.HeaderText.Value}", null, new DevAction("for nothing", card.DebugCompleteTuning));

        static DevAction Raise(UpgradeButton card) => new($"{card.Condition}".ToLowerInvariant(), card.DebugSetAllUpgradeToMax);

        static DevAction Buy(string label, TestUpgradeTypes type) => new(label, () => EventManager.ApplyTestUpgrade?.Invoke(type));
    }
}
