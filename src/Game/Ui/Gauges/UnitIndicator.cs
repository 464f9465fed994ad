namespace Hairpin.Game;

/// <summary>A label that names the unit which the player has chosen.</summary>
public abstract class UnitIndicator(string metricTerm, string imperialTerm) : Component
{
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    protected override void Listen(Wires wires) => wires.On(ref _mph.OnValueUpdated, Show);

    protected override void Enabled() => Show();

    void Show() => SceneObject.Require<Text>().Term = _mph.Value ? imperialTerm : metricTerm;
}

/// <summary>"km/h" or "mph".</summary>
public sealed class SpeedUnitIndicator() : UnitIndicator(Units.SpeedTerm(isMph: false), Units.SpeedTerm(isMph: true));

/// <summary>Metres or feet, written out.</summary>
public sealed class DistanceUnitIndicator() : UnitIndicator("Generic/METERS", "Generic/FEET");

/// <summary>"m" or "ft".</summary>
public sealed class DistanceUnitIndicatorShort() : UnitIndicator(Units.DistanceTerm(isMph: false), Units.DistanceTerm(isMph: true));
