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

    bool ObeysControls => canControl && !externalController;

    /// <summary>Holds the car in place while it can be revved, to show its exhaust.</summary>
    public void PreviewSmokeParticle(bool state) => canControl = Rigid.IsKinematic = state;

    void OnNGear(bool held)
    {
        if (ObeysControls)
            NGear = held;
    }

    void OnControl(DriverControl control)
    {
        if (!ObeysControls)
            return;

        switch (control)
        {
            case DriverControl.StartStopEngine: KillOrStartEngine(); break;
            case DriverControl.LowBeamHeadlights: lowBeamHeadLightsOn = !lowBeamHeadLightsOn; break;
            case DriverControl.HighBeamHeadlights: highBeamHeadLightsOn = !highBeamHeadLightsOn; break;
            case DriverControl.InteriorLights: interiorLightsOn = !interiorLightsOn; break;
            case DriverControl.IndicatorLeft: ToggleIndicators(IndicatorsOn.Left); break;
            case DriverControl.IndicatorRight: ToggleIndicators(IndicatorsOn.Right); break;
            case DriverControl.IndicatorHazard: ToggleIndicators(IndicatorsOn.All); break;
            case DriverControl.GearShiftUp: GearShiftUp(); break;
            case DriverControl.GearShiftDown: GearShiftDown(); break;
        }
    }

    void ToggleIndicators(IndicatorsOn which) => indicatorsOn = indicatorsOn == which ? IndicatorsOn.Off : which;
}
