namespace Hairpin.Game;

/// <summary>Merges the wishes of its providers in every frame and makes one car drive on the result.</summary>
[Order(-20)]
public sealed class DVK_InputAggregator : DVK_Core
{
    const string Topic = nameof(DVK_InputAggregator);

    readonly List<DVK_IInputProvider> _providers = [];
    readonly DVK_Inputs _merged = new();

    /// <summary>Whether providers below this object needn't add themselves.</summary>
    public bool AutoFindProviders { get; init; }

    DVK_CarControllerV4? Car { get => field.Lives() ? field : null; set; }

    /// <summary>Drives this car from now on, and lets go of the one before.</summary>
    public void Initialize(DVK_CarControllerV4? car)
    {
        if (car is null || car == Car) return;
        Release();
        Car = car;
    }

    /// <summary>Likewise. If the player's input is among the providers, it becomes the player's car.</summary>
    public void SetupForVehicle(DVK_CarControllerV4? vehicle)
    {
        if (vehicle is null) return;
        Initialize(vehicle);
        foreach (var player in _providers.OfType<DVK_GameInputProvider>()) player.SetCarController(vehicle);
    }

    public void Enable() => IsEnabled = true;

    /// <summary>The car is left to the keyboard.</summary>
    public void Disable() => IsEnabled = false;

    public void AddProvider(DVK_IInputProvider? provider)
    {
        if (provider is null || HasProvider(provider)) return;
        _providers.Insert(_providers.FindLastIndex(other => other.Priority <= provider.Priority) + 1, provider);
        if (Car is { } car) (provider as DVK_GameInputProvider)?.SetCarController(car);
    }

    public void RemoveProvider(DVK_IInputProvider provider) => _providers.Remove(provider);

    public bool HasProvider(DVK_IInputProvider provider) => _providers.Contains(provider);

    public int GetProviderCount() => _providers.Count;

    /// <summary>
    /// The hardest push on each pedal and the furthest turn win; in a tie, the lower priority. Of the gears that are asked for, the highest
    /// priority's is taken.
    /// </summary>
    public DVK_Inputs MergeInputs()
    {
        _merged.Clear();
        foreach (var provider in _providers)
        {
            if (!provider.IsActive()) continue;
            var inputs = provider.GetInputs();
            TraceLog.Write(Topic, $"Provider: {provider.GetType().Name}, Throttle: {inputs.throttleInput:F3}, "
                + $"Brake: {inputs.brakeInput:F3}, Steer: {inputs.steerInput:F3}");
            _merged.throttleInput = MathF.Max(_merged.throttleInput, inputs.throttleInput);
            _merged.brakeInput = MathF.Max(_merged.brakeInput, inputs.brakeInput);
            _merged.handbrakeInput = MathF.Max(_merged.handbrakeInput, inputs.handbrakeInput);
            _merged.boostInput = MathF.Max(_merged.boostInput, inputs.boostInput);
            _merged.clutchInput = MathF.Max(_merged.clutchInput, inputs.clutchInput);
            _merged.steerInput = Further(_merged.steerInput, inputs.steerInput);
            _merged.orbitX = Further(_merged.orbitX, inputs.orbitX);
            _merged.orbitY = Further(_merged.orbitY, inputs.orbitY);
            if (inputs.scroll.LengthSquared() > _merged.scroll.LengthSquared()) _merged.scroll = inputs.scroll;
            if (inputs.gearInput != 0) _merged.gearInput = inputs.gearInput;
        }
        return _merged;

        static float Further(float one, float other) => MathF.Abs(other) > MathF.Abs(one) ? other : one;
    }

    // Without a car of its own it takes the one that it is on, the player's, or any.
    protected override void Created() => Initialize(
        Car ?? GetInParents<DVK_CarControllerV4>() ?? DVKSceneManager.ActivePlayerVehicle ?? Scene.Find<DVK_CarControllerV4>());

    protected override void Started()
    {
        Initialize(Car ?? DVKSceneManager.ActivePlayerVehicle);
        if (AutoFindProviders) GetAllInChildren<DVK_IInputProvider>(includeInactive: true).ForEach(AddProvider);
    }

    protected override void Frame()
    {
        if (Car is not { } car)
        {
            TraceLog.Write(Topic, $"Update skipped - car controller is null");
            return;
        }
        if (_providers.Count == 0) TraceLog.Write(Topic, $"No providers registered!");
        else if (!_providers.Exists(provider => provider.IsActive()))
            TraceLog.Write(Topic, $"MergeInputs - No active providers! Total providers: {_providers.Count}");
        car.OverrideInputs(MergeInputs());
        TraceLog.Write(Topic, $"ProviderCount: {_providers.Count}, FinalInputs - Throttle: {_merged.throttleInput:F3}, "
            + $"Brake: {_merged.brakeInput:F3}, Steer: {_merged.steerInput:F3}, CarController.overrideInputs: {car.overrideInputs}, "
            + $"CarController.inputs.brakeInput: {car.inputs.brakeInput:F3}");
    }

    protected override void Disabled() => Release();

    /// <summary>Unless the car has been handed to somebody else.</summary>
    void Release()
    {
        if (Car is { } car && car.inputs == _merged) car.DisableOverrideInputs();
    }
}
