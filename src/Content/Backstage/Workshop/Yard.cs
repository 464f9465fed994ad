namespace Hairpin.Content;

/// <summary>What all scenes of the workshop share.</summary>
static class Yard
{
    /// <summary>Land under a sunny sky, with a camera that follows the player's car and a finger that drives it.</summary>
    public static SceneObject Build(string name, Vector2 size, params ReadOnlySpan<SceneObject> content)
    {
        var yard = new SceneObject(name).With(new FingerDriver());
        yard.Add(YardShapes.Ground(size));
        yard.Add(ChaseCamera());
        foreach (var thing in content) yard.Add(thing);
        // The controls are laid out for a tall page.
        foreach (var page in yard.GetAllInChildren<Canvas>(includeInactive: true)) page.StaysTall = true;
        return yard;
    }

    /// <summary>Opens one yard alone.</summary>
    public static SceneObject Show(Stage stage, Func<SceneObject> build) => stage.Show(InItsLight(build));

    /// <summary>A yard takes its colours from the light in which it is built. Cars are heard in it, and driving earns nothing.</summary>
    public static SceneObject InItsLight(Func<SceneObject> build)
    {
        EventManager.LoadParameterAssets?.Invoke();
        (EventManager.GameStarted, EventManager.IsStartupLoading) = (true, false);
        Scene.Find<CurrencyEarnPointController>()?.IsEnabled = false;
        Atmosphere.Current = Environments.SceneryOf(RollScreenEnvironmentType.Default, isNight: false).Lighting.Atmosphere;
        Physics.IgnoreLayerCollision(Layers.Vehicle, Layers.DetachablePart);
        return build();
    }

    /// <summary>A row of buttons at the foot of the window, under a line that says what there is to do.</summary>
    public static SceneObject Panel(string hint, params ReadOnlySpan<(string Words, Paint Paint, Action Press)> buttons)
    {
        var panel = Kit.AtBottom(Kit.Label(Box.Fill.Strip(1640, 60, width: 960), hint, Theme.Small));
        for (var i = 0; i < buttons.Length; i++)
        {
            var (words, paint, press) = buttons[i];
            var button = Kit.Button(Theme.BottomBar.Across((float)i / buttons.Length, (i + 1f) / buttons.Length).Inset(8, 0), words, paint);
            button.Clicked += press;
            panel.Holding(button);
        }
        return Kit.Layer("Panel", Sorting.Screen, panel);
    }

    /// <summary>A slider for each of the three colours of light.</summary>
    public static SceneObject Mixer(Box box, out Slider red, out Slider green, out Slider blue)
    {
        var mixer = Kit.Group("Mixer", box);
        (red, green, blue) = (Channel(0, Theme.Red), Channel(1, Theme.Green), Channel(2, Theme.Blue));
        return mixer;

        Slider Channel(int number, Paint light)
        {
            var row = Box.Fill.Line(number, 3, 8);
            var slider = Kit.Scrollbar(row.WithoutLeft(60), handleLength: 0.15f);
            mixer.Holding(Kit.Solid(row.LeftPart(46), light, Theme.CardCorner, lip: 0), slider);
            return slider;
        }
    }

    /// <summary>A rear-view mirror at the top of the window, for a car that still sleeps.</summary>
    public static SceneObject Mirror(SceneObject car)
    {
        var camera = new Camera { FieldOfView = 32, FarClip = 200 };
        var rear = car.GetAllInChildren<MeshRenderer>().Min(shown => shown.Mesh!.Bounds.Min.Z);
        car.Add(new SceneObject("Mirror") { Position = new(0, 1.6f, rear), Angles = new(12, 180, 0) }).With(camera, new DVK_Mirror());
        return Monitor(camera, 500, 190);
    }

    /// <summary>A small screen at the top of the window, for what another camera sees.</summary>
    public static SceneObject Monitor(Camera camera, float width, float height)
    {
        var glass = Kit.Group("Glass", Box.Fill.Inset(14)).Add(new CameraImage { Camera = camera });
        var frame = Kit.Solid(Box.Fill.Strip(32, height, width), Theme.Dark, Theme.RowCorner, lip: 4, glass);
        return Kit.Layer("Monitor", Sorting.Screen, Kit.AtTop(frame));
    }

    static SceneObject ChaseCamera()
    {
        var camera = new Camera { FarClip = 400 };
        var rig = new DVK_Camera
        {
            ActualCamera = camera,
            TPSPitch = 14,
            TPSStepBack = 1.5f,
            TPSMinimumFOV = 55,
            TPSMaximumFOV = 70,

            // A trailer isn't a wall, nor is a crate.
            OcclusionLayerMask = ~(Layers.VehicleMask | 1 << Layers.Prop),
        };
        return new("Chase camera") { Components = { rig, new ChaseView() }, Children = { new SceneObject("Camera").With(camera) } };
    }

    sealed class ChaseView : Component
    {
        protected override void Started() => SceneObject.Require<DVK_Camera>().ChangeCamera(DVK_Camera.CameraMode.TPS);
    }
}
