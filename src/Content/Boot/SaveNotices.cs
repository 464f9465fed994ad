namespace Hairpin.Content;

/// <summary>What the player reads when his saved game is in trouble.</summary>
static class SaveNotices
{
    [Resident(Home.Managers)]
    static SceneObject Notice() => Build((words, close, group) => new() { Words = words, Close = close, Group = group });

    static SceneObject Build(Func<Text, QVButton, CanvasGroup, SaveNotice> controller)
    {
        var group = new CanvasGroup();
        var room = Box.Fill.WithoutLeft(130).WithoutRight(130);
        var words = Kit.Paragraph(room.Inset(0, 16), "", Theme.Price.Sized(36), Align.Left);
        var close = Kit.CloseButton(Box.Fill.Spot(1, 0.5f, 92, 92).Move(-68, 0));
        // Beside the name and the cross of a popup, which stands in the middle of a wide page.
        var strip = Kit.Solid(Box.Fill.Strip(6, 124, width: 1000).OnWide(Box.Fill.TopLeft(730, 200).Move(16, 6)), Theme.PopupRed, Theme.CardCorner, lip: 10,
            Kit.Icon(Box.Fill.Spot(0, 0.5f, 84, 84).Move(70, 0), "info"), words, close);
        return Kit.Layer("Save notice", Sorting.Toast, strip).With(group, controller(words, close, group));
    }

    [Stage("SaveNotices")]
    static async Task ShowAll(Stage stage)
    {
        var state = (IsFailing: true, Loss: SaveLoss.Values);
        Text? shown = null;
        QVButton? close = null;
        Scene.Active.Add(Build((words, button, group) =>
        {
            (shown, close) = (words, button);
            return new() { Words = words, Close = button, Group = group, State = () => state };
        }));
        await stage.Step("saving fails", 2);
        await stage.ReadInEveryLanguage();
        stage.Check(!close!.SceneObject.Active, "it can't be closed while saving fails");

        state.IsFailing = false;
        foreach (var loss in new[] { SaveLoss.Values, SaveLoss.SinceCopy, SaveLoss.Missing, SaveLoss.Everything })
        {
            state.Loss = loss;
            await stage.Step($"lost: {loss}", 2);
            stage.Check(shown!.Term == $"Saving/{loss}", "it says what was lost");
            await stage.ReadInEveryLanguage();
        }
    }
}
