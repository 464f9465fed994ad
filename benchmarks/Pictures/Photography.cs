using Raylib_cs;

namespace Hairpin.Benchmarks;

static class Photography
{
    /// <summary>A control's look comes a frame after it. By the real clock, new things are prepared beside the frames and come later still.</summary>
    static int FramesUntilComplete => Application.IsVirtual ? 2 : 12;

    public static void Photograph(this GameWindow window, string file) => Save(window.Photograph(), file);

    /// <summary>Draws the window until it is complete, and returns what it shows.</summary>
    public static Raylib_cs.Image Photograph(this GameWindow window)
    {
        var picture = default(Raylib_cs.Image);
        for (var frame = FramesUntilComplete; frame > 1; frame--) window.Frame();
        window.Drawn += TakePicture;
        window.Frame();
        window.Drawn -= TakePicture;
        return picture;

        void TakePicture() => picture = Raylib.LoadImageFromScreen();
    }

    public static void Save(Raylib_cs.Image picture, string file)
    {
        bool isSaved = Raylib.ExportImage(picture, file);
        Raylib.UnloadImage(picture);
        if (!isSaved) throw new IOException($"{file} can't be written.");
    }
}
