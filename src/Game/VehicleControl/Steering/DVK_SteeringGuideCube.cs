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

/// <summary>Says which cube the player's car steers for. The last one to register wins.</summary>
public static class DVK_SteeringGuideContext
{
    [field: ThreadStatic]
    public static Transform? GuideTargetTransform { get; private set; }

    public static bool HasGuideCube() => GuideTargetTransform is not null;

    public static void RegisterGuideCube(Transform cube) => GuideTargetTransform = cube;

    public static void UnregisterGuideCube(Transform cube)
    {
        if (GuideTargetTransform == cube) GuideTargetTransform = null;
    }
}
