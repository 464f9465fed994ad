namespace Hairpin.Engine;

/// <summary>
/// Words in the middle of a rectangle's height. They shrink until they fit, so nothing is ever cut.
/// Marks: <c>[highlight]</c>, <c>&lt;icon=gold&gt;</c>, <c>&lt;color=#RRGGBB&gt;…&lt;/color&gt;</c>, <c>&lt;alpha=#88&gt;</c>.
/// Setting a text costs nothing: it is shaped when it is first painted or measured.
/// </summary>
public sealed class Text : Graphic
{
    const float LineHeight = 1.22f;

    /// <summary>
    /// On a wide page no words are smaller than this: 13 pixels in a window 720 high. Rather than shrink below it, a line stands out a little
    /// on both sides of its rectangle, where a control has its margins.
    /// </summary>
    internal const float SmallestOnWidePage = 26;

    const float StandsOut = 1.16f;

    /// <summary>Thai marks rise well above the capitals.</summary>
    const float ThaiLineHeight = 1.42f;

    string _value = "";
    string? _term;
    object[] _arguments = [];
    string? _translatedInto;
    ShapedText? _shaped;
    string? _shapedValue;
    (Vector2 Room, TextStyle Style, float Icon, Vector2 Page, float Size) _fit;
    ShapedText? _start;
    Dictionary<int, float>? _starts;

    public TextStyle Style { get; set; } = new(32, Color.White);
    public Align Align { get; set; } = Align.Center;

    /// <summary>A wide page has it below a picture and not beside it: there it stands in the middle.</summary>
    public bool CentersOnWide { get; set; }

    /// <summary>It may take several lines.</summary>
    public bool Wraps { get; set; }

    /// <summary>It has no marks: every character is written. For what players type.</summary>
    public bool IsLiteral { get; init; }

    /// <summary>Its term is written in capitals.</summary>
    public bool Capitals { get; set; }

    /// <summary>A picture before the words, aligned together with them: the currency of a price.</summary>
    public Sprite? Icon { get; set; }

    /// <summary>The size of <see cref="Icon"/> as a multiple of the font size.</summary>
    public float IconScale { get; set; } = 1.6f;

    /// <summary>What it says now. Setting it ends following a term.</summary>
    public string Value
    {
        get
        {
            if (_term is not null && _translatedInto != Localization.LanguageCode)
            {
                _translatedInto = Localization.LanguageCode;
                var words = Localization.Format(_term, _arguments);
                _value = Capitals ? Localization.ToUpper(words) : words;
            }
            return _value;
        }
        set => (_value, _term) = (value, null);
    }

    /// <summary>The term that it shows, always in the current language.</summary>
    public string? Term
    {
        get => _term;
        set => SetTerm(value);
    }

    /// <summary>How wide it is on one line at its style's size.</summary>
    public float PreferredWidth
    {
        get
        {
            if (_shapedValue != Value) Shape();
            return (_shaped!.Width + Margins) * WantedSize;
        }
    }

    /// <summary>The size that it has shrunk to in its rectangle.</summary>
    public float FittedSize => Fit(this.RectTransform.Size);

    /// <summary>Where its letters stand on the canvas: on a wide page they reach out of a rectangle in which they would be too small.</summary>
    internal Rect Letters
    {
        get
        {
            var (rect, place) = (this.RectTransform.Rect, this.RectTransform.CanvasRect);
            var size = Fit(rect.Size);
            var lines = _shaped!.Lines;
            var letters = new Rect(
                new(lines.Min(line => LeftOf(line, rect, size)), MiddleOf(lines.Count - 1, rect, size) - TextStyle.CapitalHeight * size / 2),
                new(lines.Max(line => LeftOf(line, rect, size) + line.Width * size), MiddleOf(0, rect, size) + TextStyle.CapitalHeight * size / 2));
            var scale = place.Width / rect.Width;
            return Rect.Around(place.Center + (letters.Center - rect.Center) * scale, letters.Size * scale);
        }
    }

    Align CurrentAlign => CentersOnWide && Canvas.IsWide ? Align.Center : Align;

    /// <summary>A window of 4:3 shows its page smaller, and there small words are larger where they have room.</summary>
    float WantedSize => Canvas.IsWide ? MathF.Max(Style.Size, SmallestOnWidePage * Canvas.WidePage.X / Canvas.Size.X) : Style.Size;

    float IconWidth => Icon is null ? 0 : IconScale + 0.08f;

    float Margins => IconWidth + 2 * Style.Outline / Style.Size;

    static float LineStep => Localization.LanguageCode == "th" ? ThaiLineHeight : LineHeight;

    /// <summary>The characters of a text that no font of the game has.</summary>
    public static string MissingGlyphs(string text)
    {
        var shaped = new ShapedText();
        shaped.Set(text);
        return shaped.Missing;
    }

    /// <summary>Shows a term with values for its {0}, {1}…; a <see cref="Localized"/> value is a term itself.</summary>
    public void SetTerm(string? term, params object[] arguments) => (_term, _arguments, _translatedInto) = (term, arguments, null);

    /// <summary>The line's height at the place before a character, without width, in the space of this text.</summary>
    internal Rect PlaceOf(int index, in Rect rect, float scale)
    {
        float size = Pixels(rect, scale) / scale, start = StartOf(index);
        var line = _shaped!.Lines.Count - 1;
        while (line > 0 && _shaped.Lines[line].Start > start + 0.001f) line--;
        return Rect.Around(new(PenAt(start, line, rect, size), MiddleOf(line, rect, size)), new(0, LineHeight * size));
    }

    /// <summary>The character before which a caret comes nearest to a point of the canvas.</summary>
    internal int IndexAt(Vector2 canvasPoint)
    {
        var (point, rect) = (this.RectTransform.ToLocal(canvasPoint), this.RectTransform.Rect);
        var size = Fit(rect.Size);
        var lines = _shaped!.Lines;
        var line = 0;
        while (line < lines.Count - 1 && point.Y < (MiddleOf(line, rect, size) + MiddleOf(line + 1, rect, size)) / 2) line++;
        var start = MathF.Min((point.X - PenAt(0, line, rect, size)) / size, lines[line].End);

        var index = 0;
        for (var step = (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)Value.Length + 1); step > 0; step /= 2)
        {
            if (index + step <= Value.Length && (StartOf(index + step - 1) + StartOf(index + step)) / 2 <= start) index += step;
        }
        return index;
    }

    protected internal override void Paint(Painter painter, Rect rect)
    {
        var pixels = Pixels(rect, painter.Scale);
        if (pixels < 1) return;
        var style = Style.Sized(pixels / painter.Scale);

        // All outlines first: they must not cover the letter next to them.
        if (style.Outline > 0) PaintLines(painter, rect, style, pixels, outline: true);
        PaintLines(painter, rect, style, pixels, outline: false);
    }

    void PaintLines(Painter painter, Rect rect, in TextStyle style, int pixels, bool outline)
    {
        var lines = _shaped!.Lines;
        var size = style.Size;
        var baseline = MiddleOf(0, rect, size) - TextStyle.CapitalHeight * size / 2 + style.Drop / 2;
        var thickness = outline ? MathF.Round(style.Outline * painter.Scale * 2) / 2 : 0;
        var drop = outline ? (int)MathF.Round(style.Drop * painter.Scale) : 0;
        if (Icon is not null && !outline)
        {
            // Beside the widest line, or it would lie on it.
            var left = rect.Max.X;
            foreach (var line in lines) left = MathF.Min(left, LeftOf(line, rect, size));
            PaintIcon(painter, Icon, new(left + style.Outline / 2, rect.Center.Y), IconScale * size, Color.A);
        }
        foreach (var line in lines)
        {
            var origin = new Vector2(LeftOf(line, rect, size) + style.Outline + (IconWidth - line.Start) * size, baseline);
            for (var i = line.FirstGlyph; i < line.EndGlyph; i++)
            {
                var (face, id, position, ink, icon) = _shaped.Glyphs[i];
                var pen = origin + position * size;
                var tint = Color.WithAlpha(Color.A * ink.Alpha);
                var own = outline ? style.OutlineColor : ink.Color ?? (ink.Highlighted ? style.Highlight : null);
                if (face is not null)
                    painter.DrawGlyph(
                        new(face, id, pixels, thickness, drop, 0), pen, (own ?? style.Top) * tint, (own ?? style.Bottom) * tint);
                else if (!outline)
                    PaintIcon(painter, icon, pen + new Vector2(0, size * TextStyle.CapitalHeight / 2), ShapedText.IconSize * size, tint.A);
            }
            baseline -= LineStep * size;
        }
    }

    static void PaintIcon(Painter painter, Sprite? icon, Vector2 left, float size, float alpha) =>
        painter.Draw(icon, Rect.Around(left + new Vector2(size / 2, 0), new(size)), Color.White.WithAlpha(alpha));

    int Pixels(in Rect rect, float scale) => (int)(Fit(rect.Size) * scale + 0.3f);

    float MiddleOf(int line, in Rect rect, float size) => rect.Center.Y + ((_shaped!.Lines.Count - 1) / 2f - line) * LineStep * size;

    float LeftOf(in ShapedText.Word line, in Rect rect, float size) =>
        rect.Min.X + (rect.Width - (line.Width + Margins) * size) * CurrentAlign switch { Align.Left => 0, Align.Center => 0.5f, _ => 1 };

    float PenAt(float start, int line, in Rect rect, float size)
    {
        var word = _shaped!.Lines[line];
        return LeftOf(word, rect, size) + (Style.Outline / Style.Size + IconWidth + start - word.Start) * size;
    }

    /// <summary>How far along the endless line a character stands.</summary>
    float StartOf(int index)
    {
        _starts ??= [];
        if (_starts.TryGetValue(index, out var start)) return start;

        _start ??= new ShapedText();
        _start.Set(Value[..index], IsLiteral);
        return _starts[index] = _start.Width;
    }

    void Shape()
    {
        _shaped ??= new ShapedText();
        _shaped.Set(_shapedValue = Value, IsLiteral);
        _fit = default;
        _starts?.Clear();
    }

    float Fit(Vector2 room)
    {
        if (_shapedValue != Value) Shape();
        if (Vector2.DistanceSquared(_fit.Room, room) < 0.01f && _fit.Style == Style && _fit.Icon == IconWidth && _fit.Page == Canvas.Size)
            return _fit.Size;

        var size = MathF.Min(WantedSize, room.Y);
        var widest = _shaped!.Break(Wraps ? room.X / size - Margins : float.MaxValue);
        while (Wraps && size > 1 && ((widest + Margins) * size > room.X + 1 || ((_shaped.Lines.Count - 1) * LineStep + 1) * size > room.Y))
            widest = _shaped.Break(room.X / --size - Margins);

        // Centred lines look best when they are alike. Others may differ, as long as the last is more than a word.
        if (Wraps && CurrentAlign == Align.Center) widest = _shaped.Balance(widest, shortest: 1);
        else if (Wraps && !IsLiteral) widest = _shaped.Balance(widest, shortest: 0.25f);
        size = MathF.Min(size, (room.X + 1) / MathF.Max(widest + Margins, 0.01f));
        if (Canvas.IsWide && !Wraps && size < SmallestOnWidePage) size = MathF.Min(size * StandsOut, MathF.Min(SmallestOnWidePage, room.Y));
        _fit = (room, Style, IconWidth, Canvas.Size, size);
        return size;
    }
}
