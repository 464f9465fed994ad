namespace Hairpin.Game;

/// <summary>Shows and hides canvases that are only looked at.</summary>
public static class CarSpecUIController
{
    public static void ActivateCanvas(CanvasGroup canvas) => Show(canvas, 1);

    public static void DeactivateCanvas(CanvasGroup canvas) => Show(canvas, 0);

    static void Show(CanvasGroup canvas, float alpha) => (canvas.Alpha, canvas.Interactable, canvas.BlocksRaycasts) = (alpha, false, false);
}
