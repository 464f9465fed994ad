namespace Hairpin.Game;

/// <summary>Switches its car's headlights on when night falls, and off by day.</summary>
public sealed class DuskSwitch : DVK_Core
{
    bool _wasNight;

    protected override void Frame()
    {
        bool isNight = Atmosphere.Current.IsNight;
        if (isNight != _wasNight)
            CarController.lowBeamHeadLightsOn = isNight;
        _wasNight = isNight;
    }
}
