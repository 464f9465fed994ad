namespace Hairpin.Game;

/// <summary>
/// Turns the player's devices into the pedals and switches of whichever cars are under his control. The game itself is driven with one
/// finger: keys and gamepads are a developer's, with <c>--dev</c>.
/// </summary>
[Order(-60)]
public sealed partial class DVK_InputManager
    : DVK_Singleton<DVK_InputManager>, DVK_InputActions.IVehicleActions, DVK_InputActions.ICameraActions, DVK_InputActions.IOptionalActions
{
    [ThreadStatic] public static Action? OnStartStopEngine;
    [ThreadStatic] public static Action? OnLowBeamHeadlights;
    [ThreadStatic] public static Action? OnHighBeamHeadlights;
    [ThreadStatic] public static Action? OnInteriorlights;
    [ThreadStatic] public static Action? OnIndicatorLeft;
    [ThreadStatic] public static Action? OnIndicatorRight;
    [ThreadStatic] public static Action? OnIndicatorHazard;
    [ThreadStatic] public static Action? OnGearShiftUp;
    [ThreadStatic] public static Action? OnGearShiftDown;
    [ThreadStatic] public static Action? OnTrailerDetach;
    [ThreadStatic] public static Action? OnChangeCamera;

    /// <summary>With true while the control for neutral is held.</summary>
    [ThreadStatic] public static Action<bool>? OnNGear;

    /// <summary>With true while the player looks back.</summary>
    [ThreadStatic] public static Action<bool>? OnLookBack;

    [ThreadStatic] public static Action<bool>? OnSlowMotion;

    DVK_InputActions? inputActions;

    /// <summary>Read by a car to which nobody has handed a record of their own.</summary>
    public DVK_Inputs inputs { get; } = new();

    protected override void Created()
    {
        if (Instance != this) SceneObject.Destroy();
    }

    protected override void Frame()
    {
        if (ReadMobileButtons() || !Application.IsDev) return;

        // What was held when the window lost the focus is let go.
        if (Application.IsPaused || !Application.HasFocus) inputActions?.asset.Disable();
        else if (inputActions?.asset.IsEnabled != true) InitializeInputActions();
        if (inputActions is not null) Read(inputActions);
    }

    protected override void Disabled() => inputActions?.asset.Disable();

    protected override void Destroyed() => inputActions?.Dispose();

    /// <summary>Tried again in each frame until it works.</summary>
    void InitializeInputActions()
    {
        try
        {
            if (inputActions is null)
            {
                inputActions = new();
                inputActions.Vehicle.AddCallbacks(this);
                inputActions.Camera.AddCallbacks(this);
                inputActions.Optional.AddCallbacks(this);
            }
            inputActions.asset.Enable();
        }
        catch (Exception error)
        {
            Log.Error($"DVK: Failed to initialize InputActions: {error.Message}");
        }
    }

    void Read(DVK_InputActions actions)
    {
        try
        {
            actions.asset.Update();
        }
        catch (Exception error)
        {
            Log.Error($"DVK: Error reading input values: {error.Message}");
            return;
        }

        inputs.throttleInput = actions.Vehicle.Throttle.Axis;
        inputs.brakeInput = actions.Vehicle.Brake.Axis;
        inputs.steerInput = actions.Vehicle.Steering.Axis;
        inputs.handbrakeInput = actions.Vehicle.Handbrake.Axis;
        inputs.boostInput = actions.Vehicle.NOS.Axis;
        inputs.clutchInput = actions.Vehicle.Clutch.Axis;
        (inputs.orbitX, inputs.orbitY) = (actions.Camera.Orbit.Value.X, actions.Camera.Orbit.Value.Y);
        inputs.scroll = actions.Camera.Zoom.Value;
    }

    static void Press(InputAction button, Action? signal)
    {
        if (button.IsWorked) signal?.Invoke();
    }

    void DVK_InputActions.IVehicleActions.OnStartStopEngine(InputAction button) => Press(button, OnStartStopEngine);
    void DVK_InputActions.IVehicleActions.OnLowBeamLights(InputAction button) => Press(button, OnLowBeamHeadlights);
    void DVK_InputActions.IVehicleActions.OnHighBeamLights(InputAction button) => Press(button, OnHighBeamHeadlights);
    void DVK_InputActions.IVehicleActions.OnInteriorLights(InputAction button) => Press(button, OnInteriorlights);
    void DVK_InputActions.IVehicleActions.OnIndicatorLeft(InputAction button) => Press(button, OnIndicatorLeft);
    void DVK_InputActions.IVehicleActions.OnIndicatorRight(InputAction button) => Press(button, OnIndicatorRight);
    void DVK_InputActions.IVehicleActions.OnIndicatorHazard(InputAction button) => Press(button, OnIndicatorHazard);
    void DVK_InputActions.IVehicleActions.OnGearShiftUp(InputAction button) => Press(button, OnGearShiftUp);
    void DVK_InputActions.IVehicleActions.OnGearShiftDown(InputAction button) => Press(button, OnGearShiftDown);
    void DVK_InputActions.IVehicleActions.OnTrailerDetach(InputAction button) => Press(button, OnTrailerDetach);
    void DVK_InputActions.IVehicleActions.OnNGear(InputAction button) => OnNGear?.Invoke(button.IsWorked);
    void DVK_InputActions.ICameraActions.OnChangeCamera(InputAction button) => Press(button, OnChangeCamera);
    void DVK_InputActions.ICameraActions.OnLookBack(InputAction button) => OnLookBack?.Invoke(button.IsWorked);
    void DVK_InputActions.IOptionalActions.OnSlowMotion(InputAction button) => OnSlowMotion?.Invoke(button.IsWorked);
}
