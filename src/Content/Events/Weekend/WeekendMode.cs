namespace Hairpin.Content;

/// <summary>The mountain of a weekend event as a mode of the game, and the rules that watch over it.</summary>
static class WeekendMode
{
    [Mode(GameMode.WeekendEvent, Home.Weekend)]
    static Component Mode() => new WeekendEventBuilder();

    [Bindings]
    static void Bind(Container container)
    {
        container.Bind(new WeekendChallengeObserver());
        container.Bind(new WeekendPayer());
        container.BindAll<WeekendGate>();
    }

    [Resident(Home.Core)]
    static SceneObject Rules() => new SceneObject("Weekend")
        .With(Container.Current.Resolve<WeekendChallengeObserver>(), Container.Current.Resolve<WeekendPayer>());

    [Resident(Home.Weekend)]
    static SceneObject WayHome()
    {
        var events = Container.Current.Resolve<EventController>();
        return new SceneObject("Way home").With(new Interruption
        {
            Turn = InterruptionTurn.WayHome,
            IsDue = () => events.IsOverUnderTheCar,
            Open = () => EventManager.ExitWeekendEvent?.Invoke(),
        });
    }

    [DevPage("Events")]
    static IEnumerable<DevRow> Page()
    {
        var observer = Container.Current.Resolve<WeekendChallengeObserver>();
        return
        [
            new("Weekend's challenges", null,
                new DevAction("do them all", observer.CompleteAllWeekendChallengesDebug),
                new DevAction("on Hard", observer.SetHardDifficultyDebug)),
        ];
    }

    [Rewards]
    static IEnumerable<RewardKind> Passes() =>
    [
        Pass(RewardType.EventPassJapan, EventTypes.TokyoStreets), Pass(RewardType.EventPassGermany, EventTypes.GermanAutobahn),
        Pass(RewardType.EventPassDubai, EventTypes.DubaiDeserts), Pass(RewardType.EventPassAmerica, EventTypes.AmericanCountryside),
    ];

    /// <summary>It is sold, and only while its weekend is on.</summary>
    static RewardKind Pass(RewardType reward, EventTypes type) =>
        new(reward, Sprite.Named("event"), () => new EventPassReward(type)) { IsTimeless = false };
}
