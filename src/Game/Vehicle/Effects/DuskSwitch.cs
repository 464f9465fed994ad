namespace Hairpin.Game;

/// <summary>Switches its car's headlights on when night falls, and off by day.</summary>
public sealed class DuskSwitch : DVK_Core
{
    bool _wasNight;

    protected override void Frame()
    {
        if (Atmosphere.Current.IsNight != _wasNight)
            CarController.lowBeamHeadLightsOn = _wasNight = !_wasNight;
    }
}
