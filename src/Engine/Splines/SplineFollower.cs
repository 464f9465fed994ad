namespace Hairpin.Engine;

/// <summary>Puts its object on a spline, facing along it. Without a speed it moves only when it is refreshed.</summary>
public sealed class SplineFollower : Component
{
    /// <summary>None once the spline is destroyed.</summary>
    public Spline? Spline { get => field.Lives() ? field : null; set; }

    /// <summary>Metres along the spline.</summary>
    public float Distance { get; set; }

    /// <summary>Metres a second. The follower stops at the spline's ends.</summary>
    public float Speed { get; set; }

    /// <summary>Moves the object to its place now.</summary>
    public void Refresh()
    {
        if (Spline is not { } spline) return;
        Distance = Maths.Clamp(Distance, 0, spline.Length);
        var parameter = spline.ToParameter(Distance);
        Transform.SetPose(spline.PositionAt(parameter), Rotation.Look(spline.TangentAt(parameter)));
    }

    protected override void Frame()
    {
        if (Speed == 0) return;
        Distance += Speed * Time.Delta;
        Refresh();
    }
}
