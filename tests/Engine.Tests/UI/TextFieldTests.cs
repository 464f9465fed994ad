namespace Hairpin.Engine.Tests;

public sealed class TextFieldTests : Page
{
    readonly List<string> _heard = [];

    /// <summary>"^" stands for the caret. Keys: arrows &lt; and &gt;, with shift { and }, the rest as <see cref="EditKey"/>s in brackets.</summary>
    [Theory]
    [InlineData("hill", "(Home)up", "up^hill")]
    [InlineData("hill", "<<s", "his^ll")]
    [InlineData("hill", "<{{X", "hX^l")]
    [InlineData("hill", "{{<", "hi^ll")]
    [InlineData("hill", "{{(Copy)>(Paste)(Paste)", "hillllll^")]
    [InlineData("hill", "(SelectAll)(Cut)(Paste)(Home)(Delete)", "^ill")]
    [InlineData("hill", "(Backspace)(Backspace)(Backspace)(Backspace)(Backspace)", "^")]
    [InlineData("ที่", "(Backspace)", "^")]
    [InlineData("hill", "0123456789", "hill012345^")]
    [InlineData("hill", "a\tb\nc", "hillabc^")]
    [InlineData("hill", "xyz(Escape)abc", "hillxyz^")]
    [InlineData("hill", "(Home)(Down)xyz(Down)abc", "hillxyz^")]
    public void Keys_edit_the_text_at_the_caret(string before, string keys, string expected)
    {
        var field = NewField(before);
        field.Focus();
        Typing.Press(EditKey.End);

        for (var i = 0; i < keys.Length; i++)
        {
            if (keys[i] == '(')
            {
                var end = keys.IndexOf(')', i);
                Typing.Press(Enum.Parse<EditKey>(keys[(i + 1)..end]));
                i = end;
            }
            else if (keys[i] is '<' or '>' or '{' or '}')
                Typing.Press(keys[i] is '<' or '{' ? EditKey.Left : EditKey.Right, selects: keys[i] is '{' or '}');
            else
                Typing.Type($"{keys[i]}");
        }
        Loop.Frame();

        Assert.Equal(expected, field.Value.Insert(field.Caret, "^"));
    }

    [Fact]
    public void A_tap_puts_the_caret_between_the_nearest_letters_and_a_tap_elsewhere_ends_the_editing()
    {
        var field = NewField("iiiiWWWW");
        var rect = field.RectTransform.CanvasRect;
        field.EndEdit += text => _heard.Add(text);
        for (var index = 0; index <= field.Value.Length; index++)
        {
            var place = field.Label.PlaceOf(index, field.Label.RectTransform.Rect, scale: 1);
            Touch(Vector2.Transform(place.Center + new Vector2(2, 0), field.Label.RectTransform.ToCanvas));
            Assert.Equal((index, true), (field.Caret, field.IsFocused));
        }

        Assert.False(Keyboard.Held(Key.R));
        Touch(rect.Max + new Vector2(50));
        Typing.Type("lost");
        Loop.Frame();

        Assert.False(field.IsFocused);
        Assert.Equal(["iiiiWWWW"], _heard);
    }

    [Fact]
    public void In_a_long_text_the_caret_stands_on_the_line_that_it_edits()
    {
        var field = NewField("", hasLines: true);
        field.Focus();
        Typing.Type("ab");
        Typing.Press(EditKey.Enter);
        Typing.Type("cd");
        Loop.Frame();

        float[] heights = [.. Enumerable.Range(0, 6).Select(index => field.Label.PlaceOf(index, field.Label.RectTransform.Rect, 1).Center.Y)];
        Assert.Equal("ab\ncd", field.Value);
        Assert.Equal([heights[0], heights[0], heights[0], heights[5], heights[5], heights[5]], heights);
        Assert.True(heights[0] > heights[5]);
    }

    [Fact]
    public void The_tabulator_goes_from_field_to_field_and_back()
    {
        NewField("below the popup");
        Put(Root, Box.Fill, new Backdrop());
        TextField[] fields = [NewField("a"), NewField("b"), NewField("c")];
        fields[1].Focus();
        foreach (var (selects, next) in new[] { (false, 2), (false, 0), (true, 2), (true, 1) })
        {
            Typing.Press(EditKey.Tab, selects);
            Loop.Frame();
            Assert.Same(fields[next], TextField.Focused);
        }
    }

    /// <summary>And what stands there stays.</summary>
    [Theory, InlineData(EditKey.Enter, "", "!"), InlineData(EditKey.Enter, "quiet", "quiet"), InlineData(EditKey.Down, "quiet", "quiet!")]
    public void Enter_goes_on_to_the_next_field_only_if_it_is_empty_but_the_arrow_down_always(EditKey key, string below, string after)
    {
        var (first, next) = (NewField("horn"), NewField(below, hasLines: true));
        first.Next = next;
        first.Focus();
        Typing.Press(key);
        Typing.Type("!");
        Loop.Frame();
        Assert.Equal(("horn", after), (first.Value, next.Value));
    }

    TextField NewField(string text, bool hasLines = false)
    {
        var label = new Text { Style = new(60, Color.Black), Align = Align.Left, Wraps = hasLines, IsLiteral = true };
        var field = Put(Root, Box.Sized(600, hasLines ? 300 : 100), new TextField { Label = label, MaxLength = 10, HasLines = hasLines });
        field.SceneObject.Add(new SceneObject("Label").With(new RectTransform(), label));
        field.Value = text;
        return field;
    }
}
