namespace Hairpin.Game;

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
