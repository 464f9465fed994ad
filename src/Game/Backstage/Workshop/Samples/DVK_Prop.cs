namespace Hairpin.Game;

/// <summary>A thing to knock over. Wheels pass through it; a hard hit of a body makes it disappear a little later.</summary>
public sealed class DVK_Prop : DVK_Core
{
    /// <summary>In N·s.</summary>
    const float HardHit = 100;

    bool _isDoomed;

    /// <summary>In seconds; at 0 it stays.</summary>
    public float destroyAfterCollision { get; init; } = 3;

    protected override void Created()
    {
        foreach (var collider in GetAllInChildren<Collider>(includeInactive: true))
            collider.ExcludedLayers |= 1 << Settings.WheelColliderLayer;
    }

    protected override void Enabled()
    {
        if (Settings.setLayers) SceneObject.Layer = Settings.PropLayer;
        if (Get<Rigidbody>() is not { } body) return;

        body.Sleep();
        body.CollisionEntered += OnCollision;
    }

    protected override void Disabled()
    {
        if (Get<Rigidbody>() is { } body) body.CollisionEntered -= OnCollision;
    }

    void OnCollision(Collision collision)
    {
        if (_isDoomed || destroyAfterCollision <= 0 || collision.Impulse.Length() < HardHit) return;

        _isDoomed = true;
        Disappear().Forget();
    }

    async Task Disappear()
    {
        await Wait.Seconds(destroyAfterCollision, Lifetime);
        SceneObject.Destroy();
    }
}
