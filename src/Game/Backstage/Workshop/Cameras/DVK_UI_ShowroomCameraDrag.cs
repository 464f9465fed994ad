/*
 * Finds the scene's showroom camera once, when created, and passes it each drag; if none was
 * found, drags do nothing.
 */
namespace Hairpin.Game;

/// <summary>An area whose drags turn the showroom.</summary>
public sealed class DVK_UI_ShowroomCameraDrag : DVK_Core, IDragHandler
{
    DVK_ShowroomCamera? showroomCamera;

    public void OnBeginDrag(PointerEvent finger) { }

    public void OnDrag(PointerEvent finger) => showroomCamera?.OnDrag(finger);

    public void OnEndDrag(PointerEvent finger) { }

    protected override void Created() => showroomCamera = Scene.Find<DVK_ShowroomCamera>();
}
