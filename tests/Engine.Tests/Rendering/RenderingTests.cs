/*
 * Covers material overrides, the choice and projection of cameras, particles and decals, without
 * looking at any drawn pixels. Tests that need a scene or passing time use a TestLoop made anew
 * for each test, while the override test works on bare objects. Expected values come from simple
 * geometry and motion, with the random variation of particles set to 0.
 */
namespace Hairpin.Engine.Tests;

public sealed class RenderingTests : IDisposable
{
    readonly TestLoop _loop = new();

    public void Dispose() => _loop.Dispose();

    [Fact]
    public void Overrides_belong_to_one_renderer_and_follow_their_slot_into_a_new_mesh()
    {
        Material paint = new("paint"), glass = new("glass");
        paint.SetFloat(Material.Rust, 0.1f);
        var mesh = new Mesh("Body", [], [], [paint, glass]);
        MeshRenderer mine = new() { Mesh = mesh }, other = new() { Mesh = mesh };

        mine.Overrides.SetFloat(Material.Rust, 0.5f);
        // An override for a named material beats the one for the whole renderer. In the new mesh
        // paint moves from slot 0 to slot 1 and takes its 1 along, while glass gets the general
        // 0.5.
        mine.OverridesOf("paint").SetFloat(Material.Rust, 1);
        mine.Mesh = new Mesh("Dressed", [], [], [glass, paint]);

        Assert.Equal(0.5f, mine.SurfaceOf(0).GetFloat(Material.Rust));
        Assert.Equal(1, mine.SurfaceOf(1).GetFloat(Material.Rust));
        Assert.Equal(0.1f, other.SurfaceOf(0).GetFloat(Material.Rust));
    }

    [Fact]
    public void The_camera_enabled_last_is_shown_unless_another_has_priority()
    {
        Camera Add(int priority) => _loop.Add(new SceneObject("Camera")).Add(new Camera { Priority = priority });
        Camera road = Add(0), clip = Add(1), tuning = Add(0);

        Assert.Same(clip, Camera.Current);
        // The clip wins by priority although tuning was enabled later. Once it is gone, the two
        // with priority 0 are left and the later one is shown.
        clip.SceneObject.Destroy();
        Assert.Same(tuning, Camera.Current);
        tuning.IsEnabled = false;
        Assert.Same(road, Camera.Current);
    }

    [Fact]
    public void Seen_from_the_valley_the_road_runs_to_the_right()
    {
        var camera = _loop.Add(new SceneObject("Camera") { Position = new(0, 0, -10) }).Add(new Camera { FieldOfView = 90 });

        // At 90 degrees and a distance of 10, half the height spans 10 units, or 960 canvas
        // pixels. So x = 5 lies 480 right of the middle at 540, and y = 10 lies on the edge at
        // 1920.
        Assert.InRange(Vector2.Distance(new(540 + 480, 1920), camera.WorldToCanvasPoint(new(5, 10, 0))), 0, 0.1f);
        Assert.False(camera.IsInFront(new(0, 0, -11)));
    }

    [Theory]
    [InlineData(20)]
    [InlineData(60)]
    public void A_moving_emitter_leaves_an_even_trail_at_any_frame_rate(int framesASecond)
    {
        // At 20 units and 100 particles a second the gap is 0.2, and a life of 0.5 s leaves about
        // 50 alive. At 20 frames a second five particles fall in one frame and must be spread
        // along its path.
        var dust = new ParticleSystem { Rate = 100, StartSpeed = 0, StartLifetime = 0.5f, Variation = 0 };
        _loop.Add(new SceneObject("Wheel").With(dust));
        for (var frame = 0; frame < framesASecond; frame++)
        {
            dust.Transform.Position += new Vector3(20f / framesASecond, 0, 0);
            _loop.Loop.Frame(1.0 / framesASecond);
        }

        Assert.InRange(dust.ParticleCount, 49, 51);
        for (var i = 2; i < dust.ParticleCount; i++) Assert.Equal(0.2f, dust[i].Position.X - dust[i - 1].Position.X, tolerance: 0.01f);
    }

    [Fact]
    public void A_burst_is_capped_flies_like_a_stone_and_ends()
    {
        var chips = new ParticleSystem
        {
            IsEmitting = false,
            MaxParticles = 8,
            StartSpeed = 10,
            Spread = 0,
            Variation = 0,
            Gravity = 10,
            StartLifetime = 1.5f,
        };
        _loop.Add(new SceneObject("Wheel").With(chips));

        chips.Emit(20);
        _loop.Run(seconds: 1);
        Assert.Equal(8, chips.ParticleCount);
        // After one second: 10 forwards, and half of 10 times 1 squared, or 5, downwards.
        Assert.InRange(Vector3.Distance(new(0, -5, 10), chips[7].Position), 0, 0.3f);

        _loop.Run(seconds: 0.6);
        Assert.Equal(0, chips.ParticleCount);
    }

    [Fact]
    public void A_decal_lands_on_the_near_side_only_and_is_not_cut_again_when_the_car_moves()
    {
        var body = new MeshRenderer { Mesh = Model.Load("models/cars/PS_002.glb")["body"].Mesh };
        var decal = new Decal { Target = body, Material = new("Number"), Size = new(0.4f, 0.2f, 4) };
        // Turned by -90 degrees it looks along -x into the car. Its depth of 4 could reach the far
        // side too, which the check on the patch's centre rules out.
        var door = new SceneObject("Door") { Position = new(0.8f, 0.6f, 0), Angles = new(0, -90, 0), Components = { decal } };
        _loop.Add(new SceneObject("Car") { Components = { body }, Children = { door } });

        var patch = decal.Patch!;
        body.Transform.SetPose(new(500, 80, 1), Rotation.Euler(-20, 90, 0));

        Assert.True(patch.TriangleCount > 0 && patch.Bounds.Center.X > 0.5f);
        Assert.Same(patch, decal.Patch);
    }
}
