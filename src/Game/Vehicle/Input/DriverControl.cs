namespace Hairpin.Game;

/// <summary>A switch that a driver can press.</summary>
public enum DriverControl
{
    StartStopEngine,
    LowBeamHeadlights,
    HighBeamHeadlights,
    InteriorLights,
    IndicatorLeft,
    IndicatorRight,
    IndicatorHazard,
    GearShiftUp,
    GearShiftDown,
}
