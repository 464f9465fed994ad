using System.Globalization;
using System.Text;

namespace Hairpin.Engine;

/// <summary>
/// A text as glyphs on one endless line, with the places where it may be broken. Lengths are shares of the font size, so that
/// fitting it into a rectangle needs no second shaping.
/// </summary>
sealed class ShapedText
{
    public const float IconSize = 1.3f;

    /// <summary>Wider than the font's own, because outlines eat into it.</summary>
    const float Blank = 0.33f;

    const string NeverFirst = "、。，．！？：；）」』ー～…・ぁぃぅぇぉっゃゅょァィゥェォッャュョ!?,.:;%)";
    const string NeverLast = "（「『(";

    /// <summary>What a Japanese phrase ends with when the next begins with anything but hiragana: particles and endings.</summary>
    const string PhraseEnds = "はがをにでとものへやかてただよねなくうるらず";

    readonly StringBuilder _run = new();
    readonly List<Word> _words = [];
    FontFace? _face;
    Ink _ink;
    float _pen;
    float _wordStart;
    int _wordFirstGlyph;
    bool _beginsPhrase;

    public List<Glyph> Glyphs { get; } = [];
    public List<Word> Lines { get; } = [];

    /// <summary>The width of all of it on one line.</summary>
    public float Width => _pen;

    /// <summary>The characters that no font has.</summary>
    public string Missing { get; private set; } = "";

    /// <param name="isLiteral">Marks are characters like any other.</param>
    public void Set(string text, bool isLiteral = false)
    {
        Glyphs.Clear();
        _words.Clear();
        (_pen, _wordStart, _wordFirstGlyph, _beginsPhrase, _ink, Missing) = (0, 0, 0, true, new Ink(null, 1, false), "");
        var previous = ' ';
        var hasBlanks = text.AsSpan().ContainsAny(' ', '\u200B');
        for (var i = 0; i < text.Length; i++)
        {
            var character = text[i];
            if (!isLiteral && character == '<' && text.IndexOf('>', i) is > 0 and int end && ReadTag(text[(i + 1)..end]))
            {
                i = end;
                continue;
            }
            if (!isLiteral && character is ('[' or ']'))
            {
                ShapeRun();
                _ink = _ink with { Highlighted = character == '[' };
                continue;
            }
            if (character == '\u00A0' || character == ' ' && !isLiteral && i + 1 < text.Length && NeverFirst.Contains(text[i + 1]))
            {
                ShapeRun();     // no line ends here: French has a blank before "!", German before "%"
                _pen += Blank;
            }
            else if (character is ' ' or '\n' or '\u200B')
            {
                // A text field has to tell the end of a line from the start of the next.
                EndWord(character == ' ' || isLiteral ? Blank : 0, endsLine: character == '\n');
            }
            else
            {
                if (MayBreakBetween(previous, character, hasBlanks))
                {
                    EndWord(0, endsLine: false);
                    _beginsPhrase = !IsJapanese(previous) && !IsJapanese(character) || BeginsPhrase(previous, character);
                }
                Append(character);
            }
            previous = character;
        }
        EndWord(0, endsLine: true);
    }

    /// <summary>Fills <see cref="Lines"/> and returns the width of the widest.</summary>
    /// <param name="splitsPhrases">A Japanese phrase that is too long for a line is broken inside.</param>
    public float Break(float width, bool splitsPhrases = true)
    {
        Lines.Clear();
        float widest = 0;
        for (int first = 0, next; first < _words.Count; first = next)
        {
            next = EndOfLine(first, width, splitsPhrases);
            Lines.Add(_words[next - 1] with { FirstGlyph = _words[first].FirstGlyph, Start = _words[first].Start });
            widest = MathF.Max(widest, Lines[^1].Width);
        }
        return widest;
    }

    /// <summary>
    /// Narrows the lines until the last one is long enough, or as far as their number allows: no word is left alone in it. Returns the new
    /// width.
    /// </summary>
    /// <param name="shortest">What the last line needs of the widest.</param>
    public float Balance(float widest, float shortest)
    {
        var count = Lines.Count;
        while (Lines[^1].Width < widest * shortest
            && Break(widest - 0.01f, splitsPhrases: false) is var narrower && narrower < widest && Lines.Count == count)
        {
            widest = narrower;
        }
        return Break(widest + 0.001f);
    }

    /// <summary>
    /// Japanese breaks almost anywhere. Thai has blanks only between phrases; a text without any is broken where a vowel shows the end
    /// of a syllable, which may be inside a word.
    /// </summary>
    static bool MayBreakBetween(char left, char right, bool hasBlanks)
    {
        if (left == ' ') return false;
        if (IsJapanese(left) || IsJapanese(right)) return !NeverFirst.Contains(right) && !NeverLast.Contains(left);
        return !hasBlanks && (right is >= 'เ' and <= 'ไ' || left is 'ะ' or 'ำ' or 'ๆ' && right is >= 'ก' and <= 'ฮ');
    }

    static bool IsJapanese(char character) => character is >= '\u3000' and <= '\u9FFF' or >= '\uFF00' and <= '\uFF60';

    /// <summary>Words have no blanks between them, but most begin with another script than the particle before them ends with.</summary>
    static bool BeginsPhrase(char left, char right) =>
        left is 'を' || "、。，！？：；）」』…!?".Contains(left) || PhraseEnds.Contains(left) && right is not (>= 'ぁ' and <= 'ゖ');

    /// <summary>The word with which the line after this one begins.</summary>
    int EndOfLine(int first, float width, bool splitsPhrases)
    {
        for (int next = first + 1, phrase = first; ; next++)
        {
            if (next == _words.Count || _words[next - 1].EndsLine) return next;
            if (_words[next].BeginsPhrase) phrase = next;
            if (_words[next].End - _words[first].Start <= width) continue;
            if (phrase > first) return phrase;
            if (splitsPhrases) return next;
        }
    }

    void Append(char character)
    {
        var face = FontFace.For(character);
        if (face is null) Missing += character;
        face ??= FontFace.Main;
        if (face != _face) ShapeRun();
        _face = face;
        _run.Append(character);
    }

    bool ReadTag(string tag)
    {
        ShapeRun();
        switch (tag.ToLowerInvariant().Split('='))
        {
            case ["icon", var name]:
                Glyphs.Add(new Glyph(null, 0, new(_pen, 0), _ink, Sprite.Named(name)));
                _pen += IconSize;
                return true;
            case ["color", ['#', .. var digits]] when uint.TryParse(digits, NumberStyles.HexNumber, null, out var rgb):
                _ink = _ink with { Color = Color.Hex(rgb) };
                return true;
            case ["alpha", ['#', .. var digits]] when byte.TryParse(digits, NumberStyles.HexNumber, null, out var alpha):
                _ink = _ink with { Alpha = alpha / 255f };
                return true;
            case ["/color"]:
                _ink = _ink with { Color = null };
                return true;
            default:
                return false;
        }
    }

    void ShapeRun()
    {
        if (_run.Length > 0) _pen += _face!.Shape(_run.ToString(), _pen, _ink, Glyphs);
        _run.Clear();
    }

    void EndWord(float gap, bool endsLine)
    {
        ShapeRun();
        _words.Add(new Word(_wordFirstGlyph, Glyphs.Count, _wordStart, _pen, _beginsPhrase, endsLine));
        _pen += gap;
        (_wordStart, _wordFirstGlyph, _beginsPhrase) = (_pen, Glyphs.Count, true);
    }

    /// <summary>A stretch of glyphs that stays together: a word, or a whole line.</summary>
    public readonly record struct Word(int FirstGlyph, int EndGlyph, float Start, float End, bool BeginsPhrase, bool EndsLine)
    {
        public float Width => End - Start;
    }
}
