namespace Hairpin.Game;

// The maps. A listener names only the callbacks that it needs.
public sealed partial class DVK_InputActions
{
    public interface IVehicleActions
    {
        void OnThrottle(InputAction action) { }
        void OnBrake(InputAction action) { }
        void OnSteering(InputAction action) { }
        void OnHandbrake(InputAction action) { }
        void OnStartStopEngine(InputAction action) { }
        void OnLowBeamLights(InputAction action) { }
        void OnInteriorLights(InputAction action) { }
        void OnHighBeamLights(InputAction action) { }
        void OnIndicatorRight(InputAction action) { }
        void OnIndicatorLeft(InputAction action) { }
        void OnIndicatorHazard(InputAction action) { }
        void OnGearShiftUp(InputAction action) { }
        void OnGearShiftDown(InputAction action) { }
        void OnNOS(InputAction action) { }
        void OnTrailerDetach(InputAction action) { }
        void OnNGear(InputAction action) { }
        void On_1stGear(InputAction action) { }
        void On_2ndGear(InputAction action) { }
        void On_3rdGear(InputAction action) { }
        void On_4thGear(InputAction action) { }
        void On_5thGear(InputAction action) { }
        void On_6thGear(InputAction action) { }
        void OnRGear(InputAction action) { }
        void OnClutch(InputAction action) { }
    }

    public sealed class VehicleActions(InputActionMap map) : Actions<IVehicleActions>
    {
        public InputAction Throttle { get; } = map["Throttle"];
        public InputAction Brake { get; } = map["Brake"];
        public InputAction Steering { get; } = map["Steering"];
        public InputAction Handbrake { get; } = map["Handbrake"];
        public InputAction StartStopEngine { get; } = map["Start/Stop Engine"];
        public InputAction LowBeamLights { get; } = map["Low Beam Lights"];
        public InputAction InteriorLights { get; } = map["Interior Lights"];
        public InputAction HighBeamLights { get; } = map["High Beam Lights"];
        public InputAction IndicatorRight { get; } = map["Indicator Right"];
        public InputAction IndicatorLeft { get; } = map["Indicator Left"];
        public InputAction IndicatorHazard { get; } = map["Indicator Hazard"];
        public InputAction GearShiftUp { get; } = map["Gear Shift Up"];
        public InputAction GearShiftDown { get; } = map["Gear Shift Down"];
        public InputAction NOS { get; } = map["NOS"];
        public InputAction TrailerDetach { get; } = map["Trailer Detach"];
        public InputAction NGear { get; } = map["N Gear"];
        public InputAction _1stGear { get; } = map["1stGear"];
        public InputAction _2ndGear { get; } = map["2ndGear"];
        public InputAction _3rdGear { get; } = map["3rdGear"];
        public InputAction _4thGear { get; } = map["4thGear"];
        public InputAction _5thGear { get; } = map["5thGear"];
        public InputAction _6thGear { get; } = map["6thGear"];
        public InputAction RGear { get; } = map["RGear"];
        public InputAction Clutch { get; } = map["Clutch"];

        protected override (InputAction, Action<InputAction>)[] CallbacksOf(IVehicleActions listener) =>
        [
            (Throttle, listener.OnThrottle),
            (Brake, listener.OnBrake),
            (Steering, listener.OnSteering),
            (Handbrake, listener.OnHandbrake),
            (StartStopEngine, listener.OnStartStopEngine),
            (LowBeamLights, listener.OnLowBeamLights),
            (InteriorLights, listener.OnInteriorLights),
            (HighBeamLights, listener.OnHighBeamLights),
            (IndicatorRight, listener.OnIndicatorRight),
            (IndicatorLeft, listener.OnIndicatorLeft),
            (IndicatorHazard, listener.OnIndicatorHazard),
            (GearShiftUp, listener.OnGearShiftUp),
            (GearShiftDown, listener.OnGearShiftDown),
            (NOS, listener.OnNOS),
            (TrailerDetach, listener.OnTrailerDetach),
            (NGear, listener.OnNGear),
            (_1stGear, listener.On_1stGear),
            (_2ndGear, listener.On_2ndGear),
            (_3rdGear, listener.On_3rdGear),
            (_4thGear, listener.On_4thGear),
            (_5thGear, listener.On_5thGear),
            (_6thGear, listener.On_6thGear),
            (RGear, listener.OnRGear),
            (Clutch, listener.OnClutch),
        ];
    }

    public interface ICameraActions
    {
        void OnOrbit(InputAction action) { }
        void OnChangeCamera(InputAction action) { }
        void OnLookBack(InputAction action) { }
        void OnZoom(InputAction action) { }
    }

    public sealed class CameraActions(InputActionMap map) : Actions<ICameraActions>
    {
        public InputAction Orbit { get; } = map["Orbit"];
        public InputAction ChangeCamera { get; } = map["Change Camera"];
        public InputAction LookBack { get; } = map["Look Back"];
        public InputAction Zoom { get; } = map["Zoom"];

        protected override (InputAction, Action<InputAction>)[] CallbacksOf(ICameraActions listener) =>
        [
            (Orbit, listener.OnOrbit),
            (ChangeCamera, listener.OnChangeCamera),
            (LookBack, listener.OnLookBack),
            (Zoom, listener.OnZoom),
        ];
    }

    public interface IOptionalActions
    {
        void OnSlowMotion(InputAction action) { }
        void OnRecord(InputAction action) { }
        void OnReplay(InputAction action) { }
    }

    public sealed class OptionalActions(InputActionMap map) : Actions<IOptionalActions>
    {
        public InputAction SlowMotion { get; } = map["Slow Motion"];
        public InputAction Record { get; } = map["Record"];
        public InputAction Replay { get; } = map["Replay"];

        protected override (InputAction, Action<InputAction>)[] CallbacksOf(IOptionalActions listener) =>
        [
            (SlowMotion, listener.OnSlowMotion),
            (Record, listener.OnRecord),
            (Replay, listener.OnReplay),
        ];
    }
}
