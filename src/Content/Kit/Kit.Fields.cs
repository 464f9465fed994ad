namespace Hairpin.Content;

public static partial class Kit
{
    /// <summary>What the player types: a line, or a longer text. The hint shows while it is empty.</summary>
    public static TextField Field(Box box, string hint, int maxLength = 24, bool hasLines = false)
    {
        var room = Box.Fill.Inset(28, hasLines ? 20 : 6);
        var label = new Text { Style = Theme.Body.Sized(44), Align = Align.Left, Wraps = hasLines, IsLiteral = true };
        var line = Group("Line", room).With(new TextCaret { Color = Theme.DarkText }, label);
        var note = Label(room, hint, Theme.Note.Sized(40), Align.Left);
        var body = Solid(Box.Fill, Theme.Light, corner: 34, lip: 4, note, line);
        var field = Group("Field", box, body).Add(new TextField { Label = label, Hint = note, MaxLength = maxLength, HasLines = hasLines });
        return field.Restyled(() => body.Colors = field.IsFocused ? Theme.Own : Theme.Light);
    }

    /// <summary>A long handle in a well. Give the slider a length and a direction.</summary>
    public static Slider Scrollbar(Box box, float handleLength, bool isVertical = false, int stops = 0)
    {
        var handle = Solid(Box.Fill, Theme.Light, corner: 26, lip: 8);
        var slider = Group("Scrollbar", box, Well(Box.Fill), Group("Track", Box.Fill.Inset(8), handle)).Add(new Slider
        {
            Handle = handle.RectTransform,
            HandleLength = handleLength,
            IsVertical = isVertical,
            Stops = stops,
        });
        slider.SetValueWithoutNotify(0);
        return slider;
    }

    /// <summary>One of some choices, which open over everything else, on whichever side has room for them.</summary>
    public static Dropdown Dropdown(Box box, params string[] options)
    {
        var label = Label(Box.Fill.Inset(26, 0).WithoutRight(54), "", Theme.Number, Align.Left);
        var arrow = Icon(Box.Fill.RightPart(64).Move(-16, 0), "right").Turned(-90);
        var body = Solid(Box.Fill, Theme.Blue, corner: 34, lip: 8, label, arrow);
        var dropdown = Group("Dropdown", box, body).Add(new Dropdown { Label = label, List = Choices, Options = options });
        return dropdown.Restyled(() => body.Colors = dropdown.Interactable ? Theme.Blue : Theme.Grey);

        static SceneObject Choices(Dropdown dropdown)
        {
            const float rowHeight = 96, edges = 32;
            var count = dropdown.Options.Count;
            var place = dropdown.RectTransform.CanvasRect;
            var (above, below) = (Canvas.Size.Y - place.Max.Y - Theme.Gap, place.Min.Y - Theme.Gap);
            var height = count * rowHeight + edges;
            var opensUp = below < MathF.Min(height, above);
            height = MathF.Min(height, opensUp ? above : below);
            var box = opensUp ? Box.Fill.TopPart(height).Move(0, -height - 8) : Box.Fill.BottomPart(height).Move(0, height + 8);
            var list = Solid(box, Theme.Navy, corner: 34, lip: 8);
            for (var i = 0; i < count; i++)
            {
                var choice = i;
                var row = QuietButton(Box.Fill.Inset(12, 10).Line(i, count, 8), dropdown.Options[i]);
                row.Clicked += () => dropdown.Choose(choice);
                list.Face.Holding(row);
            }
            var around = Group("Around", Box.Fill).With(new Backdrop { Alpha = 0 }, new Button { OnClick = dropdown.Close });
            return Layer("Choices", Sorting.OverPopup, around, list);
        }
    }
}
