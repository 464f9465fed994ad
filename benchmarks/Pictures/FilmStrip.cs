using Raylib_cs;

namespace Hairpin.Benchmarks;

/// <summary>Saves what the window shows every ten seconds: 0010.png, 0020.png and so on. Each picture slows its frame.</summary>
sealed class FilmStrip : IDisposable
{
    const int SecondsApart = 10;

    readonly string _folder;
    readonly double _start = Time.Unscaled;
    readonly List<Task> _saving = [];

    public FilmStrip(GameWindow window, string folder)
    {
        _folder = Directory.CreateDirectory(folder).FullName;
        window.Drawn += PhotographIfDue;
    }

    public void Dispose() => Task.WaitAll(_saving);

    void PhotographIfDue()
    {
        var due = (_saving.Count + 1) * SecondsApart;
        if (Time.Unscaled - _start >= due)
        {
            var picture = Raylib.LoadImageFromScreen();
            _saving.Add(Task.Run(() => Photography.Save(picture, Path.Combine(_folder, $"{due:D4}.png"))));
        }
    }
}
