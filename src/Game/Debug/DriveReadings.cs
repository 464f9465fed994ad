namespace Hairpin.Game;

/// <summary>The figures of the drive, for as long as the console is open: nobody else makes the car work them out.</summary>
public sealed class DriveReadings : Component
{
    public float Power { get; private set; }
    public float Difficulty { get; private set; }

    /// <summary>What the hill leaves of the power.</summary>
    public float Rest { get; private set; }

    public float Speed { get; private set; }
    public float EngineRpm { get; private set; }
    public float Throttle { get; private set; }
    public float Brake { get; private set; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnTestInfoUpdated, (power, difficulty, rest) => (Power, Difficulty, Rest) = (power, difficulty, rest));
        wires.On(ref EventManager.OnTestStatsUpdated,
            (speed, rpm, throttle, brake) => (Speed, EngineRpm, Throttle, Brake) = (speed, rpm, throttle, brake));
    }
}
