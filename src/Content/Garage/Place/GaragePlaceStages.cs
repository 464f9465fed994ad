/*
 * Plays through the garages as staged scenes with steps and checks. Each stage builds its screen
 * and garage and hands them to Open, which sets the progress, spawns the car and opens the garage.
 * From there it acts as a player would, through Press, Look and the events of EventManager, with a
 * Step after the changes and a Check on the outcome. The stages share the static state of
 * EventManager, so flags and handlers have to be set before the event that reads them.
 */
namespace Hairpin.Content;

/// <summary>The garages without a road.</summary>
static class GaragePlaceStages
{
    /// <summary>Its cars, a cover, and the view from the side of each part.</summary>
    [Stage("Garage")]
    static async Task Garage(Stage stage)
    {
        EventManager.CompleteSpesificTutorial?.Invoke(TutorialType.InventoryInside);
        Open(stage, GarageScreens.Garage(), GarageScene.Garage(), car: 2);
        foreach (var id in new[] { 1, 2, 3, 4 })
        {
            Look(stage, id);
            await stage.Step($"car {id}", 2);
        }

        var cars = stage.Get<ICarModificationProvider>();
        var level = stage.Get<ILevelDatabaseProvider>().GetLevelDataByID(2)!;
        cars.CompleteTunings(level);
        // The car is chosen again after its tunings are completed, so that the next step has it
        // with its new parts.
        Look(stage, 2);
        await stage.Step("with all its parts");
        Press("Style");
        await stage.Step("and what else it could wear", 1.5);
        foreach (var type in new[] { CustomizationType.FrontBumper, CustomizationType.Hood, CustomizationType.Rim, CustomizationType.Exhaust })
        {
            await stage.Step($"from the side of the {type}", 1.5);
            EventManager.OnGarageTabButtonClicked?.Invoke(type);
        }
        await stage.ReadInEveryLanguage();
    }

    /// <summary>The car that was driven, the one before it, and a cover over the third.</summary>
    [Stage("EventGarage")]
    static async Task EventGarage(Stage stage)
    {
        OtherRoadStages.Begin(EventTypes.TokyoStreets);
        stage.Set("ReachedMaxEventLevelID", 2);
        var garage = GarageScene.EventGarage();
        var controller = garage.Require<EventGarageController>();
        Open(stage, GarageScreens.Garage(), garage, car: 2);
        controller.GarageCamera.MainCamera.IsEnabled = true;
        foreach (var (land, trees) in controller.Environments)
        {
            // One environment is active at a time, or several would stand in the same picture.
            foreach (var other in controller.Environments.Values) other.Active = other == trees;
            // Lands are spread over the three cars: values 0, 1, 2, 3 give cars 1, 2, 3, 1. The
            // points count from 0, hence id - 1 below.
            var id = (int)land % 3 + 1;
            Look(stage, id);
            controller.GarageCamera.Initialize(controller.CarPoints[id - 1], animateStartPos: true);
            await stage.Step($"{land}", 2);
        }

        // Counted before the garage is closed and opened again, with inactive cars included, so a
        // hidden double is found as well.
        var cars = Scene.FindAll<DVK_CarControllerV4>(includeInactive: true).Count;
        EventManager.OnGarageClosed?.Invoke();
        // The car already standing at the second point is handed over as the player's, between
        // closing and opening, as if it had just been driven.
        EventManager.SetGaragePlayerCar?.Invoke(controller.CarPoints[1].SceneObject.Children[0]);
        EventManager.OnGarageOpened?.Invoke();
        controller.GarageCamera.MainCamera.IsEnabled = true;
        await stage.Step("the second visit", 1);
        stage.Check(Scene.FindAll<DVK_CarControllerV4>(includeInactive: true).Count == cars, "no car stands there twice");
    }

    /// <summary>The customers' car is locked at first; the player unlocks it.</summary>
    [Stage("CustomerGarage")]
    static async Task CustomerGarage(Stage stage)
    {
        // Set before Open, because Open raises OnGarageOpened and the flag has to stand by then.
        // Pressing Unlock is expected to clear it, which the check below confirms.
        EventManager.GarageScreenOpenedForUnlock = true;
        Open(stage, OtherGarageScreens.Customer(), GarageScene.Garage(), car: 3);
        await stage.Step("a car to unlock", 2);
        await stage.ReadInEveryLanguage();
        Press("Unlock");
        await stage.Step("it is unlocked", 1);
        stage.Check(!EventManager.GarageScreenOpenedForUnlock && EventManager.IsGarageOpened, "it can be driven");
        await stage.Step("the player drives off in it", 1);
        stage.Check(!EventManager.IsGarageOpened, "the garage is left behind");
        EventManager.OnGarageOpened?.Invoke();
    }

    [Stage("GarageList")]
    static async Task GarageList(Stage stage)
    {
        Open(stage, OtherGarageScreens.Plain(), GarageScene.Garage(), car: 2);
        var (list, button) = OtherGarageScreens.GarageList(Box.Fill.Strip(240, 660).LeftPart(420).Move(40, 0));
        stage.Show(Kit.Layer("List", Sorting.Screen, list));
        // The buttons get their numbers before the list is made active and opened.
        button.GarageChangeButtonsController.Initialize(1, 2, 3);
        button.SetActivity(true);
        await stage.Step("closed");
        button.OnGaragesButtonClicked();
        await stage.Step("open");
        await stage.ReadInEveryLanguage();

        stage.Show(OtherGarageScreens.Welcome());
        await stage.Step("the welcome to the first garage");
        await stage.ReadInEveryLanguage();
        Press("Claim");
        // The claim must leave its mark in the settings, which is what keeps the welcome from
        // coming twice.
        stage.Check(stage.Get<GameLoopSettingsSO>().ArcadeGarageOpenedBefore, "it comes once");
    }

    /// <summary>The ways to other garages that have to be unlocked, and the one out that only closes the door.</summary>
    [Stage("GarageDoors")]
    static async Task Doors(Stage stage)
    {
        var place = Box.Fill.Strip(420, 110, width: 900);
        // Press finds buttons by the name given here, so these names and the calls below must
        // change together.
        var next = Kit.Button(place.Column(0, 3, 12), "Garage/Unlock", Theme.Yellow, "garage").Named("NextGarage");
        var customers = Kit.Button(place.Column(1, 3, 12), "Garage/Customers", Theme.Purple).Named("CustomerGarage");
        var leave = Kit.Button(place.Column(2, 3, 12), "Garage/Drive", Theme.Green).Named("Out");
        // With OpenGarage false this button closes the door, whereas the other two lead into a
        // garage.
        leave.SceneObject.Add(new GarageOpenButton { Button = leave, OpenGarage = false });
        Open(stage, GarageScreens.Build(next, customers), GarageScene.Garage(), car: 3);
        stage.Show(Kit.Layer("Doors", Sorting.Screen, next, customers, leave));

        // In play the road takes the driven car back when the garage closes. This stage has none, and hides the car.
        var driven = Scene.Find<DVK_CarControllerV4>()!.SceneObject;
        EventManager.OnGarageClosed += () => driven.Active = false;
        await stage.Step("three doors", 1);

        var levels = stage.Get<ILevelDatabaseProvider>();
        Press("NextGarage");
        await stage.Step("the next garage, with its first car", 1);
        // Open had set the highest level reached to 3; the button has to raise it to the first car
        // after one full garage.
        stage.Check(levels.GetReachedMaxLevelID() == LevelDatabaseSO.CarsPerGarage + 1, "its first car is unlocked");
        await stage.Step("the player drives off", 1.5);
        stage.Check(!EventManager.IsGarageOpened, "the garage is left behind");

        // The player has just driven off, so the place is set back to inside before the garage
        // opens again, in the same order as in Open.
        EventManager.Place.Garage = GarageVisit.Inside;
        EventManager.OnGarageOpened?.Invoke();
        Press("CustomerGarage");
        await stage.Step("the customers' garage", 1);
        stage.Check(EventManager.CustomerGarageOpenedForUnlock && EventManager.IsGarageOpened, "it is open");
        Press("Out");
        await stage.Step("the door closes", 0.5);
        stage.Check(!EventManager.IsGarageOpened, "the player is out");
        EventManager.OnGarageOpened?.Invoke();
    }

    /// <summary>
    /// Puts the player inside a garage with the given car. The screen must hold a
    /// GarageScreenController, and the car must be a level that the database knows.
    /// </summary>
    public static void Open(Stage stage, SceneObject screen, SceneObject garage, int car)
    {
        stage.Set("ReachedMaxLevelID", 3);
        stage.Set("CurrentLevelID", car);
        // Saving before loading lets those who listen to the load read the progress set above and
        // not older values.
        SaveSystem.SaveCommonParameterAssets();
        EventManager.LoadParameterAssets?.Invoke();
        // Set once more, so that the chosen car holds whatever the load has put there.
        stage.Set("CurrentLevelID", car);
        stage.Show(garage);
        stage.Show(screen);
        // Assigned, not added, so it replaces the handler of an earlier stage. Other screen types
        // are ignored. It has to be in place before the last line calls it.
        EventManager.ChangeScreen = type =>
        {
            if (type == ScreenType.Garage) screen.Require<GarageScreenController>().Initialize();
        };

        var level = stage.Get<ILevelDatabaseProvider>().GetCurrentLevelData()!;
        var template = PlayerCarVehiclePrefabLoader.LoadVehiclePrefabForCarType(level.CarType);
        var driven = DVK.SpawnDVK(template, default, Quaternion.Identity, false, false, false, stage.Get<ICarModificationProvider>());
        EventManager.Place.Garage = GarageVisit.Inside;
        // The car is handed over before the garage opens, and the screen is initialised last, when
        // both are there.
        EventManager.SetGaragePlayerCar?.Invoke(driven.SceneObject);
        EventManager.OnGarageOpened?.Invoke();
        EventManager.ChangeScreen(ScreenType.Garage);
    }

    /// <summary>
    /// Takes the first button of that name. If there is none, or it has no click handler, this
    /// throws, so a renamed button stops the stage instead of being passed over.
    /// </summary>
    static void Press(string button) => Scene.FindAll<QVButton>().Find(each => each.Name == button)!.Clicked!();

    /// <summary>
    /// Asks for the change by event, as the null check allows for no listener; the id must be in
    /// the database.
    /// </summary>
    static void Look(Stage stage, int id) =>
        EventManager.ChangeCarTo?.Invoke(stage.Get<ILevelDatabaseProvider>().GetLevelDataByID(id)!);
}
