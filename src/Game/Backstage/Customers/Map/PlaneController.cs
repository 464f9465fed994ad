namespace Hairpin.Game;

/// <summary>The plane that brings the player home from the map.</summary>
public sealed class PlaneController : Component
{
    const float GrowSeconds = 0.2f;

    /// <summary>In metres a second.</summary>
    public float Speed { get; init; } = 5;

    public Ease MoveEase { get; init; } = Ease.Linear;

    public void Initialize(Transform from)
    {
        Tween.KillAll(Transform);
        Transform.Position = from.Position;
        Transform.LocalScale = Vector3.Zero;
    }

    /// <summary>It grows at the start and vanishes at the end; then the order can be accepted.</summary>
    public void Move(Transform from, Transform to)
    {
        Initialize(from);
        var seconds = Vector3.Distance(from.Position, to.Position) / Speed;
        _ = Transform.TweenScale(1, GrowSeconds);
        _ = Transform.TweenPosition(to.Position, seconds).SetEase(MoveEase);
        _ = Transform.TweenScale(0, GrowSeconds).SetDelay(seconds).OnComplete(() => EventManager.ActivateOrderMapAcceptButton?.Invoke());
    }
}

/// <summary>Follows the plane sideways, as far as the map goes.</summary>
public sealed class MapCameraController : Component
{
    public required Transform Target { get; init; }
    public float LerpSpeed { get; init; } = 3;
    public required float MinX { get; init; }
    public required float MaxX { get; init; }

    protected override void Frame()
    {
        if (EventManager.OrderMapOpenedForInspect) return;
        var place = Transform.Position;
        var wanted = Maths.Clamp(Target.Position.X, MinX, MaxX);
        Transform.Position = place with { X = Maths.Lerp(place.X, wanted, Maths.Approach(LerpSpeed, Time.Delta)) };
    }
}
