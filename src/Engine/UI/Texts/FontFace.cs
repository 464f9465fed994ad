using System.Buffers.Binary;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Hairpin.Engine;

/// <summary>
/// One font file. Every character is written with the language's own face, or else with the first that has it, so a text may mix
/// scripts and no label has to change its font. The faces are shared by all games of the process.
/// </summary>
sealed class FontFace
{
    /// <summary>Texts are shaped once, at this size, and scaled.</summary>
    const float ShapingSize = 256;

    static readonly Lazy<FontFace[]> All = new(() =>
        [new(LocalizationFonts.Default, 1), new("MPlusRounded-Black", 1), new("Mitr-Bold", 1.08f), new("NotoSansKR-Black", 1)]);

    readonly Lock _lock = new();
    readonly string _name;
    readonly SKFont _font;
    readonly SKShaper _shaper;
    readonly float _zoom;

    /// <param name="zoom">Makes a face that runs small look as large as the others.</param>
    FontFace(string name, float zoom)
    {
        var typeface = ContentFiles.Read($"fonts/{name}.ttf", file => SKTypeface.FromStream(new MemoryStream(RequireWhole(file))));
        _font = new SKFont(typeface) { Subpixel = true, Hinting = SKFontHinting.None };
        _shaper = new SKShaper(typeface);
        _zoom = zoom;
        _name = name;
    }

    /// <summary>Of a file whose end is missing the library would take what there is. The file begins with a list of its tables.</summary>
    static byte[] RequireWhole(byte[] file)
    {
        for (var table = 12; table < 12 + 16 * BinaryPrimitives.ReadUInt16BigEndian(file.AsSpan(4)); table += 16)
        {
            var start = BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(table + 8));
            var length = BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(table + 12));
            if ((long)start + length > file.Length) throw new InvalidDataException("Its end is missing.");
        }
        return file;
    }

    public static FontFace Main => All.Value[0];

    public static FontFace? For(int character)
    {
        var own = LocalizationFonts.For(Localization.LanguageCode);
        FontFace? found = null;
        foreach (var face in All.Value)
        {
            if ((found is null || face._name == own) && face.Has(character)) found = face;
        }
        return found;
    }

    /// <summary>
    /// Adds the glyphs of a text, starting at <paramref name="pen"/>, and returns its width. Lengths are shares of the font size.
    /// </summary>
    public float Shape(string text, float pen, Ink ink, List<Glyph> glyphs)
    {
        lock (_lock)
        {
            _font.Size = ShapingSize * _zoom;
            var shaped = _shaper.Shape(text, _font);
            for (var i = 0; i < shaped.Codepoints.Length; i++)
            {
                var position = new Vector2(pen + shaped.Points[i].X / ShapingSize, -shaped.Points[i].Y / ShapingSize);
                glyphs.Add(new Glyph(this, (ushort)shaped.Codepoints[i], position, ink));
            }
            return shaped.Width / ShapingSize;
        }
    }

    bool Has(int character)
    {
        lock (_lock)
            return _font.ContainsGlyph(character);
    }

    public SKPath? Outline(ushort glyph, int size)
    {
        lock (_lock)
        {
            _font.Size = size * _zoom;
            return _font.GetGlyphPath(glyph);
        }
    }
}

/// <summary>A letter, or an icon that stands among the letters.</summary>
readonly record struct Glyph(FontFace? Face, ushort Id, Vector2 Position, Ink Ink, Sprite? Icon = null);

/// <summary>What the marks of a text say about a stretch of it.</summary>
readonly record struct Ink(Color? Color, float Alpha, bool Highlighted);
