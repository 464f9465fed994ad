namespace Hairpin.Game;

/// <summary>The unseen point on the road ahead that a car steers for.</summary>
public sealed class DVK_SteeringGuideCube : Component
{
    /// <summary>Whether this is the player's cube. A rival's cube stays out of the <see cref="DVK_SteeringGuideContext"/>.</summary>
    public bool AutoRegister { get; init; } = true;

    protected override void Enabled()
    {
        if (AutoRegister) DVK_SteeringGuideContext.RegisterGuideCube(Transform);
    }

    protected override void Disabled() => DVK_SteeringGuideContext.UnregisterGuideCube(Transform);
}
