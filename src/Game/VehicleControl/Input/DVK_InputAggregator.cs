namespace Hairpin.Game;

/// <summary>Merges the wishes of its providers in every frame and makes one car drive on the result.</summary>
[Order(-20)]
public sealed class DVK_InputAggregator : Component
{
    readonly List<DVK_IInputProvider> _providers = [];
    readonly DVK_Inputs _merged = new();
    DVK_CarControllerV4? _car;

    public int ProviderCount => _providers.Count;

    public void AddProvider(DVK_IInputProvider provider)
    {
        if (_providers.Contains(provider)) return;
        _providers.Insert(_providers.FindLastIndex(other => other.Priority <= provider.Priority) + 1, provider);
        if (_car.Lives()) (provider as DVK_GameInputProvider)?.SetCarController(_car);
    }

    public void RemoveProvider(DVK_IInputProvider provider) => _providers.Remove(provider);

    /// <summary>Drives this car from now on. If the player's input is among the providers, it becomes the player's car.</summary>
    public void SetupForVehicle(DVK_CarControllerV4 vehicle)
    {
        _car = vehicle;
        foreach (var player in _providers.OfType<DVK_GameInputProvider>()) player.SetCarController(vehicle);
    }

    /// <summary>The hardest push on each pedal and the widest turn of the wheel win; in a tie, the lower priority.</summary>
    public DVK_Inputs MergeInputs()
    {
        var merged = _merged;
        merged.Clear();
        foreach (var provider in _providers)
        {
            if (!provider.IsActive()) continue;
            var inputs = provider.GetInputs();
            merged.throttleInput = MathF.Max(merged.throttleInput, inputs.throttleInput);
            merged.brakeInput = MathF.Max(merged.brakeInput, inputs.brakeInput);
            merged.handbrakeInput = MathF.Max(merged.handbrakeInput, inputs.handbrakeInput);
            merged.boostInput = MathF.Max(merged.boostInput, inputs.boostInput);
            merged.clutchInput = MathF.Max(merged.clutchInput, inputs.clutchInput);
            if (MathF.Abs(inputs.steerInput) > MathF.Abs(merged.steerInput)) merged.steerInput = inputs.steerInput;
        }
        return merged;
    }

    protected override void Frame()
    {
        if (_car.Lives()) _car.OverrideInputs(MergeInputs());
    }

    protected override void Disabled()
    {
        if (_car.Lives()) _car.DisableOverrideInputs();
    }
}
