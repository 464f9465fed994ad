namespace Hairpin.Game;

/// <summary>Notes the perks that act at once: they have no time that a <see cref="DurationAttributeDisplay"/> could show.</summary>
public sealed class InstantAttributeDisplay : Component
{
    protected override void Listen(Wires wires) => wires.On(ref AttributesTriggerManager.OnAttributeTriggered, SetAttribute);

    static void SetAttribute(StaticAttributeTriggerResponse attribute)
    {
        if (attribute.Duration <= 0) TraceLog.Write("Perks", $"{attribute.AttributeType} acts at once");
    }
}
