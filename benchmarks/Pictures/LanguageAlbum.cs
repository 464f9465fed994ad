using Raylib_cs;

namespace Hairpin.Benchmarks;

/// <summary>Each page that stages open, on a sheet that shows it in every language: to be looked at after a text or a layout has changed.</summary>
static class LanguageAlbum
{
    /// <summary>A window that changed its size lays its page anew in the next frames. They take no time, so that nothing moves on.</summary>
    const double NoTime = 1e-4;

    /// <param name="names">Stages, languages and window sizes; without any, all stages and languages in a tall and a wide window.</param>
    public static void Shoot(string folder, string[] names)
    {
        WindowSize[] sizes = [.. names.Select(WindowSize.TryParse).OfType<WindowSize>()];
        string[] languages = [.. Localization.LanguageCodes.Intersect(names)];
        string[] stages = [.. names.Except(sizes.Select(size => size.ToString())).Except(languages)];
        if (sizes is []) sizes = [WindowSize.Usual, new(1280, 720)];
        if (languages is []) languages = [.. Localization.LanguageCodes];

        foreach (var size in sizes) Directory.CreateDirectory(Path.Combine(folder, size.ToString()));
        foreach (var stage in stages is [] ? Stage.Names : stages)
        {
            Dictionary<string, Sheet> sheets = [];
            foreach (var language in languages)
            {
                Shoot(stage, language, sizes, (page, size, picture) =>
                {
                    var file = Path.Combine(folder, size.ToString(), $"{stage}-{page}.png");
                    if (!sheets.TryGetValue(file, out var sheet)) sheets[file] = sheet = new(picture, languages.Length);
                    sheet.Add(picture);
                });
                if (sheets.Count == 0) break;       // a stage without pages has none in any language
            }
            foreach (var (file, sheet) in sheets) sheet.Save(file);
            Console.WriteLine($"{stage}: {sheets.Count / sizes.Length}");
        }
    }

    /// <summary>The game speaks the language from its start, as for a player: some texts are put together when their screen opens.</summary>
    static void Shoot(string stage, string language, WindowSize[] sizes, Action<int, WindowSize, Raylib_cs.Image> keep)
    {
        Environment.SetEnvironmentVariable("LANG", language);
        var page = 0;
        var isPosing = false;
        GameWindow? window = null;
        using var game = GameHost.OnStage(stage, language, photographer: async () =>
        {
            isPosing = true;
            await Wait.Until(() => !isPosing);
        });
        for (; !game.Stage!.IsFinished; game.Frame())
        {
            if (!isPosing) continue;
            page++;
            foreach (var size in sizes)
            {
                window ??= new(game, size) { TakesInput = false, PlaysGame = false };
                window.Resize(size);
                for (var frame = 0; frame < 3; frame++) game.Frame(NoTime);
                keep(page, size, window.Photograph());
            }
            isPosing = false;
        }
        window?.Dispose();
    }

    static void Resize(this GameWindow window, WindowSize size)
    {
        Raylib.SetWindowSize(size.Width, size.Height);
        while (Raylib.GetRenderWidth() != size.Width || Raylib.GetRenderHeight() != size.Height) Raylib.PollInputEvents();
        Canvas.Follow(new(size.Width, size.Height));
    }
}
