namespace Hairpin.Game;

/// <summary>An area whose drags swing the driving camera round the car.</summary>
public sealed class DVK_UI_Drag : DVK_Core, IDragHandler
{
    public void OnBeginDrag(PointerEvent finger) { }

    public void OnDrag(PointerEvent finger) => DVKSceneManager.ActivePlayerCamera?.OnDrag(finger);

    public void OnEndDrag(PointerEvent finger) { }
}
