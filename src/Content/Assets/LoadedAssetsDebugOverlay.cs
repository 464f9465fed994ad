namespace Hairpin.Content;

/// <summary>
/// Lists the assets in memory on top of the game: how many hold each, and whether the start loaded it. Its measures are pixels of the
/// window as it first opens.
/// </summary>
public sealed class LoadedAssetsDebugOverlay : Component
{
    const float UnitsPerPixel = 2;
    const int LongestKey = 36, LongestName = 20;
    const int Margin = 10, Padding = 8, Edge = 20;
    const int RefCountWidth = 60, PreloadWidth = 50;
    const double SecondsPerRefresh = 0.2;

    SceneObject? _panel;
    Text _header = null!;
    ScrollRect _list = null!;
    Text[][] _lines = [];
    string[][] _rows = [];
    double _nextRefresh;

    public Key ToggleKey { get; init; } = Key.F10;
    public bool ShowByDefault { get; init; }
    public int FontSize { get; init; } = 12;
    public int Width { get; init; } = 520;
    public int MaxHeight { get; init; } = 400;

    public bool IsVisible => _panel?.Active == true;

    int RowHeight => FontSize + 4;

    /// <summary>So many letters at most, two dots in place of what is cut.</summary>
    public static string Truncate(string text, int maxLength) => text.Length > maxLength ? text[..(maxLength - 2)] + ".." : text;

    /// <summary>Of the list, in pixels, with room for the names of its columns.</summary>
    public int GetHeight(int assets) => Math.Min(assets * RowHeight + 24, MaxHeight);

    protected override void Created()
    {
        if (ShowByDefault) Toggle();
    }

    protected override void Frame()
    {
        if (Keyboard.Pressed(ToggleKey)) Toggle();
        if (IsVisible && Time.Unscaled >= _nextRefresh) Refresh();
    }

    void Toggle()
    {
        var isVisible = !IsVisible;
        _panel ??= Build();
        _panel.Active = isVisible;
    }

    void Refresh()
    {
        _nextRefresh = Time.Unscaled + SecondsPerRefresh;
        var assets = AddressableUtils.GetLoadedAssetsForDebug();
        _rows = assets.Count == 0 ? [["No assets in memory.", "", "", ""]] :
        [
            ["Key", "RefCount", "Preload", "Name"],
            .. assets.Select(asset => (string[])
                [Truncate(asset.Key, LongestKey), $"{asset.RefCount}", asset.IsPreloaded ? "Yes" : "-", Truncate(asset.AssetName, LongestName)]),
        ];
        _header.Value = $"Loaded assets ({assets.Count})";
        _panel!.RectTransform.Place(InPixels(Margin, Margin, Width, GetHeight(assets.Count) + 2 * Edge));
        _list.Content.SizeDelta = _list.Content.SizeDelta with { Y = _rows.Length * RowHeight * UnitsPerPixel };
        ShowLines();
    }

    /// <summary>A few lines serve the longest list: they move along.</summary>
    void ShowLines()
    {
        var first = Math.Max(0, (int)(_list.Content.AnchoredPosition.Y / UnitsPerPixel / RowHeight));
        for (var index = first; index < first + _lines.Length; index++)
        {
            var line = _lines[index % _lines.Length];
            for (var column = 0; column < line.Length; column++)
            {
                line[column].Value = _rows.ElementAtOrDefault(index)?[column] ?? "";
                line[column].RectTransform.Place(Column(column).WithoutRight(Padding).Strip(index * RowHeight * UnitsPerPixel, RowHeight * UnitsPerPixel));
            }
        }
    }

    SceneObject Build()
    {
        const float EdgeUnits = Edge * UnitsPerPixel;
        var room = Box.Fill.Inset(Padding * UnitsPerPixel, 0);
        _header = Words(room.TopPart(EdgeUnits), FontSize + 2);
        var footer = Words(room.BottomPart(EdgeUnits), FontSize);
        footer.Value = $"[{ToggleKey}] Toggle";

        // One line more than fit: while the list scrolls, two are half in view.
        _lines = [.. Enumerable.Range(0, MaxHeight / RowHeight + 1).Select(_ => Enumerable.Range(0, 4).Select(_ => Words(Box.Fill, FontSize)).ToArray())];
        var content = Kit.Group("Content", Box.Fill.TopPart(0), [.. _lines.SelectMany(line => line).Select(text => (Piece)text)]);
        content.RectTransform.PivotAt(0, 1);
        _list = Kit.Group("List", room.WithoutTop(EdgeUnits).WithoutBottom(EdgeUnits), content).With(new Mask())
            .Add(new ScrollRect { Content = content.RectTransform, Vertical = true });
        _list.Scrolled += ShowLines;

        var plate = Kit.Shape(InPixels(Margin, Margin, Width, 2 * Edge), new Plate(12, Theme.Ink.WithAlpha(0.9f)), _header, _list, footer);
        plate.RaycastTarget = true;
        return SceneObject.Add(plate.SceneObject);
    }

    Box Column(int index) => index switch
    {
        0 => Box.Fill.LeftPart(Width / 2 * UnitsPerPixel),
        1 => Column(0).Move(Width / 2 * UnitsPerPixel, 0).LeftPart(RefCountWidth * UnitsPerPixel),
        2 => Column(1).Move(RefCountWidth * UnitsPerPixel, 0).LeftPart(PreloadWidth * UnitsPerPixel),
        _ => Box.Fill.WithoutLeft((Width / 2 + RefCountWidth + PreloadWidth) * UnitsPerPixel),
    };

    static Box InPixels(int x, int y, int width, int height) =>
        new(x * UnitsPerPixel, y * UnitsPerPixel, width * UnitsPerPixel, height * UnitsPerPixel);

    static Text Words(Box box, int size) => Kit.Group("Words", box)
        .Add(new Text { Style = new(size * UnitsPerPixel, Color.White), Align = Align.Left, IsLiteral = true });
}
