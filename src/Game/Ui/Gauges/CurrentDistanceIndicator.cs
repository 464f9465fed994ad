namespace Hairpin.Game;

/// <summary>How far the car has come, in whole metres or feet.</summary>
public sealed class CurrentDistanceIndicator : Component
{
    /// <summary>Added to the distance of the car's middle: a read-out reaches a milestone's number when the car's nose does.</summary>
    public const float NoseMetres = 4;

    const float RaceModeDisplayOffsetMeters = 14;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    GenericParameter<float>? _current;
    int _shown = int.MinValue;

    public required Text CurrentDistanceText { get; init; }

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
        UnwireCurrentSubscription();
        _current = _hillDistance.Current;
        _current.OnValueUpdated += UpdateDisplay;
        UpdateDisplay();
    }

    void UnwireCurrentSubscription() => _current?.OnValueUpdated -= UpdateDisplay;

    void UpdateDisplay()
    {
        float metres = EventManager.RaceModeLoaded
            ? MathF.Max(0, _current!.Value - RaceModeDisplayOffsetMeters)
            : _current!.Value + NoseMetres;
        int whole = (int)MathF.Round(Units.Distance(metres, _mph.Value), MidpointRounding.AwayFromZero);
        if (whole == _shown)
            return;
        _shown = whole;
        CurrentDistanceText.Value = whole.ToString();
    }
}
