/*
 * Passes a click on to the scene's DVK_Camera, then shows the state of that camera in the check
 * mark, as it also does once at the start. Without a camera the mark stays as it was.
 */
namespace Hairpin.Game;

/// <summary>Mirrors the view of the driving camera.</summary>
public sealed class DVK_FlipCameraButton : Component
{
    public required Button button { get; init; }

    /// <summary>Shown while the view is mirrored.</summary>
    public SceneObject? checkMark { get; init; }

    public void OnFlipButtonClicked()
    {
        if (Scene.Find<DVK_Camera>() is not { } camera) return;
        camera.ToggleFlipCamera();
        RefreshCheckMark();
    }

    public void RefreshCheckMark()
    {
        if (Scene.Find<DVK_Camera>() is { } camera) checkMark?.Active = camera.IsCameraFlipped;
    }

    protected override void Listen(Wires wires) => wires.On(ref button.Clicked, OnFlipButtonClicked);

    protected override void Started() => RefreshCheckMark();
}
