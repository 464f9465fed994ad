namespace Hairpin.Game;

/// <summary>Turns the hub's pulses into vibrations of three strengths, while the player wants them.</summary>
public sealed class HapticManager : Component
{
    [Inject("Vibration")] GenericParameter<bool> _vibration = null!;

    bool _logsEnabled;

    protected override void Created() => UpdateTapticStatus(_vibration.Value);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.HapticPulse, OnHapticPulse);
        wires.On(ref EventManager.ChangeHapticLogState, ChangeLogState);
        wires.On(ref _vibration.OnValueChanged, UpdateTapticStatus);
    }

    public void UpdateTapticStatus(bool status) => Rumble.IsOn = status;

    public void TriggerHaptic(HapticType type)
    {
        if (_logsEnabled) Log.Info($"TriggerHaptic: {type}");
        if (type == HapticType.Heavy) TriggerHeavyImpact();
        else if (type == HapticType.Medium) TriggerMediumImpact();
        else if (type == HapticType.Light) TriggerLightImpact();
    }

    public void TriggerLightImpact() => Rumble.Pulse(0.2f, seconds: 0.04f);
    public void TriggerMediumImpact() => Rumble.Pulse(0.5f, seconds: 0.08f);
    public void TriggerHeavyImpact() => Rumble.Pulse(0.9f, seconds: 0.14f);

    /// <summary>The long buzz of a call. No pulse of the hub asks for it.</summary>
    public void TriggerDefault() => Rumble.Pulse(0.7f, seconds: 0.4f);

    void OnHapticPulse(HapticType type)
    {
        if (_vibration.Value) TriggerHaptic(type);
    }

    void ChangeLogState() => _logsEnabled = !_logsEnabled;
}
