namespace Hairpin.Content;

public static partial class Kit
{
    /// <summary>The screen of a popup that explains something in a few lines, each with its picture.</summary>
    public static SceneObject Explanation(string name, string title, Paint? body, params (string Icon, string Words)[] lines)
    {
        var popup = Popup(Box.Fill.Middle(940, 960).Move(0, -20), title, body);
        var rows = Tray(Box.Fill.WithoutBottom(200), [.. lines.Select((line, index) => (Piece)Row(
            Box.Fill.Line(index, lines.Length, 14),
            Icon(Box.Fill.LeftPart(120), line.Icon),
            Paragraph(Box.Fill.WithoutLeft(140), line.Words, Theme.Body, Align.Left)))]);
        var done = GotIt(Box.Fill.BottomPart(168).Inset(90, 0));
        popup.Room.Holding(rows, done);
        popup.Close.SceneObject.Add(new ScreenOpener { RecentMainScreen = true });
        done.SceneObject.Add(new ScreenOpener { RecentMainScreen = true });
        return Screen(name, Sorting.Popup, popup).With(new ScreenOpenSound(SoundType.PopupOpen));
    }

    /// <summary>A popup of this size where most of them are: in the middle, but a little lower, because the ribbon stands above it.</summary>
    public static PopupView Popup(float width, float height, string title, Paint? body = null, bool pays = false) =>
        Popup(Box.Fill.Middle(width, height).Move(0, 20), title, body, pays);

    /// <summary>
    /// A popup, 900 to 1000 wide, over a darkened screen. One that pays has no close button, and then its ribbon is yellow and
    /// light shines behind it.
    /// </summary>
    public static PopupView Popup(Box box, string title, Paint? body = null, bool pays = false)
    {
        var ribbon = Ribbon(
            Box.Fill.Spot(0.5f, 0, 400, 124).Move(0, 8), title, pays ? Theme.Yellow : Theme.Purple, widest: pays ? 810 : 600);
        var close = CloseButton(Box.Fill.Spot(1, 0, 104, 104).Move(-30, 18));
        close.SceneObject.Active = !pays;
        var room = Group("Room", Box.Fill.Inset(40, 0).WithoutTop(100).WithoutBottom(56));
        var frame = Group("Frame", box, Solid(Box.Fill, body ?? Theme.PopupBlue, Theme.PopupCorner, lip: 16), room, ribbon, close);
        var surround = Dim().SceneObject.Add(new PopupSurround { Close = close });
        return Group("Popup", Box.Fill, surround, pays ? Rays(Box.Fill.Middle(1600, 1600).Move(0, -260)) : null,
            Group("Fit", Box.Fill, frame).With(new PageFit { Content = frame.RectTransform, Above = 56 }))
            .Add(new PopupView { Title = ribbon.Title, Ribbon = ribbon, Panel = frame, Room = room, Close = close, Outside = surround });
    }

    /// <summary>Beside a tall page its content moves out as far as this; to the left if negative.</summary>
    public static SceneObject Side(float reach, params ReadOnlySpan<Piece> content) =>
        Group("Side", Box.Fill, content).With(new WindowSide { Reach = reach });

    /// <summary>Darkens the whole window and keeps taps from it.</summary>
    public static Backdrop Dim() => Group("Dim", Box.Fill).Add(new Backdrop { Tint = Theme.Dim });

    /// <summary>A title on a band with folded ends, as wide as its words.</summary>
    public static RibbonView Ribbon(Box box, string title, Paint paint, float widest = 860)
    {
        var label = Label(Box.Fill.Inset(36, 0), title, Theme.Title.Sized(62)).InCapitals();
        var end = Box.Fill.WithoutTop(26).WithoutBottom(-8);
        var band = Shape(Box.Fill, new RibbonBand(paint), label);
        var left = Shape(end.LeftPart(100).Move(-52, 0), new RibbonEnd(paint));
        var right = Shape(end.RightPart(100).Move(52, 0), new RibbonEnd(paint)).Mirrored();
        return Group("Ribbon", box, left, right, band).Add(new RibbonView { Title = label, Room = band.SceneObject, Band = band, Ends = [left, right] })
            .AsWideAs(label, 96, 400, widest);
    }

    /// <summary>The head of a full screen: where am I. It leaves room for a button at either side.</summary>
    public static FrameView ScreenTitle(string title, float y = 150, Paint? paint = null) =>
        Ribbon(Theme.Folded.Strip(y, 120).Middle(400, 118), title, paint ?? Theme.Purple, widest: 680);

    /// <summary>
    /// A large picture in the room that a folded screen has below its head on a wide page, from so far below the top. A tall page has no
    /// such room, and no picture.
    /// </summary>
    public static SceneObject Emblem(string icon, float from, float size)
    {
        var place = Theme.Folded.Strip(from, size, width: size);
        return Group("Emblem", Box.Sized(0, 0).OnWide(place), Rays(Box.Fill.Across(-0.35f, 1.35f).Down(-0.35f, 1.35f), 0.5f), Icon(Box.Fill, icon));
    }

    /// <summary>Behind menus that fill the window.</summary>
    public static Backdrop MenuBackground(Paint paint) =>
        Group("Background", Box.Fill).Add(new Backdrop { Sprite = new ContourLines(paint), HidesWorld = true });

    /// <summary>For a picture of <c>content/icons/maps</c>: the mountain stands on the canvas, its land fills the window.</summary>
    public static Backdrop MountainPicture() => Group("Mountain", Box.Fill).Add(new Backdrop { SmallestHeight = 1.25f, HidesWorld = true });

    /// <summary>
    /// A panel over the drive, whose handle holds the title and stands 66 above its box. It rises when its group is shown.
    /// </summary>
    public static FrameView BottomPanel(Box box, string title, string icon)
    {
        var flat = new Paint(Theme.Navy.Top, Theme.Navy.Top, Theme.Navy.Top);
        var label = Label(Box.Fill.TopPart(66).Inset(14, 0), title, Theme.Number).InCapitals().AfterIcon(icon, scale: 1.9f);
        var handle = Solid(Box.Fill.TopLeft(300, 110).Move(28, -66), flat, corner: 36, lip: 4, label).AsWideAs(label, 70, max: 700);
        var seam = Shape(Box.Fill.TopLeft(288, 18).Move(34, -4), new Plate(0, flat.Top)).AsWideAs(label, 58, max: 688);
        handle.RectTransform.PivotAt(0, 0.5f);
        seam.RectTransform.PivotAt(0, 0.5f);
        var room = Group("Room", Box.Fill.Inset(24).WithoutBottom(10));
        var rising = Group("Rise", Box.Fill, handle, Solid(Box.Fill, Theme.Navy, corner: 48, lip: 12), seam, room).With(new Rise());
        return Group("Panel", box, rising).Add(new FrameView { Title = label, Room = room });
    }

    /// <summary>A short notice in the middle of its box, as wide as its words.</summary>
    public static AmountView Toast(Box box, string words, string icon = "lock")
    {
        var picture = Icon(Box.Fill.Spot(0, 0.5f, 96, 96).Move(64, 0), icon);
        var label = Paragraph(Box.Fill.WithoutLeft(120).WithoutRight(36).Inset(0, 8), words, Theme.Price.Sized(38));
        return Shape(box, new WellShape(50), picture, label).AsWideAs(label, 170, max: 960)
            .SceneObject.Add(new AmountView { Icon = picture, Amount = label }).Named("Toast");
    }

    /// <summary>The guide at the left of the box, and what he says beside him. The title is what he says.</summary>
    public static FrameView Speech(Box box, string words, float guideSize = 480)
    {
        var label = Paragraph(Box.Fill.Inset(36, 28), words, Theme.Body.Sized(42), Align.Left);
        var tail = Shape(Box.Fill.Spot(0, 0.6f, 48, 56).Move(-20, 0), new Tail(Color.Hex(0xEEF3FF)));
        var bubble = Shape(Box.Fill.WithoutLeft(guideSize * 0.91f - 10), new Plate(48, Theme.Light.Face, Theme.Edge), tail, label);
        var guide = Icon(Box.Fill.LeftPart(guideSize).BottomPart(guideSize).Move(-guideSize * 0.09f, 0), "faces/Driver");
        return Group("Speech", box, guide, bubble).Add(new FrameView { Title = label, Room = bubble.SceneObject });
    }
}
