namespace Hairpin.Game;

/// <summary>A place for a car in the garage, and how the camera goes round it. Angles are in degrees.</summary>
public sealed class GarageCarPoint : Component
{
    const float SettlingSeconds = 0.5f;
    const float NearestCamera = 5.6f;

    /// <summary>The camera's distance, in half diagonals of a car: then the car fits the picture from every side.</summary>
    const float CameraDistance = 3.6f;

    /// <summary>Its distance in heights of a car: then the car fits between its name and the panel.</summary>
    const float DistanceForHeight = 3.3f;

    /// <summary>
    /// What is higher than this, and this more for each metre of distance, would reach into the title, unless the camera went up with it.
    /// </summary>
    const float HeightBelowTitle = 0.7f, HeightForDistance = 0.174f;

    /// <summary>Whose car stands here; only the garage of an event says so.</summary>
    public LevelData? LevelData { get; set; }

    /// <summary>How far the camera may turn. No limits if both are 0.</summary>
    public float MinY { get; init; }

    /// <inheritdoc cref="MinY"/>
    public float MaxY { get; init; }

    /// <summary>How wide the camera sees while it spins.</summary>
    public float MaxFOV { get; init; } = 66;

    public float RotationSpeedY { get; init; } = 24;
    public float DampingY { get; init; } = 6;

    /// <summary>From the middle of the place to the camera, so below 0. It follows the size of the car that stands here.</summary>
    public float CameraLocalZPos { get; private set; } = -NearestCamera;

    /// <summary>How much higher than usual the camera and what it looks at are, for a tall car.</summary>
    public float CameraLift { get; private set; }

    /// <summary>Of the car that stands here, or of its cover.</summary>
    public float Height { get; private set; }

    /// <summary>Where the place goes while cars are delivered.</summary>
    public Transform? TargetDeliverPoint { get; init; }

    public Vector3 DefaultPosition { get; init; }
    public Vector3 DefaultRotation { get; init; }

    public Transform CarPoint => Transform;

    public void SetDeliverPosition()
    {
        if (TargetDeliverPoint is not { } target) return;
        Transform.LocalPosition = target.LocalPosition;
        Transform.LocalEulerAngles = target.LocalEulerAngles;
    }

    public void SetDefaultPosition()
    {
        Transform.LocalPosition = DefaultPosition;
        Transform.LocalEulerAngles = DefaultRotation;
    }

    /// <summary>Puts a car here, its front where the place looks, and lets it settle on its springs.</summary>
    public void Take(SceneObject car)
    {
        car.SetParent(SceneObject);
        car.Transform.LocalPosition = Vector3.Zero;
        car.Transform.LocalRotation = Quaternion.Identity;
        FitCamera(car);
        if (car.Get<Rigidbody>() is { } body) Settle(body).Forget();
    }

    /// <summary>Holds the camera at the distance from which all of it is seen: a car, or the cover over one.</summary>
    public void FitCamera(SceneObject shown)
    {
        var size = SizeOf(shown);
        Height = size.Y;
        var distance = MathF.Max(CameraDistance * new Vector2(size.X, size.Z).Length() / 2, DistanceForHeight * size.Y);
        CameraLocalZPos = -MathF.Max(NearestCamera, distance);
        CameraLift = MathF.Max(0, size.Y - HeightBelowTitle + HeightForDistance * CameraLocalZPos);
    }

    /// <summary>Of its body and all that it wears.</summary>
    static Vector3 SizeOf(SceneObject car)
    {
        var place = car.Transform.Position;
        var bounds = new Bounds(place, place);
        foreach (var part in car.GetAllInChildren<MeshRenderer>()) bounds = bounds.Including(part.Bounds);
        return bounds.Size;
    }

    async Task Settle(Rigidbody body)
    {
        body.IsKinematic = true;
        body.Teleport(Transform.Position, Transform.Rotation);
        await Wait.Frames(3, body.Lifetime);
        if (body.SceneObject.Parent == SceneObject) body.IsKinematic = false;
        await Wait.Seconds(SettlingSeconds, body.Lifetime);
        if (body.SceneObject.Parent == SceneObject) body.IsKinematic = true;
    }
}
