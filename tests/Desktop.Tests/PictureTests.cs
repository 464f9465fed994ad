/*
 * Draws small scenes through the real window on a virtual X screen and judges the photographed
 * pixels. The tests open the screen, then the game, then the window; they set the quality or the
 * renderer, let frames pass and only then photograph. ShowTriangle gives them a glowing shape of
 * known colour and place, and ShareDarker compares two pictures of a whole stage.
 */
using System.Runtime.InteropServices;

namespace Hairpin.Desktop.Tests;

public class PictureTests
{
    static readonly WindowSize Small = new(270, 480);

    [WindowFact]
    public void Things_appear_where_the_camera_says_in_a_wide_window_at_every_tier()
    {
        using var screen = new VirtualScreen(new(640, 480));
        using var game = GameHost.Bare();
        using var window = new GameWindow(game, screen.Size);
        window.Renderer.Multisamples = true;
        var camera = Scene.Active.Add(new SceneObject("Camera") { Position = new(0, 0, -10) }).Add(new Camera());
        // Red and green stand on opposite sides of the middle, so a picture that is upside down or
        // has its sides swapped shows neither where it is looked for.
        var (red, green) = (ShowTriangle(new(2, 3, 0), 0xff0000, yaw: 0), ShowTriangle(new(-2, -3, 0), 0x00ff00, yaw: 0));
        var turnedAway = ShowTriangle(new(2, -3, 0), 0xff0000, yaw: 180);

        foreach (var tier in Enum.GetValues<QualityLevel>())
        {
            QualityController.SetBaseTierManually(tier, keepUserOverrideIfValid: false);
            RenderQuality.Current = RenderQuality.Current with { DepthTexture = tier is QualityLevel.Low or QualityLevel.High };
            camera.IsMirrored = tier == QualityLevel.Medium;
            window.Frame();
            var pixels = screen.Photograph();
            Vector3 At(Vector3 world)
            {
                // Canvas points count upwards from the bottom and pixel rows downwards from the
                // top, hence the minus for Y: a point 100 pixels above the middle lies in row 240
                // - 100 = 140.
                var fromMiddle = (camera.WorldToCanvasPoint(world) - Canvas.Size / 2) * (640 / Canvas.Size.X);
                return pixels[(int)(240 - fromMiddle.Y) * 640 + (int)(320 + fromMiddle.X)];
            }

            Assert.True(At(red) is { X: > 0.7f, Y: < 0.4f }, $"{tier}: {At(red)} isn't red");
            Assert.True(At(green) is { X: < 0.4f, Y: > 0.7f }, $"{tier}: {At(green)} isn't green");
            // Its back is towards the camera, so its place must look like the background in the
            // top left corner.
            Assert.Equal(pixels[0], At(turnedAway));
        }
        Assert.Empty(game.Log.Warnings);
        Assert.Equal(0, glGetError());
    }

    [WindowFact]
    public void Stair_steps_are_smoothed_with_samples_and_without_also_in_a_window_of_odd_size()
    {
        using var screen = new VirtualScreen(new(271, 481));
        using var game = GameHost.Bare();
        using var window = new GameWindow(game, screen.Size);
        Scene.Active.Add(new SceneObject("Camera") { Position = new(0, 0, -5) }).Add(new Camera());
        ShowTriangle(Vector3.Zero, 0xff0000, yaw: 0);

        // The triangle's flanks are about 170 pixels high, and cross a pixel in every row.
        foreach (var (samples, multisamples, least, most) in new[] { (1, false, 0, 0), (4, false, 250, 900), (4, true, 150, 900) })
        {
            RenderQuality.Current = RenderQuality.Current with { Samples = samples };
            window.Renderer.Multisamples = multisamples;
            window.Frame();
            var pixels = screen.Photograph();
            var (outside, inside) = (pixels[0], pixels[240 * 271 + 135]);
            // A mixture is further than 0.08 both from the background, taken at the corner, and
            // from the triangle's colour, taken in the middle of the window.
            Assert.InRange(pixels.Count(pixel => Math.Min((pixel - outside).Length(), (pixel - inside).Length()) > 0.08f), least, most);
        }
        Assert.Equal(0, glGetError());
    }

    /// <summary>There a float has steps of four millimetres, which is two pixels for this camera.</summary>
    [WindowFact]
    public void Forty_kilometres_up_the_road_things_look_as_at_its_foot()
    {
        using var screen = new VirtualScreen(Small);
        using var game = GameHost.Bare();
        using var window = new GameWindow(game, screen.Size);
        var eye = Scene.Active.Add(new SceneObject("Camera") { Angles = new(3, 5, 0) }).Add(new Camera());
        (Vector3[], Vector2) PictureAt(Vector3 place)
        {
            eye.Transform.Position = place - Vector3.UnitZ;
            ShowTriangle(place, 0xff0000, yaw: 7);
            window.Frame();
            // A quarter metre is a whole number of float steps even up there, so the sum isn't
            // rounded and the canvas points can be compared exactly.
            return (screen.Photograph(), eye.WorldToCanvasPoint(place + new Vector3(0.25f, 0.25f, 0)));
        }

        var (near, pointNear) = PictureAt(Vector3.Zero);
        var (far, pointFar) = PictureAt(new(41_000, 7_800, 0));
        Assert.Equal(near, far);
        Assert.Equal(pointNear, pointFar);
    }

    [WindowFact]
    public void A_car_on_the_road_has_its_shadow_its_rust_and_its_headlights()
    {
        using var screen = new VirtualScreen(Small);
        using var game = GameHost.OnStage("FirstCar");
        using var window = new GameWindow(game, Small);
        Vector3[] Picture()
        {
            // In virtual time: by the real clock, slow frames would carry the stage into its next step.
            for (var frame = 0; frame < 3; frame++)
            {
                game.Frame();
                window.Renderer.Draw(new(Small.Width, Small.Height));
                window.Renderer.Show(new(Small.Width, Small.Height));
                // Photograph reads what the X server shows, so the picture has to be swapped to
                // the front first.
                Raylib_cs.Raylib.SwapScreenBuffer();
            }
            return screen.Photograph();
        }
        Vector3[] PictureOf(string step)
        {
            Assert.True(game.RunUntil(() => game.Stage!.CurrentStep.StartsWith(step, StringComparison.Ordinal)));
            Atmosphere.Current = Atmosphere.Current with { Wind = 0 };
            return Picture();
        }

        // It counts from the car on, which is further from the eye than this.
        RenderQuality.Current = RenderQuality.Current with { ShadowDistance = 1 };
        var clean = PictureOf("From behind");
        RenderQuality.Current = RenderQuality.Current with { Shadows = false };
        var shadowless = Picture();
        Assert.InRange(ShareDarker(clean, than: shadowless), 0.01, 0.15);
        // Shadows are still off here, as in the picture it is compared with, so no shadow is
        // counted as rust.
        Assert.InRange(ShareDarker(PictureOf("Rusty"), than: shadowless), 0.002, 0.1);

        var lit = PictureOf("By night");
        RenderQuality.Current = RenderQuality.Current with { MaxLights = 0 };
        Assert.InRange(ShareDarker(Picture(), than: lit), 0.005, 0.4);
        Assert.Empty(game.Log.Errors);
        Assert.Equal(0, glGetError());
    }

    [WindowFact]
    public void A_steady_frame_makes_no_garbage_and_graphics_memory_goes_with_its_meshes()
    {
        using var screen = new VirtualScreen(Small);
        using var game = GameHost.OnStage("Particles");
        using var window = new GameWindow(game, Small);
        Assert.True(game.RunUntil(() => game.Stage!.IsFinished));
        game.Run(seconds: 2);
        while (!window.Renderer.IsWarm) window.Frame();

        var garbage = new long[30];
        for (var frame = 0; frame < garbage.Length; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            window.Frame();
            garbage[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.InRange(garbage.Count(bytes => bytes > 0), 0, 2);
        Assert.True(window.Renderer.Store.MeshCount > 30);

        Scene.Active.Unload();
        for (var frame = 0; frame < 400; frame++)
        {
            // Only the renderer runs now, with tiny pictures; it is given 400 of them to let go of
            // the unloaded scene's meshes.
            window.Renderer.Draw(new(8, 8));
            window.Renderer.Show(new(8, 8));
        }
        Assert.Equal(1, window.Renderer.Store.MeshCount);      // the triangle that smooths the picture
    }

    /// <summary>
    /// Gives an error recorded since it was last asked, or 0 for none. It needs the window's
    /// context, so it is asked before the window is disposed of.
    /// </summary>
    [DllImport("libGL.so.1")]
    static extern int glGetError();

    /// <summary>
    /// A pixel counts as 1 if its three channels together are more than 0.2 lower, otherwise as 0,
    /// and the average is the share: grey of 0.5 against grey of 0.6 is 0.3 lower and counts.
    /// </summary>
    static double ShareDarker(Vector3[] picture, Vector3[] than) =>
        picture.Zip(than).Average(pair => Vector3.Sum(pair.Second - pair.First) > 0.2f ? 1 : 0);

    /// <summary>
    /// Two wide and two high, with its front towards negative Z at yaw 0, where the tests put their
    /// cameras. It returns its place, so that a caller can keep the point to look at.
    /// </summary>
    static Vector3 ShowTriangle(Vector3 at, uint color, float yaw)
    {
        var material = new Material("Lamp");
        material.SetColor(Material.BaseColor, Color.Hex(color));
        material.SetFloat(Material.Glow, 1);
        Vector3[] corners = [new(-1, -1, 0), new(0, 1, 0), new(1, -1, 0)];
        var vertices = corners.Select(corner => new Vertex(corner, -Vector3.UnitZ, Color.White));
        var mesh = new Mesh("Triangle", [.. vertices], [0, 1, 2], [material]);
        Scene.Active.Add(new SceneObject("Triangle") { Position = at, Angles = new(0, yaw, 0) }.With(new MeshRenderer { Mesh = mesh }));
        return at;
    }
}
