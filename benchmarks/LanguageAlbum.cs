namespace Hairpin.Benchmarks;

/// <summary>A picture of each screen that stages open, in every language: to be looked at after a text or a layout has changed.</summary>
static class LanguageAlbum
{
    /// <param name="names">Stages and languages; without any, all of them.</param>
    public static void Shoot(string folder, WindowSize size, string[] names)
    {
        Directory.CreateDirectory(folder);
        var languages = Localization.LanguageCodes.Intersect(names).ToList();
        var stages = names.Except(languages).ToList();
        foreach (string stage in stages is [] ? Stage.Names : stages)
        {
            int pages = 0;
            foreach (string language in languages is [] ? Localization.LanguageCodes : languages)
                pages = Shoot(folder, size, stage, language);
            Console.WriteLine($"{stage}: {pages}");
        }
    }

    /// <summary>The game speaks the language from its start, as for a player: some texts are put together when their screen opens.</summary>
    static int Shoot(string folder, WindowSize size, string stage, string language)
    {
        Environment.SetEnvironmentVariable("LANG", language);
        using var game = GameHost.OnStage(stage, language);
        int page = 0;
        GameWindow? window = null;
        for (string last = ""; !game.Stage!.IsFinished; game.Frame())
        {
            if (game.Stage.CurrentStep == last) continue;
            last = game.Stage.CurrentStep;
            if (last != $"in {language}") continue;

            page++;
            game.Run(0.05);     // the shortest reading stays for a tenth
            window ??= new(game, size) { TakesInput = false, PlaysGame = false };
            window.Photograph(Path.Combine(folder, $"{stage}-{page}-{language}.png"));
        }
        window?.Dispose();
        return page;
    }
}
