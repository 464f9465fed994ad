using Raylib_cs;

namespace Hairpin.Benchmarks;

/// <summary>Pictures of one size side by side, small enough to be looked at together.</summary>
sealed class Sheet
{
    const int MostWidth = 1920, Gap = 4;

    readonly int _columns, _width, _height;
    Raylib_cs.Image _paper;
    int _pictures;

    public Sheet(Raylib_cs.Image first, int pictures)
    {
        _columns = Math.Min(pictures, first.Width > first.Height ? 3 : 5);
        _width = Math.Min(first.Width, MostWidth / _columns - Gap);
        _height = first.Height * _width / first.Width;
        var rows = (pictures + _columns - 1) / _columns;
        _paper = Raylib.GenImageColor(_columns * (_width + Gap) - Gap, rows * (_height + Gap) - Gap, Raylib_cs.Color.White);
    }

    /// <summary>Puts a picture into the next free place, and frees it.</summary>
    public void Add(Raylib_cs.Image picture)
    {
        var (row, column) = Math.DivRem(_pictures++, _columns);
        Raylib.ImageDraw(
            ref _paper,
            picture,
            new(0, 0, picture.Width, picture.Height),
            new(column * (_width + Gap), row * (_height + Gap), _width, _height),
            Raylib_cs.Color.White);
        Raylib.UnloadImage(picture);
    }

    public void Save(string file) => Photography.Save(_paper, file);
}
