namespace Hairpin.Game;

/// <summary>What a driver asks of a car. Steering runs from -1 (left) to 1, pedals from 0 to 1.</summary>
public sealed class DVK_Inputs
{
    public float throttleInput;
    public float brakeInput;
    public float steerInput;
    public float clutchInput;
    public float handbrakeInput;
    public float boostInput;

    public void Clear() => throttleInput = brakeInput = steerInput = clutchInput = handbrakeInput = boostInput = 0;
}
