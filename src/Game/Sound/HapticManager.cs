namespace Hairpin.Game;

/// <summary>Turns the hub's pulses into vibrations of three strengths, while the player wants them.</summary>
public sealed class HapticManager : Component
{
    [Inject("Vibration")] GenericParameter<bool> _vibration = null!;

    bool _logsEnabled;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.HapticPulse, TriggerHaptic);
        wires.On(ref EventManager.ChangeHapticLogState, ChangeLogState);
    }

    void TriggerHaptic(HapticType type)
    {
        if (!_vibration.Value) return;
        if (_logsEnabled) Log.Info($"TriggerHaptic: {type}");
        switch (type)
        {
            case HapticType.Light: Rumble.Pulse(0.2f, seconds: 0.04f); break;
            case HapticType.Medium: Rumble.Pulse(0.5f, seconds: 0.08f); break;
            case HapticType.Heavy: Rumble.Pulse(0.9f, seconds: 0.14f); break;
        }
    }

    void ChangeLogState() => _logsEnabled = !_logsEnabled;
}
