/*
 * Offers the yards in a menu, registers them as scenes, and visits them all in a stage. One table
 * feeds all three, and its names tie them together: a name is the scene's, the card's caption and
 * what the tour taps. A card loads its scene, and the menu gives way to the back button once that
 * scene is active. The back button only brings the menu up again.
 */
namespace Hairpin.Content;

/// <summary>What cars can do that the mountain road never asks of them: a menu that leads to a yard for each.</summary>
static class Workshop
{
    /// <summary>
    /// A yard added here gets its scene, its card and its visit without further code, but its name
    /// must differ from the others.
    /// </summary>
    static readonly (string Name, string Icon, Func<SceneObject> Build)[] Yards =
    [
        (Showroom.Name, "garage", Showroom.Build),
        (Playground.Name, "play", Playground.Build),
        (DashboardYard.Name, "settings", DashboardYard.Build),
        (GuideYard.Name, "steering", GuideYard.Build),
        (CrashYard.Name, "forge", CrashYard.Build),
        (TrailerYard.Name, "logs", TrailerYard.Build),
        (RaceCourse.Name, "race", RaceCourse.Build),
        (LongRoad.Name, "road", LongRoad.Build),
        (RoadTests.Name, "mountain", RoadTests.Build),
    ];

    /// <summary>Where every yard leaves room for the way back.</summary>
    public static readonly Box CornerButton = Theme.Page.Strip(32, 110).LeftPart(110);

    /// <summary>
    /// Each car type gives two templates, one to drive and one for display, told apart by the
    /// ending "_Dummy". Both lists follow the order of CarModel.Types.
    /// </summary>
    [Bindings]
    static void Bind(Container container) => container.Bind(new DVK_DemoVehicles(
        [.. CarModel.Types.Select(type => new Template($"{type}", () => YardCar.Build(type)))],
        [.. CarModel.Types.Select(type => new Template($"{type}_Dummy", () => CarTemplates.Display(type)))]));

    [Assets]
    static IEnumerable<ObjectReference> Scenes() =>
        Yards.Select(yard => ObjectReference.Template(DemoScenes.Container, yard.Name, () => Yard.InItsLight(yard.Build), ReadFiles));

    /// <summary>
    /// Goes with each yard's scene and reads the files of all types, as the Showroom lets the
    /// player choose among all of them.
    /// </summary>
    static void ReadFiles()
    {
        foreach (var type in CarModel.Types) CarModel.Of(type).ReadFiles();
    }

    static SceneObject Menu()
    {
        var bar = Kit.Scrollbar(Box.Fill.Strip(286, 36, width: 800), handleLength: 0.2f);
        var levels = Kit.Group("Levels", Box.Fill, Kit.MenuBackground(Theme.PopupBlue), Kit.ScreenTitle("WORKSHOP"));
        var back = Kit.IconButton(CornerButton, "back", Theme.Blue);
        var menu = new DVK_AIO { levels = levels, back = back.SceneObject, slider = bar };
        back.Clicked += () => menu.ToggleMenu(levels);
        for (var i = 0; i < Yards.Length; i++)
        {
            var (name, icon, _) = Yards[i];
            // Two cards to a row: number 5 goes to row 2, column 1, at 330 + 2 * 284 = 898. Ten
            // cards fit, but an eleventh would start at 1750 and run into the Quit button at 1780.
            var card = Kit.ChoiceCard(Box.Fill.Strip(330 + i / 2 * 284, 258, width: 960).Column(i % 2, 2, 20), icon, name);
            card.Clicked += () => Open(name).Forget();
            levels.Holding(card);
        }
        var quit = Kit.QuietButton(Box.Fill.Strip(1780, 88, width: 400), "Quit");
        quit.Clicked += menu.Quit;
        levels.Holding(quit);
        back.SceneObject.Active = false;
        return Kit.Layer("Demo menu", Sorting.OverPopup, levels, back, bar).With(menu);

        async Task Open(string name)
        {
            menu.LoadLevel(name);
            // The menu stays up until the scene is there, and also if it has not come after 20
            // seconds. The wait is tied to the menu's lifetime, so it ends with the menu.
            if (await Wait.Until(() => Scene.Active.Name == name, limitSeconds: 20, menu.Lifetime)) menu.ToggleMenu(back.SceneObject);
        }
    }

    [Stage("Workshop")]
    static async Task Open(Stage stage)
    {
        stage.Show(Menu());
        await stage.Look();
    }

    /// <summary>Into each yard and back, by itself.</summary>
    [Stage("WorkshopTour")]
    static async Task Visit(Stage stage)
    {
        var menu = stage.Show(Menu()).Require<DVK_AIO>();
        await stage.Step("the menu", 1.5);
        foreach (var (name, _, _) in Yards)
        {
            await StageFinger.Tap(name);
            await stage.Step(name, 0);
            stage.Check(await Wait.Until(() => Scene.Active.Name == name, limitSeconds: 20), "it opens");
            await Wait.Seconds(2.5);
            stage.Check(DVK_SceneManager.Instance.ActivePlayerVehicle is not null, "there is a car to drive");
            await StageFinger.Tap(menu.back.Require<RectTransform>().CanvasPosition);
            await Wait.Seconds(0.5);
            stage.Check(menu.levels.Active, "the menu is back");
        }
        // The first menu is still alive here, so this shows that a second one does not stay beside
        // it.
        stage.Show(Menu());
        await stage.Step("a second menu goes at once");
        stage.Check(Scene.FindAll<DVK_AIO>().Count == 1, "there is one menu");
    }
}
