using Hairpin.Pace;
using Raylib_cs;

namespace Hairpin.Benchmarks;

/// <summary>The first minutes of a player who learns the game: a picture of the real window every ten seconds, played in virtual time.</summary>
static class LessonFilm
{
    const int SecondsApart = 10;

    /// <summary>What is new on the screen is prepared beside the frame, and comes a few frames later.</summary>
    const int FramesUntilComplete = 12;

    public static void Shoot(double minutes, WindowSize size, string folder)
    {
        Directory.CreateDirectory(folder);
        GameWindow? window = null;
        int due = SecondsApart, frames = 0;
        foreach (var (what, minute, _, _, _) in Ladder.Climb(minutes / 60, afterFrame: PhotographIfDue))
            Console.WriteLine($"{minute,4:0.0}  {what}");
        window?.Dispose();

        void PhotographIfDue(GameHost game)
        {
            if (window is null)
            {
                window = new(game, size) { TakesInput = false };
                window.Drawn += PhotographWhenComplete;
            }
            if (Time.Unscaled < due) return;
            for (frames = 1; frames <= FramesUntilComplete; frames++) window.Frame();
            due += SecondsApart;
        }

        void PhotographWhenComplete()
        {
            if (frames < FramesUntilComplete) return;
            var picture = Raylib.LoadImageFromScreen();
            Raylib.ExportImage(picture, Path.Combine(folder, $"{due:D4}.png"));
            Raylib.UnloadImage(picture);
        }
    }
}
