namespace Hairpin.Content;

/// <summary>What the player types.</summary>
static class TypingStages
{
    [Stage("Typing")]
    static async Task Fields(Stage stage)
    {
        var name = Kit.Field(Box.Fill.Strip(420, 120, width: 880), "Your name", maxLength: 16);
        var line = Kit.Field(Box.Fill.Strip(600, 120, width: 880), "A long line", maxLength: 60);
        var told = Kit.Label(Box.Fill.Strip(780, 90, width: 880), "", Theme.Number);
        var letter = Kit.Field(Box.Fill.Strip(920, 420, width: 880), "A letter", maxLength: 200, hasLines: true);
        name.EndEdit += text => told.Value = $"Hello, {text}!";
        stage.Show(Kit.Layer(
            "Typing", Sorting.Screen, Kit.MenuBackground(Theme.PopupPurple), Kit.ScreenTitle("TYPE SOMETHING"), name, line, told, letter));
        await stage.Step("a name", 0.5);
        await StageFinger.Tap(name.RectTransform.CanvasPosition);
        foreach (var character in "Casey <3 [jnr]")
        {
            Typing.Type($"{character}");
            await Wait.Unscaled(0.08);
        }
        stage.Check(name.IsFocused && name.Value == "Casey <3 [jnr]", "every character is written, marks too");

        await stage.Step("select the last five, cut them, and go on elsewhere", 0.5);
        for (var i = 0; i < 5; i++) Typing.Press(EditKey.Left, selects: true);
        await Wait.Unscaled(0.7);
        Typing.Press(EditKey.Cut);
        await StageFinger.Tap(line.RectTransform.CanvasPosition);
        stage.Check(told.Value == "Hello, Casey <3 !", "the first field has told what it holds");

        await stage.Step("paste until the line has to shrink", 0);
        for (var i = 0; i < 12; i++)
        {
            Typing.Press(EditKey.Paste);
            await Wait.Unscaled(0.1);
        }
        stage.Check(line.Value.Length == 60, "a field takes no more than its length");

        await stage.Step("a letter of several lines", 0);
        await StageFinger.Tap(letter.RectTransform.CanvasPosition);
        Typing.Type("Dear mountain,");
        Typing.Press(EditKey.Enter);
        Typing.Type("you are steep, and my engine is small. I shall be back tomorrow with more power.");
        await Wait.Unscaled(1);
        for (var i = 0; i < 40; i++) Typing.Press(EditKey.Left, selects: true);
        await Wait.Unscaled(1);
    }
}
