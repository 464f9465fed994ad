using System.Globalization;

namespace Hairpin.Game;

/// <summary>The console's tabs, and the list of the page that is open. A few lines serve the longest list: they move along.</summary>
public sealed class DebugConsoleSheet : Component
{
    const double SecondsPerRefresh = 0.2;

    List<DevRow> _rows = [];
    double _nextRefresh;

    /// <summary>The tabs by the title of their page.</summary>
    public required IReadOnlyDictionary<string, Button> Tabs { get; init; }

    public required Func<string, IEnumerable<DevRow>> RowsOf { get; init; }
    public required ScrollRect List { get; init; }
    public required Line[] Lines { get; init; }
    public required float LineHeight { get; init; }

    public string Page { get; private set; } = "";

    public void Open(string page)
    {
        var isNew = page != Page;
        Page = page;
        foreach (var (title, tab) in Tabs) tab.Get<CanvasGroup>()!.Alpha = title == page ? 1 : 0.55f;
        Refresh();
        if (isNew) List.NormalizedPosition = new(0, 1);
    }

    protected override void Created()
    {
        foreach (var (title, tab) in Tabs) tab.Clicked += () => Open(title);
        foreach (var line in Lines)
        {
            foreach (var (index, button) in line.Buttons.Index()) button.Clicked += () => Run(line.Row!.Actions[index]);
            line.Field.Changed += text => line.Row?.Typed?.Invoke(text);
            line.Field.EndEdit += text => line.Row?.Entered?.Invoke(text);
        }
        List.Scrolled += ShowLines;
    }

    protected override void Frame()
    {
        if (Time.Unscaled >= _nextRefresh) Refresh();
    }

    void Run(DevAction action)
    {
        try
        {
            action.Run();
        }
        catch (Exception error)
        {
            Log.Error($"\"{action.Label}\" in the console", error);
        }
        Refresh();
    }

    void Refresh()
    {
        _nextRefresh = Time.Unscaled + SecondsPerRefresh;
        _rows = ListRows();
        List.Content.SizeDelta = List.Content.SizeDelta with { Y = _rows.Count * LineHeight };
        ShowLines();
    }

    List<DevRow> ListRows()
    {
        try
        {
            return [.. RowsOf(Page)];
        }
        catch (Exception error)
        {
            // While the game loads, half of it doesn't exist.
            return [new($"This page isn't there yet: {error.Message}")];
        }
    }

    void ShowLines()
    {
        var first = Math.Max(0, (int)(List.Content.AnchoredPosition.Y / LineHeight));
        for (var index = first; index < first + Lines.Length; index++)
            Lines[index % Lines.Length].Show(index, _rows.ElementAtOrDefault(index));
    }

    /// <summary>
    /// The controls that show one row. <paramref name="Place"/> puts the line at an index, and gives each control the room that the row
    /// leaves it.
    /// </summary>
    public sealed record Line(SceneObject Root, Text Name, Text Value, TextField Field, Button[] Buttons, Action<int, DevRow> Place)
    {
        const int LongestValue = 64;

        int _index;

        internal DevRow? Row { get; private set; }

        internal void Show(int index, DevRow? row)
        {
            // The field now shows another row: what was being typed was meant for the one before.
            if (index != _index && Field.IsFocused) Field.EndEditing();
            _index = index;
            Root.Active = row is not null;
            Row = row;
            if (row is null) return;

            var value = Read(row);
            Name.Value = row.Name;
            Value.Value = value.Length > LongestValue ? value[..LongestValue] + "..." : value;
            Field.SceneObject.Active = row.IsEditable;
            Value.SceneObject.Active = !Field.SceneObject.Active;
            if (!Field.IsFocused) Field.Value = value;
            Place(index, row);
            foreach (var (action, button) in Buttons.Index())
            {
                button.SceneObject.Active = action < row.Actions.Length;
                if (action < row.Actions.Length) button.GetInChildren<Text>()!.Value = row.Actions[action].Label;
            }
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
    }
}
