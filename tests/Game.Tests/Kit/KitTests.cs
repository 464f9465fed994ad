/*
 * Checks the shared interface pieces: how buttons, panels and rewards move over time, where the
 * pointing hand lies relative to written words, and how a list resists being pulled too far. xUnit
 * creates the class anew for each test, so each has its own GameHost, which Dispose closes. Tests
 * put widgets on a layer of the active scene, run frames or rebuild the layout themselves, and
 * then compare positions on the canvas.
 */
namespace Hairpin.Game.Tests;

public sealed class KitTests : IDisposable
{
    readonly GameHost _game = GameHost.Bare();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_face_sinks_and_springs_back_a_panel_rises_and_rewards_pop_up_in_turn()
    {
        var button = Kit.Button(new(100, 100, 400, 150), "Go", Theme.Yellow);
        var panel = Kit.BottomPanel(new(20, 1220, 1040, 500), "Panel", "tuning");
        // The panel starts fully transparent. Its rise begins only when the alpha becomes 1
        // further down, not when it is added to the scene.
        var group = panel.SceneObject.Add(new CanvasGroup { Alpha = 0 });
        var (first, second) = (Kit.RewardWidget(), Kit.RewardWidget());
        Scene.Active.Add(Kit.Layer("Screen", 0, button, panel, Kit.Rewards(new(0, 500, 1080, 230), first, second)));
        _game.Finger.Down("Go");
        var (face, room) = (button.Label.RectTransform, panel.Room.RectTransform);
        // Read before Watch runs its first frame, while nothing has moved yet.
        var (faceAtRest, roomAtRest) = (face.CanvasPosition.Y, room.CanvasPosition.Y);

        Watch(0.02);
        group.Alpha = 1;
        Watch(0.02);
        // Y grows upwards, so the panel's content starts 120 below its place and the pressed face
        // sinks by subtraction too.
        Assert.Equal(roomAtRest - 120, room.CanvasPosition.Y, 0.1f);
        Watch(0.08);
        Assert.Equal(faceAtRest - 0.7f * Theme.Lip, face.CanvasPosition.Y, 0.1f);
        Assert.True(first.Transform.LocalScale.X > 0.6f && second.Transform.LocalScale.X == 0);

        _game.Finger.Up();
        Watch(0.4);
        // Compared without tolerance: the movements must end exactly at rest and at full size, not
        // merely close to it.
        Assert.Equal((faceAtRest, roomAtRest, 1), (face.CanvasPosition.Y, room.CanvasPosition.Y, second.Transform.LocalScale.X));

        void Watch(double seconds)
        {
            // Turns seconds into whole frames at 60 a second: 0.02 gives 1, 0.08 gives 5 and 0.4
            // gives 24.
            for (var frames = Math.Round(seconds * 60); frames > 0; frames--)
            {
                _game.Frame();
                // Rebuilds the layout after each frame so that the canvas positions read later
                // include that frame's movement.
                Layouts.Rebuild(button.SceneObject.Root);
            }
        }
    }

    [Theory, InlineData("Go", 900), InlineData("Keep driving", 900), InlineData("Keep driving", 1760), InlineData("Keep driving", 900, true)]
    public void The_hand_of_the_keys_hides_no_word_and_leaves_a_lesson_its_own(string words, float y, bool isTaught = false)
    {
        var button = Kit.Button(new(300, y, 420, 150), words, Theme.Yellow);
        // Attaches a lesson's hand before the choosing hand is added, so CheckHandOn can tell
        // which of the two remains visible.
        if (isTaught) button.SceneObject.Holding(Kit.Hand(100, 80));
        CheckHandOn(button, isTaught);
    }

    [Fact]
    public void The_hand_of_the_keys_hides_no_word_of_a_tab_or_a_quiet_button()
    {
        CheckHandOn(Kit.FootTab(new(900, 1770, 146, 138), "garage", "Garage"));
        CheckHandOn(Kit.RailButton(new(30, 400, 120, 112), "calendar", "7 days"));
        CheckHandOn(Kit.QuietButton(new(300, 900, 420, 88), "Trotzdem fahren"));
        CheckHandOn(IdleScreen.DriveModes(new(800, 1300, 132, 120), new(940, 1300, 132, 120)).Reverse);
    }

    [Fact]
    public void At_the_foot_of_the_window_the_hand_of_the_keys_hides_no_word_of_the_buttons_above()
    {
        var (left, right) = (Kit.BuyBig(new(34, 1538, 496, 176), "x10", "film", "Today: 5/5", Theme.Purple),
            Kit.BuyBig(new(550, 1538, 496, 176), "x50", "film", "Today: 2/2", Theme.Purple));
        var (count, open) = (Kit.Button(new(206, 1740, 190, 152), "x1", Theme.Blue),
            Kit.BuyBig(new(416, 1740, 630, 152), "Open 1", "bolts", "10", Theme.Yellow));
        // All four buttons share one layer because a hand on the lower row could cover words of
        // the upper row.
        Scene.Active.Add(Kit.Layer("Screen", 0, left, right, count, open));
        foreach (var button in new[] { count, open })
        {
            var hand = button.SceneObject.Add(Kit.ChoosingHand(button.SceneObject));
            var image = InterfaceProbe.Visible<Image>().Single(image => image.Name == "Hand").RectTransform;
            // Uses a box of 0.65 times the image size around its centre, so the outer margin of
            // the image may overlap words.
            var drawn = Rect.Around(image.CanvasPosition, 0.65f * image.Size);
            Assert.DoesNotContain(InterfaceProbe.Visible<Text>(), text => drawn.Overlaps(Written(text)));
            Assert.True(drawn.Overlaps(button.RectTransform.CanvasRect));
            // The hand must go before the next round, where Single would otherwise find two images
            // named "Hand".
            hand.Destroy();
        }
    }

    /// <summary>
    /// Shows the button with a choosing hand and expects exactly one visible hand: the lesson's if
    /// there is one, otherwise the new one, clear of the label. The screen is destroyed at the end
    /// because one test calls this several times and an old hand would break the count.
    /// </summary>
    void CheckHandOn(Button button, bool isTaught = false)
    {
        var screen = Scene.Active.Add(Kit.Layer("Screen", 0, button));
        var hand = button.SceneObject.Add(Kit.ChoosingHand(button.SceneObject));
        _game.Frame();

        var shown = InterfaceProbe.Visible<Image>().Where(image => image.Name == "Hand").ToList();
        var label = button.SceneObject.GetAllInChildren<Text>().First(text => text.Value != "");
        Assert.Single(shown);
        Assert.Equal(!isTaught, shown[0].SceneObject.IsWithin(hand));
        if (isTaught) return;

        // The hand is turned, but no wider for that.
        var place = Rect.Around(shown[0].RectTransform.CanvasPosition, shown[0].RectTransform.Size);
        Assert.False(place.Overlaps(Written(label)));
        Assert.True(place.Min.Y >= 0, "it can be seen whole");
        screen.Destroy();
    }

    /// <summary>
    /// The area that the letters fill, not the whole label box: the preferred width by 0.7 of the
    /// font size, so size 40 gives a height of 28.
    /// </summary>
    static Rect Written(Text text) => Rect.Around(text.RectTransform.CanvasPosition, new(text.PreferredWidth, text.Style.Size * 0.7f));

    /// <summary>
    /// With the cap on, a pull of 30 passes unchanged while 100 is held back to 58.4. With the cap
    /// off, 100 stays 100.
    /// </summary>
    [Theory, InlineData(true, 100, 58.4), InlineData(true, 30, 30), InlineData(false, 100, 100)]
    public void A_list_gives_way_stiffly_beyond_its_cap(bool isCapped, float pulled, float moved)
    {
        var list = (CappedElasticScrollRect)Kit.List(Box.Fill, horizontal: true, 0, Kit.Group("Wide", Box.Fill.LeftPart(3000)));
        Layouts.Rebuild(list.SceneObject);
        list.EnableOverscrollCap = isCapped;

        // The 77 is there to be ignored: a horizontal list must keep its content at height 0.
        list.SetContentPosition(new(pulled, 77));

        Assert.InRange(Vector2.Distance(new(moved, 0), list.Content.AnchoredPosition), 0, 0.01f);
    }
}
