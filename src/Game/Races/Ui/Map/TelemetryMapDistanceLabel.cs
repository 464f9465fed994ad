namespace Hairpin.Game;

/// <summary>The distance beside a map: in a race from its starting line and with its unit, else that of the car's nose.</summary>
public sealed class TelemetryMapDistanceLabel : Component
{
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    GenericParameter<float>? _boundCurrent;
    (int Distance, bool IsMph, string Language)? _shown;

    public required Text DistanceText { get; init; }

    public void UpdateDisplay(float distance)
    {
        var isRace = EventManager.RaceModeLoaded;
        var metres = isRace
            ? RaceTelemetryDistance.ToRaceRelative(distance, RaceBuilder.RaceStartDistanceMeters)
            : distance + CurrentDistanceIndicator.NoseMetres;
        var whole = (int)MathF.Round(Units.Distance(metres, _mph.Value));
        if (_shown == (whole, _mph.Value, Localization.LanguageCode)) return;
        _shown = (whole, _mph.Value, Localization.LanguageCode);
        DistanceText.Value = isRace ? $"{whole} {Localization.Translate(Units.DistanceTerm(_mph.Value))}" : $"{whole}";
    }

    protected override void Listen(Wires wires) => wires.On(ref _mph.OnValueUpdated, Refresh);

    protected override void Enabled()
    {
        HillDistanceModeSubscription.AddSlotChangeListener(Rebind);
        Rebind();
    }

    protected override void Disabled()
    {
        HillDistanceModeSubscription.RemoveSlotChangeListener(Rebind);
        Unbind();
    }

    void Refresh() => UpdateDisplay(_hillDistance.Current.Value);

    void Rebind()
    {
        Unbind();
        _boundCurrent = _hillDistance.Current;
        _boundCurrent.OnValueChanged += UpdateDisplay;
        Refresh();
    }

    void Unbind() => _boundCurrent?.OnValueChanged -= UpdateDisplay;
}
