namespace Hairpin.Game;

/// <summary>One place beside the road where a cargo is taken or left. It is built when it is first shown.</summary>
public sealed class RoadQuestVisual : Component
{
    Parts? _parts;

    /// <summary>What the place is made of, beside what always stands there.</summary>
    /// <param name="DisableAfterObjects">There until the cargo has changed hands.</param>
    /// <param name="EnableAfterObjects">There from then on.</param>
    /// <param name="TriggerPoint">Shows that somebody waits for the car.</param>
    public sealed record Parts(
        IReadOnlyList<SceneObject> DisableAfterObjects, IReadOnlyList<SceneObject> EnableAfterObjects, SceneObject TriggerPoint);

    /// <summary>Adds the place to this object.</summary>
    public required Func<SceneObject, Parts> Build { get; init; }

    public float TriggerX => Transform.Position.X;

    public void Show()
    {
        SceneObject.Active = true;
        Setup();
    }

    /// <summary>The cargo has yet to change hands, and somebody waits for the car.</summary>
    public void Setup() => Change(isAfter: false, isAwaited: true);

    public void Hide() => SceneObject.Active = false;

    public void After()
    {
        SceneObject.Active = true;
        Change(isAfter: true, isAwaited: false);
    }

    public void Decline() => _parts?.TriggerPoint.Active = false;

    void Change(bool isAfter, bool isAwaited)
    {
        _parts ??= Build(SceneObject);
        foreach (var part in _parts.DisableAfterObjects) part.Active = !isAfter;
        foreach (var part in _parts.EnableAfterObjects) part.Active = isAfter;
        _parts.TriggerPoint.Active = isAwaited;
    }
}
