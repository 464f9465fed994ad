namespace Hairpin.Content;

/// <summary>The sorting orders of the canvases, from the back to the front.</summary>
public static class Sorting
{
    public const int Hud = 0;
    public const int Screen = 10;
    public const int Popup = 20;
    public const int OverPopup = 30;
    public const int Toast = 50;
    public const int Loading = 100;

    /// <summary>The hand that keys move lies over whatever has a button.</summary>
    public const int ChoosingHand = 110;
}
