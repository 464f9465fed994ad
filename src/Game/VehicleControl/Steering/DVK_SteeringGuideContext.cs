/*
 * Passes the current guide cube on to the providers that steer by it. A cube registers and
 * unregisters itself here; each change is stored first, then pushed to the scene's providers that
 * use the global context. A provider that wakes later fetches the cube itself.
 */
namespace Hairpin.Game;

/// <summary>Says which cube the player's car steers for. The last one to register wins.</summary>
public sealed class DVK_SteeringGuideContext : DVK_Singleton<DVK_SteeringGuideContext>
{
    const string Topic = nameof(DVK_SteeringGuideContext);

    /// <summary>
    /// A transform that no longer lives reads as null, so HasGuideCube turns false even without an
    /// unregistration.
    /// </summary>
    public Transform? GuideTargetTransform { get => field.Lives() ? field : null; private set; }

    public bool HasGuideCube() => GuideTargetTransform is not null;

    public void RegisterGuideCube(Transform? cube)
    {
        if (cube is null)
        {
            Log.Warning("[DVK_SteeringGuideContext] Attempted to register null guide cube!");
            return;
        }
        TraceLog.Write(Topic, $"Guide cube registered: {cube.SceneObject.Name}");
        SetGuideCube(cube);
        NotifySteeringProviders();
    }

    /// <summary>Changes nothing if another cube has registered since.</summary>
    public void UnregisterGuideCube(Transform cube)
    {
        // After A and then B register, A's leaving stops here and B stays; when B leaves, A isn't
        // brought back.
        if (GuideTargetTransform != cube) return;
        TraceLog.Write(Topic, $"Guide cube unregistered");
        SetGuideCube(null);
        NotifySteeringProviders();
    }

    /// <summary>Tells nobody: who asks later gets this cube.</summary>
    public void SetGuideCube(Transform? cube) => GuideTargetTransform = cube;

    protected override void Destroyed()
    {
        ClearInstance();
        TraceLog.Write(Topic, $"Destroyed and cleaned up.");
    }

    void NotifySteeringProviders()
    {
        foreach (var provider in Scene.FindAll<DVK_SteeringInputProvider>())
        {
            if (!provider.UseGlobalGuideContext) continue;
            provider.UpdateGuideTarget(GuideTargetTransform);
            TraceLog.Write(Topic, $"Updated provider: {provider.SceneObject.Name}");
        }
    }
}
