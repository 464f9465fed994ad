/*
 * Checks the traces of sliding wheels: marks on the road and clouds of smoke. Some tests drive a
 * real car and compare what its wheels give off, while others feed DVK_Skidmarks with points
 * directly and read the mesh that the next frame builds. In that mesh a mark is a group of four
 * vertices, so lengths and darkness can be worked out from chunks of four.
 */
namespace Hairpin.Game.Tests;

public class SkidTests
{
    [Fact]
    public void Marks_and_smoke_come_and_go_together_on_two_surfaces_at_once_beside_the_centre_line()
    {
        using var rig = new CarOnLane(TestLane.TwoSurfaces);
        rig.Car.SetSpeedLimit(36);
        WheelSkidEffects[] wheels = [rig.FrontLeft.Get<WheelSkidEffects>()!, rig.FrontRight.Get<WheelSkidEffects>()!];
        HashSet<(bool, bool)> seen = [];
        for (rig.Driver.Holds = true; Time.Now < 14; rig.Game.Frame())
        {
            // Near standstill smoke and marks are not compared.
            if (rig.Car.speed < 4) continue;
            Assert.All(wheels, wheel => Assert.Equal(wheel.IsSmoking, wheel.IsMarking));
            seen.Add((wheels[0].IsMarking, wheels[1].IsMarking));
        }

        Assert.Equal((0, 1), (rig.FrontLeft.groundIndex, rig.FrontRight.groundIndex));
        // Both states must have occurred, or the comparison in the loop would also pass for wheels
        // that never mark.
        Assert.Superset(new HashSet<(bool, bool)> { (true, true), (false, false) }, seen);
        var strips = DVK_SkidmarksManager.Instance.skidmarks.OfType<DVK_Skidmarks>();
        Assert.All(strips, strip => Assert.True(strip.Get<MeshRenderer>()!.Bounds.Size.X > 10));
    }

    [Fact]
    public void A_trail_drops_close_points_does_not_bridge_a_jump_and_loses_its_oldest_marks()
    {
        using var game = GameHost.Bare();
        var renderer = new MeshRenderer();
        var strip = Scene.Active.Add(new SceneObject("Marks").With(renderer)).Add(new DVK_Skidmarks { maxMarks = 4 });
        var last = -1;
        float[] LengthsAfter(params float[] places)
        {
            // The index of the last mark is kept between calls, so a later call goes on with the
            // same trail.
            foreach (var x in places) last = strip.AddSkidMark(new(x, 0, 0), Vector3.UnitY, 1, 0.3f, last);
            game.Frame();
            return [.. renderer.Mesh!.CopyPositions().Chunk(4).Select(quad => quad[2].X - quad[0].X)];
        }

        // The point at 1.3 is too close to the one at 1 and is dropped, so the last mark runs from
        // 1 to 3 and is 2 long.
        Assert.Equal([0, 0, 2], LengthsAfter(0, 1, 1.3f, 3));
        // There is room for four marks, so 51 and 54 overwrite the two oldest with lengths 1 and
        // 3. The mark at 3 has lost its predecessor and shrinks to 0, and the one at 50 starts
        // afresh instead of bridging 47 m.
        Assert.Equal([1, 3, 0, 0], LengthsAfter(50, 51, 54));
        strip.Clean();
        // Called without places, the helper just draws a frame and reads the mesh.
        Assert.Empty(LengthsAfter());
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(3)]
    public void A_surface_that_does_not_exist_takes_no_marks_and_is_named_in_the_log(int groundIndex)
    {
        using var game = GameHost.Bare();
        var marks = DVK_SkidmarksManager.Instance;
        Assert.Equal(-1, marks.AddSkidMark(Vector3.UnitX, Vector3.UnitY, 1, 0.3f, lastIndex: -1, groundIndex));
        marks.CleanSkidmarks(groundIndex);
        // Adding and cleaning both get the bad index, yet together they leave a single warning.
        Assert.Contains($"Invalid groundIndex {groundIndex}. Valid range: 0-2", Assert.Single(game.Log.Warnings));
    }

    [Fact]
    public void Spinning_over_one_spot_again_and_again_darkens_it_only_so_far()
    {
        using var game = GameHost.Bare();
        var renderer = new MeshRenderer();
        var strip = Scene.Active.Add(new SceneObject("Marks").With(renderer)).Add(new DVK_Skidmarks());
        float DarknessAfter(int passes, float z)
        {
            for (var pass = 0; pass < passes; pass++)
            {
                var last = -1;
                // Points lie 0.35 m apart, and each pass starts 0.13 m further on, wrapped at
                // 0.35, so that the marks of different passes don't coincide. A pass begins with
                // no last mark and is a trail of its own.
                for (var x = pass * 0.13f % 0.35f; x < 7; x += 0.35f)
                    last = strip.AddSkidMark(new(x, 0, z), Vector3.UnitY, intensity: 0.8f, width: 0.3f, last);
            }
            game.Frame();

            // All layers together, in the mean over three metres of the trail.
            return renderer.Mesh!.Vertices.ToArray().Chunk(4)
                .Where(quad => quad[0].Position.X is > 2 and < 5 && MathF.Abs(quad[0].Position.Z - z) < 0.5f)
                .Sum(quad => quad.Average(corner => corner.Color.A) * (quad[2].Position.X - quad[0].Position.X)) / 3;
        }

        // Twenty passes of 0.8 would add up to 16 if they simply piled up; they must stay at 1.5
        // or less. The single pass at z = 1 shows that a fresh spot still gets its full 0.8.
        Assert.InRange(DarknessAfter(passes: 20, z: 0), 0.8f, 1.5f);
        Assert.Equal(0.8f, DarknessAfter(passes: 1, z: 1), 0.1f);
    }

    /// <summary>More than some 40 big puffs cost a frame that is drawn without a graphics card its sixtieth of a second.</summary>
    [Theory]
    [InlineData(CarType.PS_002, false)]
    [InlineData(CarType.PS_002, true)]
    [InlineData(CarType.PS_013, true)]
    public void Wheelspin_makes_a_cloud_but_no_bigger_one_for_more_wheels(CarType type, bool fourWheelDrive)
    {
        using var rig = new CarOnLane(TestLane.Ramp(fourWheelDrive ? 25 : 21), type);
        rig.Driver.FourWheelDrive = fourWheelDrive;
        rig.Hold(3);

        var systems = rig.Car.AllWheelColliders.SelectMany(wheel => wheel.GetAllInChildren<ParticleSystem>());
        // The same upper bound holds for two and for four driven wheels, so the puffs have to be
        // shared out between the wheels.
        Assert.InRange(systems.Where(system => system.Shape == ParticleShape.Puff).Sum(system => system.ParticleCount), 18, 40);
    }
}
