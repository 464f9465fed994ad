namespace Hairpin.Content;

/// <summary>From the first talk with a customer to the delivery of his cars.</summary>
static class CustomerStages
{
    [Stage("Customers")]
    static async Task Customers(Stage stage)
    {
        stage.Show(GarageRoom.Build());
        stage.Show(new SceneObject("Eye") { Position = new(-3.8f, 3.9f, 8.9f), Angles = new(20, 157, 0) })
            .Add(new Camera { Atmosphere = GarageRoom.Air, FarClip = 60 });
        var truck = new CarVisual(CarType.PS_011);
        stage.Show(truck.Root.With(new TruckAnimation())).Transform.LocalEulerAngles = new(0, -90, 0);
        truck.Loader.LevelData = stage.Get<ILevelDatabaseProvider>().GetLevelDataByID(10);
        truck.Loader.ApplyDefaultCustomizations();

        var journey = Open(stage, CustomerScreens.StartJourney());
        await stage.Step("before the garage");
        Press("StartJourney");
        await stage.Step("the truck comes", 2);
        stage.Check(EventManager.TruckArrived, "it has arrived");
        journey.Destroy();

        var order = Open(stage, CustomerScreens.Order());
        await stage.Step("the guide explains", 2.5);
        Press("Skip");
        await stage.Step("the customer is here", 2);
        Press("StartTalk");
        await stage.Step("he orders", 4);
        Press("Skip");
        await stage.Step("his last word", 2);
        await stage.ReadInEveryLanguage(0.1);
        Press("EndTalk");
        stage.Check(stage.Get<GameLoopSettingsSO>().IsLaunchedBefore, "the guide won't explain it again");
        order.Destroy();

        foreach (var screen in new[] { CustomerScreens.Deliver(), CustomerScreens.CarComplete() })
        {
            var talk = Open(stage, screen);
            await stage.Step(talk.Name, 4);
            await stage.ReadInEveryLanguage(0.1);
            Press("EndTalk");
            talk.Destroy();
        }

        var (announcement, panel) = CustomerScreens.CompletePanel();
        stage.Show(announcement);
        panel.Show();
        await stage.Step("a car is complete");
        panel.Hide(shouldDestroy: true);
        await stage.Step("the announcement goes", 1.2);
        stage.Check(!announcement.Lives(), "it is gone");

        Open(stage, CustomerScreens.Projects());
        await stage.Step("what he has ordered", 1.5);
        await stage.ReadInEveryLanguage(0.1);
    }

    [Stage("OrderMap")]
    static async Task OrderMap(Stage stage)
    {
        stage.Set("CurrentLevelID", 12);
        stage.Show(OrderMapScene.Build());
        var screen = Open(stage, CustomerScreens.OrderMap());
        await stage.Step("a new customer", 1.5);
        var map = screen.Require<OrderMapScreenController>();
        await stage.Step("the plane flies home");
        stage.Check(await Wait.Until(() => map.AcceptButton.SceneObject.Active, 10), "the order can be accepted");
        EventManager.OrderMapOpenedForInspect = true;
        map.Initialize();
        await stage.Step("only to look", 1);
    }

    static SceneObject Open(Stage stage, SceneObject screen)
    {
        stage.Show(screen);
        foreach (var part in screen.Components.OfType<IInitializable>().ToList()) part.Initialize();
        return screen;
    }

    static void Press(string button) => Scene.FindAll<QVButton>().Find(each => each.Name == button)?.Clicked?.Invoke();
}
