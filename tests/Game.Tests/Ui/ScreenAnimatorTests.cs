/*
 * Plays slide-in entrances in a bare game host and checks when they end and where their targets
 * come to rest. Item builds an entrance whose completion callback writes Time.Now into _ends, and
 * Animate puts such items on one layer under an animator that starts by itself. The tests then
 * drive the host's clock, so the expected ends are seconds since the host began.
 */
namespace Hairpin.Game.Tests;

public sealed class ScreenAnimatorTests : IDisposable
{
    readonly GameHost _game = GameHost.Bare();
    readonly List<double> _ends = [];

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// An entrance lasts 0.4 s and the next starts 0.05 s after it, hence 0.4, 0.85, 1.3. An offset
    /// counts from the start of the timeline: 2 ends at 2.4, while -1 is held at 0 and ends at 0.4.
    /// </summary>
    [Theory]
    [InlineData(ItemStartMode.AfterPrevious, 0, new[] { 0.4, 0.85, 1.3 })]
    [InlineData(ItemStartMode.WithPrevious, 0, new[] { 0.4, 0.4, 0.85 })]
    [InlineData(ItemStartMode.AtOffset, -1, new[] { 0.4, 0.4, 0.85 })]
    [InlineData(ItemStartMode.AtOffset, 2, new[] { 0.4, 2.4, 2.85 })]
    public void Items_come_in_on_one_timeline(ItemStartMode second, float offset, double[] ends)
    {
        var animator = Animate(Item(), Item() with { StartMode = second, StartOffset = offset }, Item());

        Assert.True(_game.RunUntil(() => !animator.IsAnimating));

        Assert.Equal(ends, _ends, (expected, actual) => Math.Abs(expected - actual) < 0.04);
        Assert.All(
            animator.Items, item => Assert.Equal((Vector2.Zero, 1), (item.Target.AnchoredPosition, item.Target.Get<CanvasGroup>()!.Alpha)));
    }

    [Fact]
    public void An_entrance_can_be_paused_and_plays_again_from_outside_when_its_screen_comes_back()
    {
        var animator = Animate(Item());
        var target = animator.Items[0].Target;
        _game.Run(0.1);
        animator.Stop();
        var stoppedAt = target.AnchoredPosition;
        _game.Run(1);
        Assert.Equal(stoppedAt, target.AnchoredPosition);
        Assert.InRange(stoppedAt.X, -1000, -100);

        animator.SceneObject.Active = false;
        animator.SceneObject.Active = true;
        _game.Frame();
        Assert.InRange(target.AnchoredPosition.X, -1296, -1100);
        _game.Run(0.5);
        Assert.Equal(Vector2.Zero, target.AnchoredPosition);
        // The stopped entrance reports its end around the switch off and on, at 0.1 + 1 = 1.1, and
        // the replay ends 0.4 later.
        Assert.Equal([1.1, 1.5], _ends, (expected, actual) => Math.Abs(expected - actual) < 0.04);
    }

    [Fact]
    public void A_group_plays_in_turn_and_waits_for_a_member_that_is_stopped_by_its_id()
    {
        foreach (var id in (string[])["first", "second"])
        {
            var item = Item();
            Scene.Active.Add(Kit.Layer(id, 0, item.Target))
                .Add(new ScreenAnimator { Items = [item], AnimatorId = id, Group = "pair", PlayOnEnable = false });
        }

        // The first member is stopped at 0 and goes on at 1, so it ends at 1.4; the second starts
        // after that and ends at 1.8.
        var play = ScreenAnimator.ShowGroupAsync("pair");
        ScreenAnimator.StopById("first");
        _game.Run(1);
        ScreenAnimator.ContinueGroup("pair");
        Assert.True(_game.RunUntil(() => play.IsCompleted));

        Assert.Equal([1.4, 1.8], _ends, (expected, actual) => Math.Abs(expected - actual) < 0.06);
    }

    ScreenAnimator.Item Item() =>
        new(Kit.Group("Item", Box.Fill).RectTransform, SlideDirection.FromLeft) { OnCompleteAction = () => _ends.Add(Time.Now) };

    static ScreenAnimator Animate(params ScreenAnimator.Item[] items) =>
        Scene.Active.Add(Kit.Layer("Screen", 0, [.. items.Select(item => item.Target)])).Add(new ScreenAnimator { Items = items });
}
