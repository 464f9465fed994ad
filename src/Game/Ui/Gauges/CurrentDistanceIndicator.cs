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

    protected override void Enabled()
    {
        HillDistanceModeSubscription.AddSlotChangeListener(Rewire);
        _mph.OnValueUpdated += UpdateDisplay;
        Rewire();
    }

    protected override void Disabled()
    {
        HillDistanceModeSubscription.RemoveSlotChangeListener(Rewire);
        _mph.OnValueUpdated -= UpdateDisplay;
        _current!.OnValueUpdated -= UpdateDisplay;
    }

    void Rewire()
    {
        _current?.OnValueUpdated -= UpdateDisplay;
        _current = _hillDistance.Current;
        _current.OnValueUpdated += UpdateDisplay;
        UpdateDisplay();
    }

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
