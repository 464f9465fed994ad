namespace Hairpin.Game;

/// <summary>The figures of the drive, while somebody looks at them: for nobody else does the car work them out.</summary>
public sealed class DriveReadings : Component
{
    float _power, _difficulty, _rest;
    float _speed, _engineRpm, _throttle, _brake;

    /// <summary>What the hill leaves of the power comes first.</summary>
    public IReadOnlyList<DevRow> Rows =>
    [
        new("Power - difficulty", () => $"{_power:0.0} - {_difficulty:0.0} = {_rest:0.0}"),
        new("km/h, revolutions", () => $"{_speed:0}, {_engineRpm:0}"),
        new("Throttle, brake", () => $"{_throttle:0.00}, {_brake:0.00}"),
    ];

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnTestInfoUpdated, (power, difficulty, rest) => (_power, _difficulty, _rest) = (power, difficulty, rest));
        wires.On(ref EventManager.OnTestStatsUpdated,
            (speed, rpm, throttle, brake) => (_speed, _engineRpm, _throttle, _brake) = (speed, rpm, throttle, brake));
    }
}
