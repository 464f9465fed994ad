/*
 * Works on a copy of the save in a temporary folder. From the driving screen it follows each of
 * ScreensBenchmark.Ways, where Press taps a button and Photograph numbers and saves what came up,
 * and then it taps its way back.
 */
namespace Hairpin.Benchmarks;

/// <summary>A picture of each screen to which a saved game leads, opened by taps alone: as <see cref="ScreensBenchmark"/> goes, but in virtual time.</summary>
static class SaveTour
{
    public static void Shoot(string save, string folder, WindowSize size, string? language)
    {
        Directory.CreateDirectory(folder);
        var data = Directory.CreateTempSubdirectory("hairpin-tour-");
        File.Copy(Path.Combine(save, "preferences.db"), Path.Combine(data.FullName, "preferences.db"));
        using (var game = GameHost.Start(folder: data.FullName))
        {
            if (language is not null) Localization.SetLanguage(language);
            Scene.Find<IdleSessionPopupOrchestrator>()!.IsEnabled = false;
            game.Run(3);
            using var window = new GameWindow(game, size) { TakesInput = false, PlaysGame = false };
            int page = 0;
            Photograph("Road");
            foreach (var way in ScreensBenchmark.Ways)
            {
                foreach (var choice in way.Split(' '))
                {
                    // A choice that isn't there gives no picture, and the next one is tried all
                    // the same.
                    if (Press(choice.Split('|')) is { } button) Photograph(button);
                }
                // Twelve tries at most, so a screen that won't close can't hold up the tour.
                for (int tries = 0; tries < 12 && !ScreensBenchmark.IsDriving; tries++) Press(ScreensBenchmark.WaysBack);
            }

            void Photograph(string name) => window.Photograph(Path.Combine(folder, $"{++page:00}-{name.Replace('/', '-')}.png"));

            string? Press(string[] buttons)
            {
                string? found = null;
                // The condition also stores the button it finds; earlier names win.
                if (!game.RunUntil(() => (found = Array.Find(buttons, button => InterfaceProbe.FindButton(button) is not null)) is not null, 3)) return null;
                game.Finger.Tap(found!);
                game.Run(1.6);
                return found;
            }
        }
        // Deleted only after the game is disposed, which used this folder.
        data.Delete(recursive: true);
    }
}
