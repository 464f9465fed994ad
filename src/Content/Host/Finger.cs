namespace Hairpin.Content;

/// <summary>The player's finger in a scripted game, in canvas units from the bottom left. The game sees it in the next frame.</summary>
public sealed class Finger(GameHost game)
{
    public void Down(float x = 540, float y = 1000)
    {
        Move(x, y);
        Pointer.Press();
    }

    public void Move(float x, float y) => Pointer.Move(new(x, y));

    public void Up() => Pointer.Release();

    /// <summary>Down for a frame, up for a frame.</summary>
    public void Tap(float x, float y)
    {
        Down(x, y);
        game.Frame();
        Up();
        game.Frame();
    }

    /// <summary>Taps the button whose object has this name, where a player could; it is an error if nobody could.</summary>
    public void Tap(string button)
    {
        Down(button);
        game.Frame();
        Up();
        game.Frame();
    }

    /// <summary>Goes on tapping in one place, whatever comes to lie there.</summary>
    public void TapOn(Vector2 point, int times, double pause)
    {
        for (var tap = 0; tap < times; tap++)
        {
            Tap(point.X, point.Y);
            game.Run(pause);
        }
    }

    public void Down(string button)
    {
        var point = InterfaceProbe.RequireButton(button);
        Down(point.X, point.Y);
    }
}
