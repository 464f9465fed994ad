/*
 * Sets the level, mountain and road that a screen reads, then shows the screen and goes through
 * the languages. The popups share Show for this, and the end of the road uses the same popup as
 * the end of a mountain. The map instead steps through the normal mountains and two weekend ones,
 * then returns to the last normal mountain for the languages. The parameters and statics are
 * shared state, so each is set before the screen that depends on it is built or shown.
 */
namespace Hairpin.Content;

/// <summary>The two popups and the map, alone and in every language.</summary>
static class EndStages
{
    [Stage("HillComplete")]
    static async Task HillComplete(Stage stage)
    {
        stage.Set("CurrentLevelID", 6);
        stage.Set("KeyMultiplierAmount", 31);
        // Settings are looked up for the same level 6 as above, outside any event, and must be in
        // place before the popup is built.
        stage.Get<ILevelSettingsProvider>().LevelSettings = stage.Get<LevelSettingsSO>().GetCurrentLevelSettings(6, EventTypes.None);
        await Show(stage, EndScreens.HillComplete());
    }

    [Stage("MountainComplete")]
    static async Task MountainComplete(Stage stage)
    {
        stage.Set("CurrentMountain", 2);
        await Show(stage, EndScreens.MountainComplete());
    }

    [Stage("RoadComplete")]
    static async Task RoadComplete(Stage stage)
    {
        stage.Set("CurrentMountain", 5);
        // This level, with mountain 5, is what sets this stage apart from MountainComplete.
        stage.Set("CurrentLevelID", LevelDatabaseSO.CarsOnTheRoad);
        await Show(stage, EndScreens.MountainComplete());
    }

    [Stage("ProgressMap")]
    static async Task Map(Stage stage)
    {
        var screen = stage.Show(ProgressMap.Screen()).Require<ProgressMapScreen>();
        // The list is made once, so the loop and ShowLast show the same copies, and the
        // catalogue's mountains keep their own unlock points.
        var mountains = stage.Get<AllMountainsSO>().NormalMountainDatas.Select(data => WithSigns(data.mountainSO)).ToList();
        foreach (var (number, mountain) in mountains.Index())
        {
            stage.Set("CurrentMountain", number);
            // The furthest point rises with the number: nothing on mountain 0, 2/5.5 or about 36
            // percent on mountain 2, about 91 percent on mountain 5.
            stage.Get<IHillDistanceParameters>().Max.Value = mountain.TotalLength * number / 5.5f;
            screen.Show(mountain);
            await stage.Step(mountain.Name, 3);
        }
        EventManager.Place.Road = Road.Weekend;
        foreach (var isAmerica in (bool[])[false, true])
        {
            // Must be set before the map is shown, together with the weekend road above.
            EventManager.WeekendEventAmerica = isAmerica;
            var catalogue = stage.Get<AllMountainsSO>();
            var type = isAmerica ? EventTypes.AmericanCountryside : EventTypes.TokyoStreets;
            screen.Show(catalogue.weekendMountainDatas[catalogue.ResolveWeekendMountainIndex(type)].mountainSO);
            await stage.Step(screen.MountainHeaderText.Value, 2);
        }
        // Both are static and would otherwise still say weekend when the last normal mountain is
        // shown.
        EventManager.Place.Road = Road.Main;
        EventManager.WeekendEventAmerica = false;
        // Showing the mountain again renews the map in the new language, so this is subscribed
        // before the languages are gone through.
        Localization.LanguageChanged += ShowLast;
        ShowLast();
        await stage.Step("the car drives up the last mountain", 3);
        await stage.ReadInEveryLanguage();

        void ShowLast() => screen.Show(mountains[^1]);
    }

    /// <summary>The mountain with made-up unlock points, to see their signs.</summary>
    static MountainSO WithSigns(MountainSO mountain) => new(mountain.Name, mountain.MountainSegments)
    {
        ProgressMapPointsData = new(
        [
            new() { UnlockType = UnlockType.Shop, UnlockPoint = mountain.TotalLength * 0.1f },
            new() { UnlockType = UnlockType.SevenDays, UnlockPoint = mountain.TotalLength * 0.6f },
            new() { UnlockType = UnlockType.DriverSlot, UnlockPoint = mountain.TotalLength * 0.87f },
        ]),
    };

    /// <summary>
    /// The popup must carry a UIScreen; it is put on the stage first, then opened, and has 3
    /// seconds to do so before the languages change.
    /// </summary>
    static async Task Show(Stage stage, SceneObject popup)
    {
        stage.Show(popup).Require<UIScreen>().Show();
        await stage.Step("as it opens", 3);
        await stage.ReadInEveryLanguage();
    }
}
