/*
 * Stages the cargo popups, the driving screen with a cargo, the loaded cars and the roadside
 * places, with a few checks on the way. The popup stages bring RoadQuestHelper into the state a
 * popup needs, by offering a cargo and, where it has to be on board, accepting it; Open then
 * changes the screen and reads it in every language. The stages of the driving screen load the
 * roof through PutOnRoof. Cargo and Pay supply the same made-up quest and rewards to them all.
 */
namespace Hairpin.Content;

/// <summary>The popups about cargo in every language, all cargoes on all cars, and the places beside the road.</summary>
static class CargoStages
{
    /// <summary>
    /// A quest from Cargo holds this very array, while Offer gets a list of its own by the spread.
    /// </summary>
    static readonly Reward[] Pay = [new(RewardType.Money, 48200), new(RewardType.Gold, 3), new(RewardType.UpgradeCurrency, 10)];

    [Stage("CargoOffer")]
    static Task Offer(Stage stage) => Show(stage, ScreenType.RoadQuestOfferPopup_B);

    [Stage("CargoPlainOffer")]
    static Task PlainOffer(Stage stage) => Show(stage, ScreenType.RoadQuestOfferPopup);

    [Stage("CargoUnderway")]
    static Task Underway(Stage stage) => Show(stage, ScreenType.RoadQuestContinuePopup_B);

    [Stage("CargoAreYouSure")]
    static Task AreYouSure(Stage stage) => Show(stage, ScreenType.RoadQuestAreYouSurePopup_B);

    [Stage("CargoDone")]
    static async Task Done(Stage stage)
    {
        // The order counts: a cargo has to be offered and accepted before it can be delivered, and
        // delivered before the popup that pays for it opens.
        var (cargo, quest) = (stage.Get<RoadQuestHelper>(), Cargo(RoadQuestType.Tire, RoadQuestTradeoffType.None));
        cargo.Offer(quest, isVip: true, [.. Pay]);
        cargo.Accept(quest);
        RoadQuestReward.Deliver(cargo);
        await Open(stage, ScreenType.RoadQuestCompletePopup);
        // Pay has three rewards, but the card raises two of them, so a third badge would promise
        // too much.
        stage.Check(Scene.FindAll<CardBonus>().Count == 2, "the card adds to money and gold, and not to the VIP's bolts");
    }

    /// <summary>What a cargo takes of the stamina, with two driven wheels and with four.</summary>
    [Stage("CargoOnStamina")]
    static async Task OnStamina(Stage stage)
    {
        UiStages.ShowDriving(stage);
        // The bar may be switched off while nothing costs stamina, and a search among active
        // objects alone would then find nothing.
        var penalty = Scene.Find<TiledImageScroller>(includeInactive: true)!.SceneObject;
        foreach (var cost in (RoadQuestTradeoffType[])[RoadQuestTradeoffType.Stamina, RoadQuestTradeoffType.FourWheel])
        {
            PutOnRoof(stage, RoadQuestType.Logs, cost);
            foreach (var allWheels in (bool[])[false, true])
            {
                stage.Set("IsAWD", allWheels);
                await stage.Step($"{cost}, {(allWheels ? "four" : "two")} driven wheels", 2);
                // Of the four combinations three show the bar: the stamina cost does so with two
                // driven wheels and with four, the four-wheel cost with four only.
                stage.Check(penalty.Active == (allWheels || cost == RoadQuestTradeoffType.Stamina), "the bar shows what it costs now");
            }
        }
    }

    /// <summary>What each cost says on the driving screen.</summary>
    [Stage("CargoCosts")]
    static async Task Costs(Stage stage)
    {
        UiStages.ShowDriving(stage);
        foreach (var cost in Enum.GetValues<RoadQuestTradeoffType>().Where(cost => cost != RoadQuestTradeoffType.None))
        {
            PutOnRoof(stage, RoadQuestType.Logs, cost);
            await stage.Step($"{cost}", 1.1);     // the cards look at the cargo once a second
            await stage.ReadInEveryLanguage(0.1);
        }
    }

    /// <summary>Each body with each cargo, from the angle of the driving camera.</summary>
    [Stage("CargoOnCars")]
    static async Task OnCars(Stage stage)
    {
        var view = stage.Show(new("View") { Angles = new(20, 42, 0) });
        var forest = Environments.SceneryOf(RollScreenEnvironmentType.Forest, isNight: false).Palette;
        // A narrow view from 140 away keeps the perspective flat, so that cars at the edge of the
        // grid are seen from nearly the same angle as those in the middle. The near clip of 90
        // still lies before them.
        view.Add(new Camera { FieldOfView = 23, NearClip = 90, Atmosphere = new Atmosphere { FogDensity = 0, Palette = forest } });
        var levels = stage.Get<ILevelDatabaseProvider>().GetMainFunnelLevelDataList().DistinctBy(level => level.CarType).ToList();
        // Tunings are completed before the cars are parked, so that the cargo is seen together
        // with the parts it has to fit.
        levels.ForEach(stage.Get<ICarModificationProvider>().CompleteTunings);
        // Cars are rows and cargoes are columns, with column 3 in the middle: seven kinds would
        // run from -16.2 to 16.2. ToList parks them all now; left lazy, the query would park them
        // only in the loop after the first step.
        var cargoes = levels.SelectMany((level, row) => CargoPlaces.Kinds.Select((kind, column) =>
        {
            var visual = stage.Park(view, level.CarType, new((column - 3) * 5.4f, (levels.Count / 2f - row - 0.6f) * 4, 140));
            // Load is used rather than Fit, as no controller is wanted: the stage itself calls
            // UpdateVisuals below.
            var cargo = CarCargo.Load(visual, CarModel.Of(level.CarType));
            visual.Loader.LevelData = level;
            visual.Loader.Initialize();
            return (cargo, kind);
        })).ToList();
        await stage.Step("tuned", 1);
        foreach (var (cargo, kind) in cargoes) cargo.UpdateVisuals(kind, drops: true);
        await stage.Step("loaded", 2);
    }

    /// <summary>Each kind's two places, before the cargo has changed hands and after, in each land in turn.</summary>
    [Stage("CargoPlaces")]
    static async Task Places(Stage stage)
    {
        var (mountain, _) = await MountainStages.Open(stage);
        await Wait.Frames(2);
        foreach (var (index, kind) in CargoPlaces.Kinds.Index())
        {
            // Moves one mountain on for each kind and starts over at the end of the road. With 5
            // cars per mountain and 20 on the road, say, index 3 gives level 16 and index 4 gives
            // level 1 again. The scenery is read from this level, so it has to be set first.
            stage.Set("CurrentLevelID", index * LevelDatabaseSO.CarsPerMountain % LevelDatabaseSO.CarsOnTheRoad + 1);
            mountain.InitializeRollScreenEnvironmentFromCurrentLevel();
            foreach (var isPickup in (bool[])[true, false])
            {
                // A point beyond 20 leaves room to stand 6 before it and still be on the road.
                // First throws if there is none.
                var point = stage.Get<RoadQuestHelper>().MountainEventPoints.First(point => point.GetTriggerPoint(kind, isPickup) > 20);
                stage.Get<IHillDistanceParameters>().Current.Value = point.GetTriggerPoint(kind, isPickup) - 6;
                point.Show(kind, isPickup);
                await stage.Step($"{kind}, {(isPickup ? "pick-up" : "drop")}", 2);
                point.After(kind, isPickup);
                await stage.Step("after", 0.5);
                point.Hide(kind, isPickup);
            }
        }
    }

    static async Task Show(Stage stage, ScreenType popup)
    {
        var cargo = stage.Get<RoadQuestHelper>();
        var quest = Cargo(RoadQuestType.Logs, RoadQuestTradeoffType.Stamina);
        cargo.Offer(quest, isVip: false, [.. Pay]);
        if (popup is ScreenType.RoadQuestContinuePopup_B or ScreenType.RoadQuestAreYouSurePopup_B) cargo.Accept(quest);
        // Lies between the pick-up at 100 and the drop at 400, so 109 of 300 are behind the player
        // and 191 ahead. It is set before the popup opens, so that the progress is there to be
        // read.
        stage.Get<IHillDistanceParameters>().Current.Value = 209;
        await Open(stage, popup);
    }

    /// <summary>
    /// Cards are unlocked one at a time until the one that raises cargo rewards is among them, so
    /// that the popups can show its bonus. If it is unlocked already, the loop does nothing.
    /// </summary>
    static async Task Open(Stage stage, ScreenType popup)
    {
        while (!EventManager.IsCardUnlocked(CardUpgradeType.MoreQuestRewards)) EventManager.UnlockCards!(1);
        EventManager.ChangeScreen!(popup);
        await stage.Step("as it opens", 2);
        await stage.ReadInEveryLanguage();
    }

    /// <summary>In place of what is there.</summary>
    public static void PutOnRoof(Stage stage, RoadQuestType type, RoadQuestTradeoffType cost)
    {
        var (cargo, quest) = (stage.Get<RoadQuestHelper>(), Cargo(type, cost));
        // Stages load one cargo after another, so the last one has to go before the next is
        // offered.
        cargo.Clear();
        cargo.Offer(quest, isVip: false, [.. Pay]);
        cargo.Accept(quest);
    }

    /// <summary>
    /// The amount follows the rule of the sheets: 5 for Power, which isn't a share, and 0.3 for the
    /// others, which stays below 1.
    /// </summary>
    static RoadQuestObject Cargo(RoadQuestType type, RoadQuestTradeoffType cost) => new()
    {
        StartDistance = 100,
        EndDistance = 400,
        EventType = type,
        Rewards = Pay,
        QuestData = new RoadQuestDataB { eventType = type, tradeoffType = cost, tradeoffAmount = cost == RoadQuestTradeoffType.Power ? 5 : 0.3 },
    };
}
