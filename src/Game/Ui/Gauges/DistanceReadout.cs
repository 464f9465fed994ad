namespace Hairpin.Game;

/// <summary>
/// How far the car has come, in whole metres or feet. In a race it counts from the start and names its unit, for which there is a label of
/// its own elsewhere.
/// </summary>
public abstract class DistanceReadout : Component
{
    /// <summary>Added to the distance of the car's middle: a read-out reaches a milestone's number when the car's nose does.</summary>
    public const float NoseMetres = 4;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    GenericParameter<float>? _current;
    (int Distance, bool IsMph, string Language)? _shown;

    public required Text DistanceText { get; init; }

    protected abstract float MetresOfRace(float distance);

    protected override void Listen(Wires wires) => wires.On(ref _mph.OnValueUpdated, UpdateDisplay);

    protected override void Enabled()
    {
        HillDistanceModeSubscription.AddSlotChangeListener(RewireCurrentSubscription);
        RewireCurrentSubscription();
    }

    protected override void Disabled()
    {
        HillDistanceModeSubscription.RemoveSlotChangeListener(RewireCurrentSubscription);
        UnwireCurrentSubscription();
    }

    /// <summary>Follows the mode that is driven now: each keeps a distance of its own.</summary>
    void RewireCurrentSubscription()
    {
        // The same signal may just have taken its road away, and whoever still followed then would keep all of it for ever.
        if (!IsRunning) return;
        UnwireCurrentSubscription();
        _current = _hillDistance.Current;
        _current.OnValueUpdated += UpdateDisplay;
        UpdateDisplay();
    }

    void UnwireCurrentSubscription() => _current?.OnValueUpdated -= UpdateDisplay;

    void UpdateDisplay()
    {
        var (distance, isMph, isRace) = (_current!.Value, _mph.Value, EventManager.RaceModeLoaded);
        var metres = isRace ? MetresOfRace(distance) : MathF.Max(0, distance + NoseMetres);
        var whole = (int)MathF.Round(Units.Distance(metres, isMph), MidpointRounding.AwayFromZero);
        if (_shown == (whole, isMph, Localization.LanguageCode)) return;

        _shown = (whole, isMph, Localization.LanguageCode);
        DistanceText.Value = isRace ? Units.Write(whole, Units.DistanceTerm(isMph)) : $"{whole}";
    }
}

/// <summary>The distance among the gauges.</summary>
public sealed class CurrentDistanceIndicator : DistanceReadout
{
    const float RaceModeDisplayOffsetMeters = 14;

    protected override float MetresOfRace(float distance) => MathF.Max(0, distance - RaceModeDisplayOffsetMeters);
}
