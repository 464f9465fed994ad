namespace Hairpin.Game;

/// <summary>Turns the wheels of a car that is moved without physics.</summary>
public sealed class DummyWheelSpinner : Component
{
    static readonly string[] Names = ["wheel", "tire", "tyre", "rim"];

    List<(Transform Wheel, Vector3 Centre)> _wheels = [];
    float _speed;
    Vector3 _axis;
    bool _spinning;

    /// <param name="speed">In degrees a second.</param>
    /// <param name="axis">In each wheel's own frame.</param>
    public void Begin(SceneObject root, float speed, Vector3 axis)
    {
        FindWheels(root);
        (_speed, _axis, _spinning) = (speed, axis, _wheels.Count > 0);
    }

    public void Stop() => _spinning = false;

    /// <summary>All that has a mesh and is called like a part of a wheel. A part of a part turns with it.</summary>
    public void FindWheels(SceneObject root) => _wheels =
    [
        .. from renderer in root.GetAllInChildren<MeshRenderer>(includeInactive: true)
           where IsWheel(renderer.SceneObject) && !HasWheelAbove(renderer.SceneObject)
           select (renderer.Transform, renderer.Mesh?.Bounds.Center ?? Vector3.Zero),
    ];

    protected override void Frame()
    {
        if (!_spinning) return;
        var turn = Quaternion.CreateFromAxisAngle(_axis, _speed * Time.Delta * Maths.Deg2Rad);
        foreach (var (wheel, centre) in _wheels)
        {
            if (!wheel.Lives()) continue;
            var middle = wheel.TransformPoint(centre);
            wheel.LocalRotation *= turn;
            wheel.Position += middle - wheel.TransformPoint(centre);
        }
    }

    static bool IsWheel(SceneObject part) => Names.Any(name => part.Name.Contains(name, StringComparison.OrdinalIgnoreCase));

    static bool HasWheelAbove(SceneObject part)
    {
        for (var above = part.Parent; above is not null; above = above.Parent)
        {
            if (IsWheel(above) && above.Get<MeshRenderer>() is not null) return true;
        }
        return false;
    }
}
