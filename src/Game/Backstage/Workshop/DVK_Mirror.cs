namespace Hairpin.Game;

/// <summary>Makes the camera that it is on a rear-view mirror. It shows something only while its car can be driven.</summary>
public sealed class DVK_Mirror : DVK_Core
{
    Camera? cam;

    protected override void Created()
    {
        cam = Get<Camera>();
        cam?.IsMirrored = true;
        if (cam is null) IsEnabled = false;
    }

    protected override void Enabled() => RaiseAtEndOfFrame().Forget();

    protected override void Frame() => cam!.IsEnabled = CarController.canControl;

    async Task RaiseAtEndOfFrame()
    {
        await Wait.EndOfFrame(WhileEnabled);
        cam?.Priority = 1;
    }
}
