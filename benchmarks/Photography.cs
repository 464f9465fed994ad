using Raylib_cs;

namespace Hairpin.Benchmarks;

static class Photography
{
    /// <summary>What is new on the screen is prepared beside the frame, and comes a few frames later.</summary>
    const int FramesUntilComplete = 12;

    /// <summary>Draws the window until it is complete, and saves what it shows.</summary>
    public static void Photograph(this GameWindow window, string file)
    {
        for (int frame = 1; frame < FramesUntilComplete; frame++) window.Frame();
        window.Drawn += SaveScreen;
        window.Frame();
        window.Drawn -= SaveScreen;

        void SaveScreen() => Save(Raylib.LoadImageFromScreen(), file);
    }

    public static void Save(Raylib_cs.Image picture, string file)
    {
        bool isSaved = Raylib.ExportImage(picture, file);
        Raylib.UnloadImage(picture);
        if (!isSaved)
            throw new IOException($"{file} can't be written.");
    }
}
