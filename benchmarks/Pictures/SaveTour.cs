namespace Hairpin.Benchmarks;

/// <summary>A picture of each screen to which a saved game leads, opened by taps alone: as <see cref="ScreensBenchmark"/> goes, but in virtual time.</summary>
static class SaveTour
{
    /// <param name="names">A language, and the ways to go, if it isn't to be all of them.</param>
    public static void Shoot(string save, string folder, WindowSize size, string[] names)
    {
        var language = names.Intersect(Localization.LanguageCodes).FirstOrDefault();
        string[] ways = [.. names.Except(Localization.LanguageCodes)];
        Directory.CreateDirectory(folder);
        var data = Directory.CreateTempSubdirectory("hairpin-tour-");
        File.Copy(Path.Combine(save, "preferences.db"), Path.Combine(data.FullName, "preferences.db"));
        using (var game = GameHost.Start(folder: data.FullName))
        {
            if (language is not null) Localization.SetLanguage(language);
            Scene.Find<IdleSessionPopupOrchestrator>()!.IsEnabled = false;
            game.Run(3);
            using var window = new GameWindow(game, size) { TakesInput = false, PlaysGame = false };
            var page = 0;
            Photograph("Road");
            foreach (var way in ways is [] ? ScreensBenchmark.Ways : ways)
            {
                foreach (var choice in way.Split(' '))
                {
                    if (Press(choice.Split('|')) is { } button) Photograph(button);
                }
                for (var tries = 0; tries < 12 && !ScreensBenchmark.IsDriving; tries++) Press(ScreensBenchmark.WaysBack);
            }

            void Photograph(string name) => window.Photograph(Path.Combine(folder, $"{++page:00}-{name.Replace('/', '-')}.png"));

            string? Press(string[] buttons)
            {
                string? found = null;
                if (!game.RunUntil(() => (found = Array.Find(buttons, button => InterfaceProbe.FindButton(button) is not null)) is not null, 3)) return null;
                game.Finger.Tap(found!);
                game.Run(1.6);
                return found;
            }
        }
        data.Delete(recursive: true);
    }
}
