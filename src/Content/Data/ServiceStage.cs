namespace Hairpin.Content;

/// <summary>Three places ask for the same service. Each gets that of its own object, else of its scene, else of the whole game.</summary>
static class ServiceStage
{
    [Stage("ServiceLocators")]
    static async Task Open(Stage stage)
    {
        var flags = new AutoInjecter { containers = [new Flags()] };
        stage.Show(new("Services of the game") { Components = { new ServiceLocatorGlobalBootstrapper(), flags } });
        stage.Show(Kit.Layer("Background", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), Kit.ScreenTitle("WHOSE FLAG?")));
        Scene.Persistent.Add(Asker("ANOTHER SCENE", 420, out var elsewhere));
        stage.Show(Asker("THIS SCENE", 800, out var here));
        var ownObject = stage.Show(Asker("ONE OBJECT", 1180, out var inside));
        await stage.Step("only the game has a flag");
        stage.Check((elsewhere.Owner, here.Owner, inside.Owner) == ("GAME", "GAME", "GAME"), "all three show the flag of the game");

        var scene = new ServiceLocatorSceneBootstrapper();
        stage.Show(new SceneObject("Services of the scene").With(scene));
        scene.Container.Set(new Flag("SCENE", Theme.Green));
        await stage.Step("the scene gets its own");
        stage.Check((elsewhere.Owner, here.Owner, inside.Owner) == ("GAME", "SCENE", "SCENE"), "the scene's flag flies in the scene alone");

        ownObject.Add(new ServiceLocator()).Set(new Flag("OBJECT", Theme.Yellow));
        await stage.Step("and one object too");
        stage.Check((elsewhere.Owner, here.Owner, inside.Owner) == ("GAME", "SCENE", "OBJECT"), "the object's flag flies on the object alone");
    }

    static SceneObject Asker(string place, float y, out FlagPole pole)
    {
        var words = Kit.Label(Box.Fill.Strip(150, 80), "", Theme.Button);
        var cloth = Kit.Solid(Box.Fill.Strip(y, 300, width: 900), Theme.Grey, Theme.CardCorner, Theme.Lip,
            Kit.Label(Box.Fill.Strip(50, 80), place, Theme.Title), words);
        pole = cloth.SceneObject.Add(new FlagPole { Cloth = cloth, Words = words });
        return Kit.Layer(place, Sorting.Popup, cloth);
    }

    /// <summary>The service that they ask for.</summary>
    sealed record Flag(string Owner, Paint Paint);

    sealed class Flags : ServiceContainer
    {
        [Container] public Flag Game = new("GAME", Theme.Purple);
    }

    sealed class FlagPole : Component
    {
        public required Solid Cloth { get; init; }
        public required Text Words { get; init; }
        public string Owner { get; private set; } = "";

        protected override void Frame()
        {
            (Owner, Cloth.Colors) = ServiceLocator.For(this).Get<Flag>();
            Words.Value = $"flag of the {Owner}";
        }
    }
}
