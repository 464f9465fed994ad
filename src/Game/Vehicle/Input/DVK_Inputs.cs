namespace Hairpin.Game;

/// <summary>What a driver asks of a car and its camera. Steering runs from -1 (left) to 1, pedals from 0 to 1.</summary>
public sealed class DVK_Inputs
{
    public float throttleInput;
    public float brakeInput;
    public float steerInput;
    public float clutchInput;
    public float handbrakeInput;
    public float boostInput;

    /// <summary>The gear that is asked for, from 1; 0 for none.</summary>
    public int gearInput;

    /// <summary>How far the camera is to swing round the car.</summary>
    public float orbitX, orbitY;

    /// <summary>How far the camera is to come nearer.</summary>
    public Vector2 scroll;

    public void Clear()
    {
        throttleInput = brakeInput = steerInput = clutchInput = handbrakeInput = boostInput = orbitX = orbitY = 0;
        gearInput = 0;
        scroll = Vector2.Zero;
    }
}
