namespace Hairpin.Content;

/// <summary>Adds the car's power stat and its cameras to the console's page of the drive.</summary>
static class DriveRows
{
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
    static IEnumerable<DevRow> Cameras()
    {
        if (DVK_SceneManager.Instance.ActivePlayerCamera is not { } camera) yield break;
        yield return new("Camera (key C)", () => camera.Mode,
            new("next", camera.ChangeCamera),
            new("flip", camera.ToggleFlipCamera),
            new("by itself", () => camera.UseAutoChangeCamera = !camera.UseAutoChangeCamera),
            new("back", camera.ResetCamera));
    }
}
