/*
 * Draws small pages in a window on a virtual screen and compares single pixels of a photograph
 * with the colours expected there. Each test builds its page in the active scene, lets the window
 * run some frames and only then photographs. The local At functions turn page coordinates, 1080 by
 * 1920, into an index in the photograph.
 */
namespace Hairpin.Desktop.Tests;

public class InterfaceTests
{
    [WindowFact]
    public void The_interface_is_blended_over_the_window_and_follows_it_through_resizes()
    {
        using var screen = new VirtualScreen(new(900, 1600));
        using var game = GameHost.Bare();
        using var window = new GameWindow(game, new(270, 480));
        var disc = Kit.Shape(new(100, 100, 400, 400), new Plate(Theme.Round, Color.Hex(0xFF0000, alpha: 0.5f)));
        Scene.Active.Add(Kit.Layer("Page", 0, disc).With(new Backdrop { Tint = Color.Hex(0x0000FF) }));

        // The largest needs a texture of another size.
        foreach (var (width, height) in new[] { (270, 480), (900, 1600), (600, 480) })
        {
            screen.Do($"search --name Hairpin windowsize {width} {height} windowmove 0 0");
            for (var frame = 0; frame < 10; frame++) window.Frame();
            var pixels = screen.Photograph();
            // The page is scaled by height and centred across the window, while a row of the
            // photograph stays 900 pixels long. At 600 by 480, (300, 300) gives row 75 and column
            // 300 - 60 = 240. The row must be rounded down before it is multiplied by 900, or the
            // index would slip sideways.
            Vector3 At(int x, int y) => pixels[y * height / 1920 * 900 + width / 2 + (x - 540) * height / 1920];

            Assert.InRange(Vector3.Distance(new(0.5f, 0, 0.5f), At(300, 300)), 0, 0.02f);
            // (110, 110) is inside the disc's square but about 269 from its centre, beyond the
            // radius of 200, so the corner must show pure blue.
            Assert.All([At(110, 110), At(300, 1620), pixels[0]], pixel => Assert.Equal(Vector3.UnitZ, pixel));
        }
    }

    /// <summary>A lamp in 3D fills the middle of its image: over the blue page, under a green bar, and again after a pause.</summary>
    [WindowFact]
    public void A_figure_lies_between_the_things_of_its_page_and_lets_them_show_round_it()
    {
        using var screen = new VirtualScreen(new(270, 480));
        using var game = GameHost.Bare();
        using var window = new GameWindow(game, screen.Size);
        var lamp = new Material("Lamp");
        lamp.SetColor(Material.BaseColor, Color.Hex(0xFF0000));
        lamp.SetFloat(Material.Glow, 1);
        Vector3[] corners = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)];
        Vertex[] vertices = [.. corners.Select(corner => new Vertex(corner, -Vector3.UnitZ, Color.White))];
        // Both triangles wind so that their normals point to -Z, like the normals of the vertices.
        var square = new MeshRenderer { Mesh = new("Square", vertices, [0, 1, 2, 0, 2, 3], [lamp]) };
        var figure = Kit.Figure(new(240, 660, 600, 600), new SceneObject("Figure").With(square), metres: 4, middle: default, angles: default);
        var bar = Kit.Group("Bar", new(240, 940, 600, 40)).Add(new Image { Color = Color.Hex(0x00FF00) });
        var page = Scene.Active.Add(Kit.Layer("Page", 0, figure, bar).With(new Backdrop { Tint = Color.Hex(0x0000FF) }));

        for (var time = 0; time < 2; time++)
        {
            page.Active = true;
            window.Frame();
            window.Frame();
            var pixels = screen.Photograph();
            Vector3 At(int x, int y) => pixels[y / 4 * 270 + x / 4];

            // 80 above the figure's centre, so on the lamp but clear of the bar, which covers 940
            // to 980.
            Assert.True(At(540, 880) is { X: > 0.7f, Z: < 0.4f }, $"{At(540, 880)} isn't red");
            Assert.Equal(Vector3.UnitY, At(540, 960));
            // 40 in from the corner of the figure's image, where the lamp doesn't reach and the
            // page must show unchanged.
            Assert.Equal(Vector3.UnitZ, At(280, 700));
            page.Active = false;
            for (var frame = 0; frame < 125; frame++) window.Frame();
        }
        Assert.Empty(game.Log.Warnings);
    }
}
