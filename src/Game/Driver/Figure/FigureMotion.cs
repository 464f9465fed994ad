/*
 * Moves a figure's joints by unscaled time. Created groups the pose rows by name and keeps the
 * charm's place at rest; Frame then turns the joints of the chosen pose and sets eyes, charm and
 * hop from the clock. Cheer only sets the time until which the cheering pose replaces Pose.
 */
namespace Hairpin.Game;

/// <summary>Lets a figure stand in a pose, sway, blink and cheer.</summary>
public sealed class FigureMotion(FigureJoints joints) : Component
{
    const string Idle = "idle", Cheering = "cheer";
    const float BlinkEvery = 3.4f, BlinkSeconds = 0.12f, ShutEye = 0.12f;
    const float CheerSeconds = 1.2f, HopHeight = 0.16f, Quickness = 12;

    [Inject] CrestwayData _sheets = null!;

    Dictionary<string, JointPose[]> _poses = null!;
    Vector3 _charm;
    double _cheersUntil;

    /// <summary>The pose in which it stands.</summary>
    public string Pose { get; set; } = Idle;

    /// <summary>It throws up its arms and hops.</summary>
    public void Cheer() => _cheersUntil = Time.Unscaled + CheerSeconds;

    protected override void Created()
    {
        _poses = _sheets.DriverPoses.GroupBy(row => row.Pose).ToDictionary(pose => pose.Key, pose => pose.ToArray());
        _charm = joints["charm"].Transform.LocalPosition;
    }

    protected override void Frame()
    {
        var now = Time.Unscaled;
        var cheers = now < _cheersUntil;
        var sway = MathF.Sin((float)now * 2);
        // A pose without rows throws here; a joint that the pose doesn't list keeps its angle.
        foreach (var row in _poses[cheers ? Cheering : Pose])
        {
            var joint = joints[row.Joint].Transform;
            var goal = Rotation.Euler(new Vector3(row.X, row.Y, row.Z) + SwayOf(row.Joint) * sway);
            // Starting from the present angle lets a change of pose blend instead of jump.
            joint.LocalRotation = Quaternion.Slerp(joint.LocalRotation, goal, Maths.Approach(Quickness, Time.UnscaledDelta));
        }
        joints["eyes"].Transform.LocalScale = new(1, now % BlinkEvery < BlinkSeconds ? ShutEye : 1, 1);
        joints["charm"].Transform.LocalPosition = _charm + Vector3.UnitY * 0.03f * MathF.Cos((float)now * 1.6f);
        // The sine makes one full turn in 1.2 seconds, so its absolute value gives two hops,
        // highest with 0.9 and 0.3 seconds left.
        var hop = cheers ? MathF.Abs(MathF.Sin((float)(_cheersUntil - now) / CheerSeconds * 2 * MathF.PI)) : 0;
        Transform.LocalPosition = Transform.LocalPosition with { Y = hop * HopHeight };
    }

    /// <summary>Degrees.</summary>
    static Vector3 SwayOf(string joint) => joint switch
    {
        "body" => new(0, 0, 1.5f),
        "head" => new(0, 2, -1.5f),
        "tail" => new(0, 6, 0),
        "charm" => new(0, 20, 0),
        _ => Vector3.Zero,
    };
}
