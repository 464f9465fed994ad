/*
 * Shows one page at a time through a fixed set of lines, while the rows move along under them.
 * Keys, tabs, the wheel and the OpenDebugConsole event end in Scroll, which lists the page's rows
 * anew and bounds the position; Refresh then reads the values into the lines. While the sheet is
 * active, Frame repeats this about every 0.2 seconds, so the number of rows may change between two
 * looks.
 */
using System.Globalization;

namespace Hairpin.Game;

/// <summary>
/// Looks into the running game and changes it; there only with <c>--dev</c>. F1 or its tab opens it. It knows no page of its own: each
/// folder adds what it has to show.
/// </summary>
public sealed class DevOverlay : Component
{
    const double SecondsPerRefresh = 0.2;
    const int LinesPerNotch = 3;

    List<DevRow> _rows = [];
    int _page;
    int _firstRow;
    double _nextRefresh;

    public required IReadOnlyList<DevPage> Pages { get; init; }
    public required SceneObject Sheet { get; init; }

    /// <summary>One for each page.</summary>
    public required Button[] Tabs { get; init; }

    public required Line[] Lines { get; init; }
    public required Text Range { get; init; }

    public void Toggle()
    {
        Sheet.Active = !Sheet.Active;
        if (Sheet.Active) Open(_page);
    }

    public void Open(int page)
    {
        // Compared before _page is overwritten: another page starts at its top, while reopening
        // the same one keeps the position.
        if (page != _page) _firstRow = 0;
        _page = page;
        foreach (var (index, tab) in Tabs.Index()) tab.Get<CanvasGroup>()!.Alpha = index == page ? 1 : 0.55f;
        Scroll(0);
    }

    public void Scroll(int lines)
    {
        _rows = [.. Pages[_page].Rows()];
        // With 50 rows and 20 lines the first row stays within 0 to 30. The inner Max serves a
        // page shorter than the lines, where Clamp would throw on an upper bound below 0.
        _firstRow = Math.Clamp(_firstRow + lines, 0, Math.Max(0, _rows.Count - Lines.Length));
        Refresh();
    }

    protected override void Created()
    {
        foreach (var (page, tab) in Tabs.Index()) tab.Clicked += () => Open(page);
        foreach (var (line, view) in Lines.Index())
        {
            // The row is worked out at the click, since the button stays with its line while the
            // rows behind it change.
            foreach (var (action, button) in view.Buttons.Index()) button.Clicked += () => Run(_rows[_firstRow + line].Actions[action]);
        }
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OpenDebugConsole, Toggle);

    protected override void Frame()
    {
        if (Keyboard.Pressed(Key.F1)) Toggle();
        for (var page = 0; page < Pages.Count; page++)
        {
            if (Pages[page].Shortcut is not { } key || !Keyboard.Pressed(key)) continue;
            // The key of the open page closes the sheet; any other page's key shows that page,
            // whether the sheet was open or not. Open must come after, as it overwrites _page.
            Sheet.Active = !Sheet.Active || page != _page;
            Open(page);
        }
        // A wheel step of 1 gives -3, toward the first row; without one, Scroll(0) just lists and
        // reads anew.
        if (Sheet.Active && (Pointer.Scroll != 0 || Time.Unscaled >= _nextRefresh)) Scroll(-LinesPerNotch * (int)Pointer.Scroll);
    }

    static string Read(DevRow row)
    {
        try
        {
            return Convert.ToString(row.Value?.Invoke(), CultureInfo.InvariantCulture) ?? "";
        }
        catch (Exception error)
        {
            // Half the game doesn't exist while it loads, and that is worth seeing too.
            return error.GetType().Name;
        }
    }

    void Run(DevAction action)
    {
        action.Run();
        Refresh();
    }

    void Refresh()
    {
        _nextRefresh = Time.Unscaled + SecondsPerRefresh;
        // At the end of 45 rows, 20 lines read "26-45 of 45"; an empty page reads "0-0 of 0".
        Range.Value = $"{Math.Min(_firstRow + 1, _rows.Count)}-{Math.Min(_firstRow + Lines.Length, _rows.Count)} of {_rows.Count}";
        foreach (var (index, line) in Lines.Index())
        {
            var row = _rows.ElementAtOrDefault(_firstRow + index);
            line.Root.Active = row is not null;
            if (row is not null) line.Show(row);
        }
    }

    /// <summary>The controls that show one row.</summary>
    public sealed record Line(SceneObject Root, Text Name, Text Value, Button[] Buttons)
    {
        const int LongestValue = 64;

        internal void Show(DevRow row)
        {
            var value = Read(row);
            Name.Value = row.Name;
            Value.Value = value.Length > LongestValue ? value[..LongestValue] + "..." : value;
            foreach (var (index, button) in Buttons.Index())
            {
                button.SceneObject.Active = index < row.Actions.Length;
                if (index < row.Actions.Length) button.GetInChildren<Text>()!.Value = row.Actions[index].Label;
            }
        }
    }
}
