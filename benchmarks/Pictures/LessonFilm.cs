using Hairpin.Pace;

namespace Hairpin.Benchmarks;

/// <summary>The first minutes of a player who learns the game: a picture of the real window every ten seconds, played in virtual time.</summary>
static class LessonFilm
{
    const int SecondsApart = 10;

    public static void Shoot(double minutes, WindowSize size, string folder)
    {
        Directory.CreateDirectory(folder);
        GameWindow? window = null;
        var due = SecondsApart;
        foreach (var (what, minute, _, _, _) in Ladder.Climb(minutes / 60, afterFrame: PhotographIfDue))
            Console.WriteLine($"{minute,4:0.0}  {what}");
        window?.Dispose();

        void PhotographIfDue(GameHost game)
        {
            window ??= new(game, size) { TakesInput = false };
            if (Time.Unscaled < due) return;
            window.Photograph(Path.Combine(folder, $"{due:D4}.png"));
            due += SecondsApart;
        }
    }
}
