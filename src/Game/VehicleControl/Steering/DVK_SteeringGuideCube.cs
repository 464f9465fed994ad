namespace Hairpin.Game;

/// <summary>The unseen point on the road ahead that a car steers for.</summary>
public sealed class DVK_SteeringGuideCube : DVK_Core
{
    const string Topic = nameof(DVK_SteeringGuideCube);

    DVK_SteeringGuideContext? _registeredContext;

    /// <summary>Whether this is the player's cube. A rival's cube stays out of the <see cref="DVK_SteeringGuideContext"/>.</summary>
    public bool AutoRegister { get; set; } = true;

    /// <summary>What is steered for: this object, unless another was set.</summary>
    public Transform GuideTransform { get => field ?? Transform; init; }

    public bool IsRegistered => _registeredContext is not null;
    public bool UsesGlobalSteeringContext => AutoRegister && IsEnabled;

    public void RegisterWithContext()
    {
        if (IsRegistered)
        {
            TraceLog.Write(Topic, $"Already registered!");
            return;
        }
        _registeredContext = DVK_SteeringGuideContext.Instance;
        _registeredContext.RegisterGuideCube(GuideTransform);
        TraceLog.Write(Topic, $"Registered with context: {SceneObject.Name}");
    }

    public void UnregisterFromContext()
    {
        if (_registeredContext.Lives())
        {
            _registeredContext.UnregisterGuideCube(GuideTransform);
            TraceLog.Write(Topic, $"Unregistered from context: {SceneObject.Name}");
        }
        _registeredContext = null;
    }

    /// <summary>Makes it a rival's cube.</summary>
    public void ConfigureForDedicatedOpponentGuide()
    {
        AutoRegister = false;
        UnregisterFromContext();
    }

    protected override void Enabled()
    {
        if (AutoRegister) RegisterWithContext();
    }

    protected override void Disabled() => UnregisterFromContext();
}
