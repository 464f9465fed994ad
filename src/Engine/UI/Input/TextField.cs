using System.Globalization;

namespace Hairpin.Engine;

/// <summary>
/// Text that the player types. A tap puts the caret there and starts editing, a drag selects; Enter, Escape or a tap elsewhere ends it,
/// and nothing that was typed is lost. Its label shrinks like every text, so nothing is scrolled or cut.
/// </summary>
public sealed class TextField : Control
{
    /// <summary>The text after every change that the player makes.</summary>
    public event Action<string>? Changed;

    /// <summary>The player has finished.</summary>
    public event Action<string>? EndEdit;

    /// <summary>The field that is being edited.</summary>
    [field: ThreadStatic]
    public static TextField? Focused { get; private set; }

    /// <summary>Shows the text. Make it <see cref="Text.IsLiteral"/>, and put a <see cref="TextCaret"/> before it on its object.</summary>
    public required Text Label { get; init; }

    /// <summary>Shown while there is no text.</summary>
    public Text? Hint { get; init; }

    public int MaxLength { get; init; } = 100;

    /// <summary>Enter begins a new line instead of ending the editing. The label should wrap.</summary>
    public bool HasLines { get; init; }

    /// <summary>Enter goes on there, as long as nothing stands in it.</summary>
    public TextField? Next { get; set; }

    /// <summary>Without it, every character that the game's fonts have.</summary>
    public Func<char, bool>? Allows { get; init; }

    /// <summary>Setting it tells nobody.</summary>
    public string Value
    {
        get => Label.Value;
        set
        {
            Label.Value = value;
            Caret = SelectedFrom = value.Length;
            Hint?.IsEnabled = value == "";
        }
    }

    public bool IsFocused => Focused == this;

    /// <summary>Arrows lead to it, but whoever comes to a page is to begin at its buttons.</summary>
    public override Appeal Appeal => Appeal.Aside;

    /// <summary>The number of characters before it.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of what is selected.</summary>
    public int SelectedFrom { get; private set; }

    /// <summary>When the caret last moved. It stays lit for a moment.</summary>
    internal double MovedAt { get; private set; }

    internal override bool Drags => true;

    internal (int From, int To) Selection => (Math.Min(Caret, SelectedFrom), Math.Max(Caret, SelectedFrom));

    /// <summary>Starts editing: a line with everything selected, a longer text at its end, since nobody means to write it anew.</summary>
    public void Focus()
    {
        if (!IsUsable || IsFocused) return;

        Focused?.EndEditing();
        Focused = this;
        Select(HasLines ? Value.Length : 0, Value.Length);
    }

    public void EndEditing()
    {
        if (!IsFocused) return;

        Focused = null;
        SelectedFrom = Caret;
        EndEdit?.Invoke(Value);
    }

    protected override void Disabled() => EndEditing();

    internal override void OnDown(Vector2 point)
    {
        Focus();
        var place = Beside(Label.IndexAt(point), 0);
        if (IsFocused) Select(place, place);
    }

    internal override void OnMove(Vector2 point)
    {
        if (IsFocused) Select(SelectedFrom, Beside(Label.IndexAt(point), 0));
    }

    internal void Type(string characters)
    {
        var (from, to) = Selection;
        var room = MaxLength - Value.Length + to - from;
        var typed = string.Concat(characters.Where(character =>
            (character == '\n' ? HasLines : !char.IsControl(character)) && Allows?.Invoke(character) != false));
        if (Text.MissingGlyphs(typed) is [_, ..] missing) typed = string.Concat(typed.Where(character => !missing.Contains(character)));
        Replace(from, to, typed.Length <= room ? typed : typed[..Math.Max(0, room)]);
    }

    internal void Press(EditKey key, bool selects)
    {
        var (from, to) = Selection;
        switch (key)
        {
            case EditKey.Left:
                MoveTo(from < to && !selects ? from : Beside(Caret, -1), selects);
                break;
            case EditKey.Right:
                MoveTo(from < to && !selects ? to : Beside(Caret, 1), selects);
                break;
            case EditKey.Home:
                MoveTo(0, selects);
                break;
            case EditKey.End:
                MoveTo(Value.Length, selects);
                break;
            case EditKey.Backspace:
                Replace(from < to ? from : Beside(Caret, -1), to, "");
                break;
            case EditKey.Delete:
                Replace(from, from < to ? to : Beside(Caret, 1), "");
                break;
            case EditKey.SelectAll:
                Select(0, Value.Length);
                break;
            case EditKey.Copy or EditKey.Cut when from < to:
                Clipboard.Text = Value[from..to];
                if (key == EditKey.Cut) Replace(from, to, "");
                break;
            case EditKey.Paste:
                Type(Clipboard.Text);
                break;
            case EditKey.Enter when HasLines:
                Type("\n");
                break;
            case EditKey.Enter when Next is { Value: "" }:
                Next.Focus();
                break;
            case EditKey.Down when Caret < Value.Length:
                MoveTo(Value.Length, selects);
                break;
            case EditKey.Down when Next is not null:
                Next.Focus();
                break;
            case EditKey.Enter or EditKey.Escape or EditKey.Down:
                EndEditing();
                break;
            case EditKey.Tab:
                FieldBeside(selects ? -1 : 1).Focus();
                break;
        }
    }

    /// <summary>A place for the caret, counted from another. Marks above a letter and the halves of a rare character belong together.</summary>
    int Beside(int index, int direction)
    {
        int[] places = [.. StringInfo.ParseCombiningCharacters(Value), Value.Length];
        return places[Math.Clamp(Array.FindLastIndex(places, place => place <= index) + direction, 0, places.Length - 1)];
    }

    /// <summary>After the last one in sight comes the first. What lies below a popup isn't in sight.</summary>
    TextField FieldBeside(int direction)
    {
        var fields = InterfaceProbe.Uncovered<TextField>();
        return fields.Count == 0 ? this : fields[(fields.IndexOf(this) + direction + fields.Count) % fields.Count];
    }

    void MoveTo(int place, bool selects) => Select(selects ? SelectedFrom : place, place);

    void Select(int from, int caret) => (SelectedFrom, Caret, MovedAt) = (from, caret, Time.Unscaled);

    void Replace(int from, int to, string with)
    {
        var after = Value[..from] + with + Value[to..];
        var changes = after != Value;
        Value = after;
        Select(from + with.Length, from + with.Length);
        if (changes) Changed?.Invoke(after);
    }
}
