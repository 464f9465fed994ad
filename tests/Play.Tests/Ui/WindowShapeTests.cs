namespace Hairpin.Play.Tests;

public class WindowShapeTests
{
    /// <summary>Whatever is open, and however often the window changes its shape, everything is back in its place and can be used.</summary>
    [Theory]
    [InlineData("Settings")]
    [InlineData("TuningTab")]
    [InlineData("CardUpgradeScreen")]
    [InlineData("Driver/Title")]
    [InlineData("SevenDays")]
    [InlineData("ProgressMap")]
    [InlineData("Shop")]
    [InlineData("CoPilot")]
    [InlineData("Challenge")]
    [InlineData("GarageTab")]
    public void A_window_may_change_its_shape_under_any_screen(string way)
    {
        using var game = OnTheRoad.Start(21, () => 2200).Undisturbed();
        Canvas.Follow(Canvas.TallPage);
        game.Run(2);
        game.Finger.Tap(way);
        game.Run(3);
        var before = Places();

        for (int turn = 0; turn < 2; turn++)
        {
            Canvas.Follow(Canvas.WidePage);
            game.Run(0.5);
            Assert.Empty(InterfaceProbe.Faults());
            Canvas.Follow(Canvas.TallPage);
            game.Run(0.5);
        }

        var after = Places();
        Assert.Equal(before.Select(button => button.Name), after.Select(button => button.Name));
        Assert.All(before.Zip(after), pair => Assert.InRange(Vector2.Distance(pair.First.Place, pair.Second.Place), 0, 3));
        Assert.Empty(game.Log.Errors);
    }

    static List<(string Name, Vector2 Place)> Places() =>
        [.. InterfaceProbe.Visible<Button>().Where(button => button.IsUsable).Select(button => (button.Name, button.RectTransform.CanvasPosition))];
}
