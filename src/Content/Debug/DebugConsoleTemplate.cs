using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The developer console: plain on purpose, above everything else, and low enough to leave the car in view.</summary>
static class DebugConsoleTemplate
{
    const int TabsInARow = 6;
    const float TabHeight = 60;
    const float LineHeight = 84;
    const int VisibleLines = 8;
    const int MostButtons = 6;

    /// <summary>Above it are the car and the button that closes the console.</summary>
    const float MostHeight = 892;

    static readonly TextStyle Words = new(26, Color.White);

    [Bindings]
    static void Bind(Container container) => container.BindAll<ProgressJump>();

    [DataAssets]
    static IEnumerable<IExcelDataSO> TestUpgrades() => [new TestUpgradeSO()];

    [Resident(Home.Managers)]
    static SceneObject Performance() => new SceneObject("Performance logger").With(new PerformanceLogger());

    [Resident(Home.Core)]
    static SceneObject Console()
    {
        DevPage[] pages =
        [
            .. Marked.With<DevPageAttribute, Func<IEnumerable<DevRow>>>()
                .Select(page => new DevPage(page.Mark.Title, page.Method))
                .OrderBy(page => page.Title, StringComparer.Ordinal),
        ];
        DebugConsole console = null!;
        console = new()
        {
            Pages = pages,
            Template = () => Sheet(pages, () => console.Hide()).SceneObject.With(new DriveReadings()).Require<DebugConsoleSheet>(),
        };
        var layer = Layer("Developer console", Sorting.Loading + 1).With(console, new MoneyKey(), new AutomaticBuyer(), new TestInfoPanel());
        if (!Application.IsDev) return layer;

        var handle = Flat(Box.Fill.Strip(940, 56).LeftPart(76), "dev");
        handle.Clicked += console.Toggle;
        return layer.Holding(handle).With(new DebugHotkeys(), new LoadedAssetsDebugOverlay());
    }

    [Resident(Home.Core)]
    static SceneObject EventDebugger() =>
        Layer("Event debugger", Sorting.Loading + 2).With(new VelloranEventDebugger { Template = EventWindow });

    static SceneObject EventWindow(VelloranEventDebugger debugger)
    {
        var sheet = Sheet([new("Events", debugger.Core.Rows)], debugger.HideWindow);
        sheet.Open("Events");
        return sheet.SceneObject;
    }

    static DebugConsoleSheet Sheet(DevPage[] pages, Action hide)
    {
        string[] titles = [.. pages.Select(page => page.Title).Distinct()];
        var tabRows = (titles.Length + TabsInARow - 1) / TabsInARow;
        var height = MathF.Min(tabRows * TabHeight + VisibleLines * LineHeight + 40, MostHeight);

        var room = Box.Fill.Inset(14, 16);
        var head = room.TopPart(tabRows * TabHeight);
        var tabs = titles.Index().ToDictionary(tab => tab.Item, tab => Flat(
            head.WithoutRight(110).Line(tab.Index / TabsInARow, tabRows, 6).Column(tab.Index % TabsInARow, TabsInARow, 6), tab.Item));
        var close = Flat(head.RightPart(104).Inset(0, 3), "Hide");
        close.Clicked += hide;

        // One line more than fit: while the list scrolls, two are half in view.
        DebugConsoleSheet.Line[] lines = [.. Enumerable.Range(0, VisibleLines + 1).Select(_ => Line())];
        var content = Group("Content", Box.Fill.TopPart(0), [.. lines.Select(line => (Piece)line.Root)]);
        content.RectTransform.PivotAt(0, 1);
        var list = Group("List", room.WithoutTop(tabRows * TabHeight + 8), content).With(new Mask())
            .Add(new ScrollRect { Content = content.RectTransform, Vertical = true });

        var plate = Shape(Box.Fill, new Plate(24, Theme.Ink.WithAlpha(0.97f)), [.. tabs.Values, close, list]);
        plate.RaycastTarget = true;
        return Group("Sheet", Box.Fill, AtBottom(Group("Console", Box.Fill.BottomPart(height), plate))).Add(new DebugConsoleSheet
        {
            Tabs = tabs,
            RowsOf = title => pages.Where(page => page.Title == title).SelectMany(page => page.Rows()),
            List = list,
            Lines = lines,
            LineHeight = LineHeight,
        });
    }

    static DebugConsoleSheet.Line Line()
    {
        var body = Box.Fill.WithoutBottom(8);
        var (words, strip) = (body.WithoutLeft(16), body.Inset(6).RightPart(480));
        var name = Paragraph(words, "", Words, Align.Left);
        var value = Label(words, "", Words.In(Theme.Yellow.Top), Align.Right);
        Button[] buttons = [.. Enumerable.Range(0, MostButtons).Select(index => Flat(strip.Column(index, MostButtons, 6), ""))];
        var field = Field(words, "", maxLength: 60);
        var plate = new Plate(12, Color.White.WithAlpha(0.07f));
        var root = Shape(Box.Fill.TopPart(LineHeight), plate, [name, value, field, .. buttons]).SceneObject;
        return new(root, name, value, field, buttons, Place);

        void Place(int index, DevRow row)
        {
            root.RectTransform.Place(Box.Fill.TopPart(LineHeight - 8).Move(0, index * LineHeight));
            var count = row.Actions.Length;
            var free = count == 0 ? words.WithoutRight(16) : words.WithoutRight(504);
            name.RectTransform.Place(free.Across(0, row.Value is null ? 1 : row.IsEditable ? 0.5f : 0.62f));
            value.RectTransform.Place(free.Across(0.64f, 1));
            field.RectTransform.Place(free.Across(0.53f, 1).Inset(0, 4));
            for (var button = 0; button < count; button++) buttons[button].RectTransform.Place(strip.Column(button, count, 6));
        }
    }

    static Button Flat(Box box, string words) =>
        FlatButton(box, words, Words).SceneObject.With(new CanvasGroup()).Require<Button>().Named($"Dev {words}");
}
