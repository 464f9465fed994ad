/*
 * Measures interface animations against the game clock: entrances by ScreenAnimator, the press of
 * a button, the rise of a panel, the pop of rewards, the pull on a list and the easing curve. Item
 * builds an entrance that notes the time of its end in _ends, and Animate puts items on a layer
 * with an animator that starts by itself. Since each test has a new game, the times in _ends can
 * be compared with seconds counted from zero. Tolerances allow for ends that fall on whole frames.
 */
namespace Hairpin.Game.Tests;

public sealed class AnimationTests : IDisposable
{
    readonly GameHost _game = GameHost.Bare();
    readonly List<double> _ends = [];

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// An item takes 0.4 seconds, and one that follows another starts 0.05 after its end: 0.4, then
    /// 0.45 + 0.4 = 0.85, then 1.3. An offset counts from the start of the timeline, so 2 ends at
    /// 2.4; −1 is held at 0 and ends at 0.4 like WithPrevious.
    /// </summary>
    [Theory]
    [InlineData(ItemStartMode.AfterPrevious, 0, new[] { 0.4, 0.85, 1.3 })]
    [InlineData(ItemStartMode.WithPrevious, 0, new[] { 0.4, 0.4, 0.85 })]
    [InlineData(ItemStartMode.AtOffset, -1, new[] { 0.4, 0.4, 0.85 })]
    [InlineData(ItemStartMode.AtOffset, 2, new[] { 0.4, 2.4, 2.85 })]
    public void Items_come_in_on_one_timeline(ItemStartMode second, float offset, double[] ends)
    {
        var animator = Animate(Item(), Item() with { StartMode = second, StartOffset = offset }, Item());

        _game.RunUntil(() => !animator.IsAnimating);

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
        // Proves that the entrance was stopped on its way, neither at its start nor at rest.
        Assert.InRange(stoppedAt.X, -1000, -100);

        // Switching the object off and on replays the entrance from the outside, not from where it
        // was stopped.
        animator.SceneObject.Active = false;
        animator.SceneObject.Active = true;
        _game.Frame();
        Assert.InRange(target.AnchoredPosition.X, -1296, -1100);
        _game.Run(0.5);
        Assert.Equal(Vector2.Zero, target.AnchoredPosition);
        // The stopped run must not report an end; one entry is left for the replay.
        Assert.Single(_ends);
    }

    [Fact]
    public void A_group_plays_in_turn_and_waits_for_a_member_that_is_stopped_by_its_id()
    {
        foreach (string id in (string[])["first", "second"])
        {
            var item = Item();
            Scene.Active.Add(Kit.Layer(id, 0, item.Target))
                .Add(new ScreenAnimator { Items = [item], AnimatorId = id, Group = "pair", PlayOnEnable = false });
        }

        var play = ScreenAnimator.ShowGroupAsync("pair");
        // Stopped before it has moved, so the first member needs its full 0.4 seconds after the
        // pause: 1 + 0.4 = 1.4. The second must wait for it and ends 0.4 later, at 1.8.
        ScreenAnimator.StopById("first");
        _game.Run(1);
        ScreenAnimator.ContinueGroup("pair");
        _game.RunUntil(() => play.IsCompleted);

        Assert.Equal([1.4, 1.8], _ends, (expected, actual) => Math.Abs(expected - actual) < 0.06);
    }

    [Fact]
    public void A_face_sinks_and_springs_back_a_panel_rises_and_rewards_pop_up_in_turn()
    {
        var button = Kit.Button(new(100, 100, 400, 150), "Go", Theme.Yellow);
        var panel = Kit.BottomPanel(new(20, 1220, 1040, 500), "Panel", "tuning");
        var group = panel.SceneObject.Add(new CanvasGroup { Alpha = 0 });
        var (first, second) = (Kit.RewardWidget(), Kit.RewardWidget());
        Scene.Active.Add(Kit.Layer("Screen", 0, button, panel, Kit.Rewards(new(0, 500, 1080, 230), first, second)));
        _game.Finger.Down("Go");
        var (face, room) = (button.Label.RectTransform, panel.Room.RectTransform);
        // Read before a frame has run, while press and rise have not yet moved anything.
        var (faceAtRest, roomAtRest) = (face.CanvasPosition.Y, room.CanvasPosition.Y);

        Watch(0.02);
        // The panel waits while it is transparent; its rise starts 120 below its place once it can
        // be seen.
        group.Alpha = 1;
        Watch(0.02);
        Assert.Equal(roomAtRest - 120, room.CanvasPosition.Y, 0.1f);
        // Makes 0.08 × 60 = 4.8, so 5 frames. With the two before, the face has been held down for
        // 7 frames.
        Watch(0.08);
        Assert.Equal(faceAtRest - 0.7f * Theme.Lip, face.CanvasPosition.Y, 0.1f);
        // The first reward is well on its way before the second has begun to grow.
        Assert.True(first.Transform.LocalScale.X > 0.6f && second.Transform.LocalScale.X == 0);

        _game.Finger.Up();
        Watch(0.4);
        Assert.Equal((faceAtRest, roomAtRest, 1), (face.CanvasPosition.Y, room.CanvasPosition.Y, second.Transform.LocalScale.X));

        void Watch(double seconds)
        {
            for (var frames = Math.Round(seconds * 60); frames > 0; frames--)
            {
                _game.Frame();
                // Layout runs after each frame, so the offsets are measured after it had its
                // chance to put things back in place.
                Layouts.Rebuild(button.SceneObject.Root);
            }
        }
    }

    /// <summary>
    /// A pull of 30 lies within the free range and passes unchanged; of 100 the cap leaves 58.4.
    /// </summary>
    [Theory, InlineData(true, 100, 58.4), InlineData(true, 30, 30), InlineData(false, 100, 100)]
    public void A_list_gives_way_stiffly_beyond_its_cap(bool isCapped, float pulled, float moved)
    {
        var list = (CappedElasticScrollRect)Kit.List(Box.Fill, horizontal: true, 0, Kit.Group("Wide", Box.Fill.LeftPart(3000)));
        Layouts.Rebuild(list.SceneObject);
        list.EnableOverscrollCap = isCapped;

        // The list scrolls horizontally, so the 77 must be dropped.
        list.SetContentPosition(new(pulled, 77));

        Assert.InRange(Vector2.Distance(new(moved, 0), list.Content.AnchoredPosition), 0, 0.01f);
    }

    /// <summary>
    /// The curve gives x and y for a hidden parameter, which must be found from x first. For x =
    /// 0.25 it is about 0.225, and 3 × 0.225² − 2 × 0.225³ = 0.1291; putting 0.25 in directly would
    /// give 0.1563.
    /// </summary>
    [Theory, InlineData(0, 0), InlineData(0.25, 0.1291), InlineData(0.5, 0.5), InlineData(1, 1)]
    public void A_bezier_ease_is_solved_for_its_x(float x, float y) => Assert.Equal(y, Easings.Evaluate(x, 0.42f, 0, 0.58f, 1), 1e-3f);

    ScreenAnimator.Item Item() =>
        new(Kit.Group("Item", Box.Fill).RectTransform, SlideDirection.FromLeft) { OnCompleteAction = () => _ends.Add(Time.Now) };

    /// <summary>
    /// The animator is added after its targets are on the layer, and starts on being added, as
    /// PlayOnEnable is left at its default.
    /// </summary>
    static ScreenAnimator Animate(params ScreenAnimator.Item[] items) =>
        Scene.Active.Add(Kit.Layer("Screen", 0, [.. items.Select(item => item.Target)])).Add(new ScreenAnimator { Items = items });
}
