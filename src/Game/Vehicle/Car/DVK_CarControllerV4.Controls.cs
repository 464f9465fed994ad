namespace Hairpin.Game;

// The driver's switches: engine, lights, indicators, gear lever.
public sealed partial class DVK_CarControllerV4
{
    public enum IndicatorsOn { Off, Right, Left, All }

    public bool lowBeamHeadLightsOn { get; set; }
    public bool highBeamHeadLightsOn { get; set; }
    public bool interiorLightsOn { get; set; }
    public IndicatorsOn indicatorsOn { get; set; }

    /// <summary>The clock that all indicators of the car blink by; they set it back.</summary>
    public float indicatorTimer { get; set; }

    /// <summary>Whether sparks may fly.</summary>
    public bool useParticleEffects => !Settings.dontUseAnyParticleEffects && QualityController.CurrentTier > QualityLevel.Low;

    bool ObeysControls => canControl && !externalController;

    /// <summary>Holds the car in place while it can be revved, to show its exhaust.</summary>
    public void PreviewSmokeParticle(bool state) => canControl = Rigid.IsKinematic = state;

    internal void ToggleIndicators(IndicatorsOn which) => indicatorsOn = indicatorsOn == which ? IndicatorsOn.Off : which;

    void ListenToDriver(Wires wires)
    {
        wires.On(ref DVK_InputManager.OnStartStopEngine, OnStartStopEngine);
        wires.On(ref DVK_InputManager.OnLowBeamHeadlights, OnLowBeamHeadlights);
        wires.On(ref DVK_InputManager.OnHighBeamHeadlights, OnHighBeamHeadlights);
        wires.On(ref DVK_InputManager.OnInteriorlights, OnInteriorlights);
        wires.On(ref DVK_InputManager.OnIndicatorLeft, OnIndicatorLeft);
        wires.On(ref DVK_InputManager.OnIndicatorRight, OnIndicatorRight);
        wires.On(ref DVK_InputManager.OnIndicatorHazard, OnIndicatorHazard);
        wires.On(ref DVK_InputManager.OnGearShiftUp, OnGearShiftUp);
        wires.On(ref DVK_InputManager.OnGearShiftDown, OnGearShiftDown);
        wires.On(ref DVK_InputManager.OnNGear, OnNGear);
        wires.On(ref DVK_InputManager.OnTrailerDetach, OnTrailerDetach);
    }

    void OnStartStopEngine()
    {
        if (ObeysControls) KillOrStartEngine();
    }

    void OnLowBeamHeadlights() => lowBeamHeadLightsOn ^= ObeysControls;

    void OnHighBeamHeadlights() => highBeamHeadLightsOn ^= ObeysControls;

    void OnInteriorlights() => interiorLightsOn ^= ObeysControls;

    void OnIndicatorLeft() => Indicate(IndicatorsOn.Left);

    void OnIndicatorRight() => Indicate(IndicatorsOn.Right);

    void OnIndicatorHazard() => Indicate(IndicatorsOn.All);

    void Indicate(IndicatorsOn which)
    {
        if (ObeysControls) ToggleIndicators(which);
    }

    void OnGearShiftUp()
    {
        if (ObeysControls) GearShiftUp();
    }

    void OnGearShiftDown()
    {
        if (ObeysControls) GearShiftDown();
    }

    void OnNGear(bool held)
    {
        if (ObeysControls) NGear = held;
    }

    void OnTrailerDetach()
    {
        if (ObeysControls) DetachTrailer();
    }
}
