/*
 * Counts a perk's remaining seconds down in each frame and draws them as the filled share of a
 * bar. SetAttribute has to come first, because it names the row; AttributeUpdated restarts the
 * countdown, and only AttributeExpired removes the row.
 */
namespace Hairpin.Game;

/// <summary>A perk that lasts, and how much of its time is left. The row goes when the perk does.</summary>
public sealed class DurationAttributeDisplay : Component
{
    float _currentDuration;

    public required Image FillBar { get; init; }
    public required Text AttributeNameText { get; init; }

    public StaticAttributeTriggerResponse CurrentAttribute { get; private set; }

    public void SetAttribute(StaticAttributeTriggerResponse attribute)
    {
        AttributeNameText.Value = UIUtils.GetStaticAttributeDisplayText(attribute.AttributeType);
        AttributeUpdated(attribute);
    }

    public void AttributeUpdated(StaticAttributeTriggerResponse attribute)
    {
        (CurrentAttribute, _currentDuration) = (attribute, attribute.Duration);
        TraceLog.Write("Perks", $"{attribute.AttributeType} acts for {attribute.Duration} s");
    }

    public void AttributeExpired()
    {
        TraceLog.Write("Perks", $"{CurrentAttribute.AttributeType} is over");
        SceneObject.Destroy();
    }

    protected override void Frame()
    {
        // Held at 0, so a row whose expiry comes late shows an empty bar. With 2 of 8 seconds left
        // the fill is 0.25.
        _currentDuration = MathF.Max(0, _currentDuration - Time.Delta);
        FillBar.FillAmount = _currentDuration / CurrentAttribute.Duration;
    }
}
