namespace Hairpin.Game;

/// <summary>
/// The lights of a car that nobody switches: headlights by night, and the glare of its rear lamps while it stands or reverses.
/// Its lamps lie below its object; a scene that shows the car off can put them all out.
/// </summary>
public sealed class CarLightProps : DVK_Core
{
    const float StoppedSpeedThreshold = 0.5f;

    [Inject] EnvironmentSettingsSO _settings = null!;

    bool _hasHeadlightsOn;

    /// <summary>Seen while the car stands.</summary>
    public required Light[] RedFlares { get; init; }

    /// <summary>Seen while it reverses.</summary>
    public required Light[] WhiteFlares { get; init; }

    /// <summary>Lights the road behind a car that stands at night.</summary>
    public required Light[] Rear { get; init; }

    /// <summary>Lights it for a car that reverses at night.</summary>
    public required Light[] RearWhite { get; init; }

    public bool IsForcedOff { get; private set; }

    public void ForceLightsOff() => SetForcedOff(true);

    public void RestoreLights() => SetForcedOff(false);

    /// <summary>Switches the headlights, in an environment that has a use for them.</summary>
    public void SetFrontLightActivity(bool isActive)
    {
        if (!IsForcedOff && _settings.GetLightningSettings().EnvironmentProps.Contains(EnvironmentPropType.FrontLight))
            CarController.lowBeamHeadLightsOn = isActive;
    }

    protected override void Frame()
    {
        var isNight = Atmosphere.Current.IsNight;

        // The headlights are switched when night falls or ends, not in every frame: the driver may switch them too.
        var needsHeadlights = isNight && !EventManager.IsGarageOpened;
        if (needsHeadlights != _hasHeadlightsOn) CarController.lowBeamHeadLightsOn = _hasHeadlightsOn = needsHeadlights;
        if (IsForcedOff) return;

        bool stands = CarController.speed < StoppedSpeedThreshold, reverses = CarController.IsInReverse;
        Switch(RedFlares, stands);
        Switch(WhiteFlares, reverses);
        Switch(Rear, isNight && stands);
        Switch(RearWhite, isNight && reverses);
    }

    static void Switch(Light[] lamps, bool areOn)
    {
        foreach (var lamp in lamps) lamp.IsEnabled = areOn;
    }

    void SetForcedOff(bool isForcedOff)
    {
        IsForcedOff = isForcedOff;
        foreach (var lamp in SceneObject.Children) lamp.Active = !isForcedOff;
    }
}
