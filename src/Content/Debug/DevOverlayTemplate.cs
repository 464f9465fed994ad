using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The developer overlay: plain on purpose, and above everything else.</summary>
static class DevOverlayTemplate
{
    const int LineCount = 20;
    const int ButtonsInALine = 4;
    const int TabsInARow = 5;

    static readonly TextStyle Words = new(28, Color.White);

    [Resident(Home.Core)]
    static SceneObject Overlay()
    {
        if (!Application.IsDev) return new("No developer tools");

        var marked = Marked.With<DevPageAttribute, Func<IEnumerable<DevRow>>>();
        DevPage[] pages = [.. marked.Select(page => new DevPage(page.Mark.Title, page.Method, page.Mark.Shortcut))];
        var tabRows = (pages.Length + TabsInARow - 1) / TabsInARow;
        var room = Box.Fill.Inset(24);
        var head = room.TopPart(72 * tabRows);
        Box TabPlace(int index) => head.Line(index / TabsInARow, tabRows, 8).Column(index % TabsInARow, TabsInARow, 8);
        Button[] tabs = [.. pages.Select((page, index) => Flat(TabPlace(index), page.Title))];
        var list = room.WithoutTop(72 * tabRows + 16).WithoutBottom(96);
        DevOverlay.Line[] lines = [.. Enumerable.Range(0, LineCount).Select(index => Line(list.Line(index, LineCount, 4)))];

        var foot = room.BottomPart(80);
        var back = Flat(foot.Column(0, 4, 8), "Back");
        var range = Label(foot.Column(1, 4, 8), "", Words);
        var more = Flat(foot.Column(2, 4, 8), "More");
        var close = Flat(foot.Column(3, 4, 8), "Hide");
        var dim = Group("Dim", Box.Fill).Add(new Backdrop { Tint = Theme.Dim.WithAlpha(0.9f) });
        var sheet = Group("Sheet", Box.Fill, [dim, .. tabs, .. lines.Select(line => line.Root), back, range, more, close]);
        sheet.Active = false;

        var handle = Flat(new Box(0, 940, 76, 56), "dev");
        var overlay = new DevOverlay { Pages = pages, Sheet = sheet, Tabs = tabs, Lines = lines, Range = range };
        back.Clicked += () => overlay.Scroll(-LineCount);
        more.Clicked += () => overlay.Scroll(LineCount);
        close.Clicked += overlay.Toggle;
        handle.Clicked += overlay.Toggle;
        return Layer("Developer tools", Sorting.Loading + 1, handle, sheet).With(overlay, new MoneyKey());
    }

    static DevOverlay.Line Line(Box box)
    {
        var words = Box.Fill.WithoutLeft(16).WithoutRight(456);
        var name = Label(words.Down(0.06f, 0.5f), "", Words.Sized(24).In(Theme.Grey.Top), Align.Left);
        var value = Label(words.Down(0.48f, 0.96f), "", Words.In(Theme.Yellow.Top), Align.Left);
        var strip = Box.Fill.Inset(6).RightPart(440);
        Button[] buttons = [.. Enumerable.Range(0, ButtonsInALine).Select(index => Flat(strip.Column(index, ButtonsInALine, 6), ""))];
        return new(Shape(box, new Plate(12, Color.White.WithAlpha(0.07f)), [name, value, .. buttons]).SceneObject, name, value, buttons);
    }

    static Button Flat(Box box, string words) =>
        FlatButton(box, words, Words).SceneObject.With(new CanvasGroup()).Require<Button>().Named($"Dev {words}");
}
