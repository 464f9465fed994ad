using static Hairpin.Content.Kit;
using static Hairpin.Content.Lessons;
using static Hairpin.Game.TutorialActionType;

namespace Hairpin.Content;

/// <summary>The way from the road into a race: its button in the foot, its lessons, and the warning of a strong rival.</summary>
static class RaceEntry
{
    /// <summary>Where the guide speaks, also on a wide page.</summary>
    const float BelowTheMap = 200;

    [Lesson]
    static TutorialDataSO FirstRace() => Lesson(TutorialType.RaceVariantB, ("Race1", HighlightWithGuide)) with { PassedByCar = 4 };

    [Lesson]
    static TutorialDataSO InsideTheRace() =>
        Lesson(TutorialType.RaceInsideInfo, ("RaceInside1", None)) with { Screen = ScreenType.RaceScreen, AnaYPos = BelowTheMap };

    /// <summary>The first races and the duels open by themselves; of the duels the player is told.</summary>
    [Lesson(FromCar = 1)]
    static TutorialDataSO Races() => Lesson(TutorialType.RaceButton);

    [Lesson(FromCar = 21)]
    static TutorialDataSO Duels() => Lesson(TutorialType.RivalRaceButton, ("Rivals1", None));

    /// <summary>Until the first race there is a padlock in its place, and so there is where a car has none left.</summary>
    [Docked(Dock.Race)]
    static SceneObject Button()
    {
        var race = Container.Current.Resolve<DueRace>();
        var padlock = FootTab(Box.Fill.WithoutTop(12), "lock", "")
            .LockedUntil(() => false, () => TellWayTo(race));
        var (button, difficulty, needed) = RaceButton(Box.Fill, "", "", Theme.Purple);
        var group = new CanvasGroup();
        var start = new StartRaceButton
        {
            Button = button,
            CanvasGroup = group,
            RaceText = button.Label,
            DifficultyLabel = difficulty,
            NeededPowerText = needed,
        };
        difficulty.Capitals = true;
        button.Asking(Urge.EasyRace, () => group.Alpha > 0 && start.IsRaceEasy());
        button.SceneObject.Add(new Restyle(() =>
        {
            button.Paint = start.IsRaceEasy() ? Theme.Yellow : Theme.Purple;
            padlock.SceneObject.Active = group.Alpha == 0;

            // In a window of 4:3 there is only room for the word.
            needed.SceneObject.Active = start.IsRaceHard && (!Canvas.IsWide || Canvas.Size.X >= Canvas.WidePage.X);
        }));
        button.TaughtBy(new RaceVariantBTutorial { TutorialType = TutorialType.RaceVariantB, RaceButton = start });
        return Group("Race", Box.Fill, padlock, button.SceneObject.With(group, start)).With(
            new RaceButtonTutorial { TutorialType = TutorialType.RaceButton },
            new RivalRaceButtonTutorial { TutorialType = TutorialType.RivalRaceButton });
    }

    /// <summary>The first race opens once it is easy, and some way up the road.</summary>
    static string TellWayTo(DueRace race)
    {
        if (!race.IsOpen) return "Race/OpensWithNextCar";
        var needed = (race.Difficulty ?? 0) + RaceDifficultyClassifier.DefaultBand;
        return race.PlayerPower >= needed ? "Race/OpensSoon" : Localization.Format("Race/OpensWithPower", Units.Write(needed, "Generic/HorsepowerAbr"));
    }

    /// <summary>It has no look of its own: it only lets chests fly.</summary>
    [Docked(Dock.DriverChests)]
    static SceneObject WonChests()
    {
        var flies = new CurrencyFlyActionHandler { CurrencyType = RewardType.DriverChestCommon, ScreenType = ScreenType.Idle };
        return Group("WonChests", Box.Fill).With(flies, new DriverChestRewardDisplay { FlyActionHandler = flies });
    }

    [Screen(ScreenType.NeedHigherRatingScreen, IsPopup = true)]
    static SceneObject TooHard()
    {
        var popup = Popup(960, 1180, "Race/TooHard", Theme.PopupPurple).TitledIn(Theme.Red);
        var (compare, own, rival) = Compare(Box.Fill.TopPart(490), "Race/YourCar", "Race/Needed");
        var (bought, toBuy) = (Word(""), Word(""));
        var bar = Bar(Box.Fill.Strip(500, 56), Theme.Power);
        var line = Group("Bought", Box.Fill, Word("Race/BoughtPower"), bought, Word("/"), toBuy, Word("Generic/HorsepowerAbr"))
            .With(new HorizontalLayout { Spacing = 4, Alignment = 0.5f });
        var (upgrade, anyway) = popup.Answers("Race/Upgrade", "Race/RaceAnyway", "up2");
        anyway.LeadsBack = false;
        popup.Room.Holding(compare, bar.SceneObject.Holding(line), RaceScreens.Advice(Box.Fill.Strip(572, 126), upgrade));
        return Screen("NeedHigherRating", Sorting.Popup, popup).With(
            new ScreenOpenSound(SoundType.PopupOpen),
            new RaceCarPictures { Own = own.Car, Rival = rival.Car },
            new NeedHigherRatingScreenController
            {
                PlayerRatingLabel = own.Label,
                NeededRatingLabel = rival.Label,
                PlayerPowerText = bought,
                OpponentPowerText = toBuy,
                Bought = bar.Fill,
                UpgradeButton = upgrade,
                RaceAnywayButton = anyway,
                CloseButton = popup.Close,
                BackgroundCloseButton = popup.Outside,
            });

        static Text Word(string words)
        {
            var word = Label(Box.Fill.LeftPart(0), words, Theme.Price);
            word.SceneObject.Add(new TextFitter { Text = word });
            return word;
        }
    }
}
