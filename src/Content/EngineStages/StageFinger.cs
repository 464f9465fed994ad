namespace Hairpin.Content;

/// <summary>A finger that a stage moves by itself. A player who moves the mouse meanwhile takes it over.</summary>
static class StageFinger
{
    public static async Task Drag(params Vector2[] way)
    {
        Pointer.Move(way[0]);
        Pointer.Press();
        await Wait.Frame();
        for (var i = 1; i < way.Length; i++) await Tween.To(() => Pointer.Position, Pointer.Move, way[i], seconds: 0.5f).SetUnscaled();
        Pointer.Release();
        await Wait.Seconds(0.1f);
    }

    public static Task Tap(Vector2 point) => Drag(point);

    /// <summary>Taps the button whose object has this name.</summary>
    public static Task Tap(string button) => Tap(InterfaceProbe.RequireButton(button));
}
