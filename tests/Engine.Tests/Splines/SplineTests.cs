/*
 * Measures Spline against a half circle, for which position, length and direction are known
 * exactly. With the angle in radians, the distance along the arc is the angle times Radius, which
 * links every expected value. The objects never join a scene, so no loop is needed. Points are
 * unevenly spaced, so a parameter can't pass for a share of the length.
 */
namespace Hairpin.Engine.Tests;

public class SplineTests
{
    const float Radius = 10;
    static readonly Vector3 Centre = new(100, 5, 0);

    /// <summary>Half a circle from -x over +z to +x, its points ever further apart. Like a specimen, it never wakes.</summary>
    static Spline HalfCircle() => new SceneObject("Arc") { Position = Centre }
        .Add(new Spline(Enumerable.Range(0, 25).Select(i => OnCircle(MathF.PI * (i + i * i / 24f) / 48) - Centre)));

    static Vector3 OnCircle(float angle) => Centre + Radius * new Vector3(-MathF.Cos(angle), 0, MathF.Sin(angle));

    [Theory]
    [InlineData(0.3f)]
    [InlineData(1.5f)]
    [InlineData(2.7f)]
    public void Every_way_to_name_a_place_finds_the_same_one(float angle)
    {
        var spline = HalfCircle();
        var place = OnCircle(angle);

        Assert.Equal(MathF.PI * Radius, spline.Length, 0.02f);
        Assert.InRange(Vector3.Distance(place, spline.PositionAtDistance(angle * Radius)), 0, 0.01f);
        Assert.Equal(angle * Radius, spline.ToDistance(spline.ParameterAtX(place.X)), 0.01f);
        // The circle lies flat, so a place lifted straight up still has the same nearest point.
        Assert.Equal(angle * Radius, spline.ToDistance(spline.NearestParameter(place + Vector3.UnitY)), 0.01f);
        // The expected direction is the derivative of OnCircle.
        Assert.InRange(Maths.Angle(new(MathF.Sin(angle), 0, MathF.Cos(angle)), spline.TangentAtDistance(angle * Radius)), 0, 0.5f);
    }

    [Fact]
    public void Places_beyond_the_ends_are_the_ends()
    {
        var spline = HalfCircle();

        Assert.Equal((0, 1), (spline.ToParameter(-3), spline.ToParameter(1000)));
        Assert.Equal((0, spline.Length), (spline.ToDistance(-1), spline.ToDistance(2)));
        Assert.Equal(1, spline.ParameterAtX(500), 1e-5f);
    }

    [Fact]
    public void X_is_found_on_a_spline_that_runs_backwards()
    {
        // x falls from 20 to 0 while y rises from 0 to 4, so x = 5 lies three quarters along, at y
        // = 3.
        var spline = new SceneObject("Line").Add(new Spline(new Vector3(20, 0, 0), new Vector3(0, 4, 0)));

        Assert.Equal(3, spline.PositionAt(spline.ParameterAtX(5)).Y, 1e-4f);
    }

    [Fact]
    public void A_follower_stands_on_its_spline_and_faces_along_it()
    {
        var spline = HalfCircle();
        var follower = new SceneObject("Follower").Add(new SplineFollower { Spline = spline, Distance = spline.Length / 2 });

        // Called by hand, as no frame runs for an object outside a scene.
        follower.Refresh();

        Assert.InRange(Vector3.Distance(OnCircle(MathF.PI / 2), follower.Transform.Position), 0, 0.01f);
        Assert.Equal(90, follower.Transform.EulerAngles.Y, 0.5f);
    }
}
