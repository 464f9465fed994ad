namespace Hairpin.Content;

/// <summary>
/// The controls that every screen is made of. Six rules make them one game:
/// <list type="number">
/// <item>What can be pressed is solid and has a lip; what shows a number is a dark well.</item>
/// <item>Yellow is the next action: one such button on a screen, as low as possible. Titles are ribbons.</item>
/// <item>Chosen is a bright face with a yellow ring.</item>
/// <item>Grey is "not now"; dark with a padlock is "not yet".</item>
/// <item>A number never stands without its icon. White words have an ink outline; on light rows they are ink.</item>
/// <item>A red dot says that something waits for the player.</item>
/// </list>
/// A control hands back its view: the pieces that a controller writes to.
/// Each control takes its <see cref="Box"/> in its parent. Words are a term if there is such a term, else they stand as they are.
/// </summary>
public static partial class Kit
{
    /// <summary>The root of a screen. Its controller is added with <see cref="SceneObject.With"/>.</summary>
    public static SceneObject Screen(string name, int sorting, params ReadOnlySpan<Piece> content) =>
        Screen(new UIScreen(), name, sorting, content);

    public static SceneObject Screen(UIScreen screen, string name, int sorting, params ReadOnlySpan<Piece> content)
    {
        var group = new CanvasGroup();
        screen.SetCanvasGroup(group);
        return Layer(name, sorting, content).With(group, screen);
    }

    /// <summary>A canvas of its own.</summary>
    public static SceneObject Layer(string name, int sorting, params ReadOnlySpan<Piece> content) =>
        Group(name, Box.Fill, content).With(new Canvas { SortingOrder = sorting });

    /// <summary>Something that shows nothing itself. The boxes of its content are measured in it.</summary>
    public static SceneObject Group(string name, Box box, params ReadOnlySpan<Piece> content) =>
        new SceneObject(name).With(new RectTransform(box)).Holding(content);

    /// <summary>
    /// What belongs at the top of the window, also where that is taller than the canvas. Its boxes are measured in a tall page, which hangs
    /// in the top left corner of a wide one.
    /// </summary>
    public static SceneObject AtTop(params ReadOnlySpan<Piece> content) =>
        Group("Top", Box.Fill.OnWide(Theme.UpperPart.LeftPart(Canvas.TallPage.X)), content).With(new WindowEdge { IsTop = true });

    /// <summary>The same for the bottom; there it hangs in the bottom right corner.</summary>
    public static SceneObject AtBottom(params ReadOnlySpan<Piece> content) =>
        Group("Bottom", Box.Fill.OnWide(Theme.LowerPart.RightPart(Canvas.TallPage.X)), content).With(new WindowEdge { IsTop = false });

    /// <summary>Like <see cref="AtBottom"/>, but on a wide page below what stands <see cref="Theme.BesideTheScene"/>, however wide the window.</summary>
    public static SceneObject AtBottomBesideTheScene(params ReadOnlySpan<Piece> content) =>
        Group("Bottom", Box.Fill.OnWide(Theme.LowerPart.RightPart(Canvas.TallPage.X)), content)
            .With(new WindowEdge { IsTop = false, KeepsAside = true });

    /// <summary>As high as a tall page, but on a wide one from side to side.</summary>
    public static SceneObject AcrossTop(params ReadOnlySpan<Piece> content) =>
        Group("Top", Theme.UpperPart, content).With(new WindowEdge { IsTop = true, Spans = true });

    public static SceneObject AcrossBottom(params ReadOnlySpan<Piece> content) =>
        Group("Bottom", Theme.LowerPart, content).With(new WindowEdge { IsTop = false, Spans = true });

    /// <summary>One line; it shrinks if it is too long.</summary>
    public static Text Label(Box box, string words, TextStyle style, Align align = Align.Center) =>
        Group("Label", box).Add(Words(words, style, align));

    public static Text Paragraph(Box box, string words, TextStyle style, Align align = Align.Center)
    {
        var text = Label(box, words, style, align);
        text.Wraps = true;
        return text;
    }

    /// <summary>A picture of <c>content/icons</c>, as large as fits.</summary>
    public static Image Icon(Box box, string name) => Shape(box, Sprite.Named(name)).Named("Icon");

    public static Image Shape(Box box, Sprite sprite, params ReadOnlySpan<Piece> content) =>
        Group("Shape", box, content).Add(new Image { Sprite = sprite });

    /// <summary>Ink line, lip and face. The boxes of its content are measured in the face.</summary>
    public static Solid Solid(Box box, Paint paint, float corner, float lip, params ReadOnlySpan<Piece> content)
    {
        var face = Group("Face", Box.Fill.Inset(Theme.Edge).WithoutBottom(lip), content);
        return Group("Body", box, face).Add(new Solid { Colors = paint, Corner = corner, Lip = lip, Face = face, RaycastTarget = true });
    }

    /// <summary>A dark hollow for numbers and bars.</summary>
    public static Image Well(Box box, params ReadOnlySpan<Piece> content) => Shape(box, new WellShape(), content).Named("Well");

    /// <summary>A light hollow in a popup, for lists and longer texts. The boxes of its content keep clear of its edge.</summary>
    public static Image Tray(Box box, params ReadOnlySpan<Piece> content) =>
        Shape(box, new TrayShape(), Group("Room", Box.Fill.Inset(Theme.Edge + 16), content)).Named("Tray");

    /// <summary>
    /// A list that scrolls up and down, or sideways. Its items give their own length, such as <c>Box.Fill.TopPart(120)</c>.
    /// </summary>
    public static ScrollRect List(Box box, bool horizontal, float gap, params ReadOnlySpan<Piece> items)
    {
        LinearLayout layout = horizontal ? new HorizontalLayout() : new VerticalLayout();
        layout.Spacing = gap;
        layout.Padding = gap / 2;
        layout.FitsContent = true;
        layout.ColumnWidth = horizontal ? 0 : Theme.ColumnWidth;
        var content = Group("Content", horizontal ? Box.Fill.LeftPart(0) : Box.Fill.TopPart(0), items).With(layout);
        content.RectTransform.PivotAt(0, 1);
        return Group("List", box, content).With(new Mask()).Add(new CappedElasticScrollRect
        {
            Content = content.RectTransform,
            Horizontal = horizontal,
            Vertical = !horizontal,
            EnableOverscrollCap = true,
        });
    }

    static Text Words(string words, TextStyle style, Align align = Align.Center) =>
        new() { Style = style, Align = align, Value = words, Term = Localization.HasTerm(words) ? words : null };
}
