namespace Hairpin.Content;

public static partial class Kit
{
    /// <summary>A line that the player types. The hint shows while it is empty.</summary>
    public static TextField Field(Box box, string hint, int maxLength = 24)
    {
        var room = Box.Fill.Inset(28, 6);
        var label = new Text { Style = Theme.Body.Sized(44), Align = Align.Left, IsLiteral = true };
        var line = Group("Line", room).With(new TextCaret { Color = Theme.DarkText }, label);
        var note = Label(room, hint, Theme.Note.Sized(40), Align.Left);
        var body = Solid(Box.Fill, Theme.Light, corner: 34, lip: 4, note, line);
        var field = Group("Field", box, body).Add(new TextField { Label = label, Hint = note, MaxLength = maxLength });
        return field.Restyled(() => body.Colors = field.IsFocused ? Theme.Own : Theme.Light);
    }
}
