namespace Hairpin.Game;

/// <summary>A label that names the unit which the player has chosen.</summary>
public abstract class UnitIndicator(string metricTerm, string imperialTerm) : Component
{
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    protected override void Enabled()
    {
        _mph.OnValueUpdated += Show;
        Show();
    }

    protected override void Disabled() => _mph.OnValueUpdated -= Show;

    void Show() => SceneObject.Require<Text>().Term = _mph.Value ? imperialTerm : metricTerm;
}

public sealed class SpeedUnitIndicator() : UnitIndicator("Generic/Kmh", "Generic/Mph");

public sealed class DistanceUnitIndicator() : UnitIndicator("Generic/METERS", "Generic/FEET");

public sealed class DistanceUnitIndicatorShort() : UnitIndicator(Units.DistanceTerm(isMph: false), Units.DistanceTerm(isMph: true));
