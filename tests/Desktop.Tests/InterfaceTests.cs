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
        foreach (var (width, height) in new[] { (270, 480), (900, 1600), (800, 480) })
        {
            screen.Do($"search --name Hairpin windowsize {width} {height} windowmove 0 0");
            for (var frame = 0; frame < 10; frame++)
                window.Frame();
            var pixels = screen.Photograph();
            Vector3 At(int x, int y) => pixels[y * height / 1920 * 900 + width / 2 + (x - 540) * height / 1920];

            Assert.InRange(Vector3.Distance(new(0.5f, 0, 0.5f), At(300, 300)), 0, 0.02f);
            Assert.All([At(110, 110), At(300, 1620), pixels[0]], pixel => Assert.Equal(Vector3.UnitZ, pixel));
        }
    }
}
