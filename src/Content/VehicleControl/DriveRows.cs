namespace Hairpin.Content;

/// <summary>Adds the car's power stat, its speedometer, its cameras and what it steers for to the console's page of the drive.</summary>
static class DriveRows
{
    const string Marker = "Marker";

    [DevPage("Drive")]
    static IEnumerable<DevRow> Power()
    {
        if (Scene.Find<DVK_GameInputProvider>() is not { } input) yield break;
        yield return new("Power stat", () => input.CurrentPower, new DevAction("as bought", () => Test(null)))
        {
            EnteredNumber = power => Test((float)power),
        };

        void Test(float? power)
        {
            input.TestCurrentPower = power is not null;
            input.CurrentPower = power ?? 0;
            input.OnPowerChanged();
        }
    }

    [DevPage("Drive")]
    static IEnumerable<DevRow> Speedometer()
    {
        yield return new("Speedometer goes by", () => DVK_SceneManager.Instance.ActivePlayerVehicle?.playerSpeedSource);
    }

    [DevPage("Drive")]
    static IEnumerable<DevRow> Cameras()
    {
        if (DVK_SceneManager.Instance.ActivePlayerCamera is not { } camera) yield break;
        yield return new("Camera (key C)", () => camera.Mode,
            new("next", camera.ChangeCamera),
            new("flip", camera.ToggleFlipCamera),
            new("by itself", () => camera.UseAutoChangeCamera = !camera.UseAutoChangeCamera),
            new("back", camera.ResetCamera));
    }

    [DevPage("Drive")]
    static IEnumerable<DevRow> GuideCube()
    {
        if (DVK_SteeringGuideContext.Instance.GuideTargetTransform is not { } cube) yield break;
        yield return new("The car steers for a cube", null, new DevAction("show or hide", () => ShowOrHide(cube.SceneObject)));
    }

    static void ShowOrHide(SceneObject cube)
    {
        if (cube.Find(Marker) is { } shown)
        {
            shown.Destroy();
            return;
        }
        var marker = cube.Add(new SceneObject(Marker).With(new MeshRenderer { Mesh = StageShapes.Ball(0.5f, Color.Hex(0x00ffff)) }));
        var arrow = new MeshRenderer { Mesh = StageShapes.Box(new(0.12f, 0.12f, 1.5f), Color.Hex(0x00ffff)) };
        marker.Add(new SceneObject("Ahead") { Position = new(0, 0, 0.75f) }.With(arrow));
    }
}
