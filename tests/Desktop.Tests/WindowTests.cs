namespace Hairpin.Desktop.Tests;

public class WindowTests
{
    [WindowFact]
    public void The_mouse_is_a_finger_in_canvas_units_however_quick_the_click()
    {
        using var screen = new VirtualScreen(new(620, 480));
        using var game = GameHost.Bare();
        using var window = new GameWindow(game, screen.Size);
        window.Frame();

        screen.Do("mousemove 175 120 click 1");
        window.Frame();
        Assert.True(Pointer.Pressed);
        // A pixel is four units here: (480 - 120) * 4 = 1440 from the bottom. X is 0 at (620 -
        // 270) / 2 = 175 pixels from the left.
        Assert.Equal(new Vector2(0, 1440), Pointer.Position);
        window.Frame();
        Assert.True(Pointer.Released);
    }

    [WindowFact]
    public void No_click_of_a_slow_frame_is_lost_and_each_happens_where_it_was_made()
    {
        using var screen = new VirtualScreen(new(270, 480));
        using var game = GameHost.Bare();
        using var window = new GameWindow(game, screen.Size);
        screen.Do("mousemove 10 100 mousedown 1");
        window.Frame();

        // All of this waits for the next frame. The click of button 3 among it must leave no
        // trace.
        screen.Do("mouseup 1 mousemove 20 100 click 1 mousemove 30 100 click 3 click 1 mousemove 40 100 mousedown 1 mousemove 50 100");
        List<(bool IsDown, float X)> seen = [];
        for (var frame = 0; frame < 7; frame++)
        {
            window.Frame();
            seen.Add((Pointer.IsDown, Pointer.Position.X));
        }

        // A frame takes in at most one change of the button, at the place where it happened: the
        // release at pixel 10 gives 40, and the click at pixel 20 needs two frames at 80. The last
        // move gets a frame of its own, as otherwise the press at 160 would be seen at 200.
        Assert.Equal([(false, 40), (true, 80), (false, 80), (true, 120), (false, 120), (true, 160), (true, 200)], seen);
    }

    [WindowFact]
    public void A_held_mouse_drives_and_steers_across_every_edge_of_the_window_until_it_is_let_go_anywhere()
    {
        using var screen = new VirtualScreen(new(670, 880));
        using var game = GameHost.Start();
        using var window = new GameWindow(game, new(270, 480));
        window.Frame();
        // This leaves 200 pixels of screen on every side, room for the mouse to go out.
        Raylib_cs.Raylib.SetWindowPosition(200, 200);
        var distance = game.Get<IHillDistanceParameters>().Current;

        screen.Do("mousemove 335 420 mousedown 1");
        foreach (var place in new Vector2[] { new(20, 420), new(650, 420), new(335, 20), new(335, 860), new(335, 420) })
        {
            var start = distance.Value;
            screen.Do($"mousemove {place.X} {place.Y}");
            window.Frame();
            game.Run(seconds: 1);
            Assert.True(distance.Value > start);
            // Places outside aren't cut off at the edge: (20, 420) gives (-720, 1040).
            Assert.Equal(new Vector2(place.X - 200, 680 - place.Y) * 4, Pointer.Position);
        }

        // This is 180 pixels beyond the right edge, and the release has to be noticed there, too.
        screen.Do("mousemove 650 420 mouseup 1");
        window.Frame();
        Assert.False(Pointer.IsDown);
        Assert.Empty(game.Log.Errors);
    }

    [WindowFact]
    public void A_button_let_go_while_the_window_was_away_keeps_no_key_from_driving()
    {
        using var screen = new VirtualScreen(new(270, 480));
        using var game = GameHost.Start();
        using var window = new GameWindow(game, screen.Size);
        var name = "search --name Hairpin";
        screen.Do($"{name} windowfocus --sync mousemove 135 220 mousedown 1");
        window.Frame();
        Assert.True(Pointer.IsDown);

        // The button goes up while the window is off the screen. The pointer has to come up all
        // the same, or the space key below would prove nothing.
        screen.Do($"{name} windowunmap --sync mouseup 1");
        for (var frames = 0; frames < 200 && Pointer.IsDown; frames++) window.Frame();
        Assert.False(Pointer.IsDown);

        screen.Do($"{name} windowmap --sync windowfocus --sync keydown space");
        for (var frames = 0; frames < 200 && !Pointer.IsDown; frames++) window.Frame();
        Assert.True(Pointer.IsDown);
    }

    [WindowFact]
    public void Who_is_asked_for_his_name_types_it_at_once_and_Escape_first_leaves_the_text_and_then_the_page()
    {
        using var screen = new VirtualScreen(new(270, 480));
        using var game = GameHost.Start();
        using var window = new GameWindow(game, screen.Size);
        Preferences.SetInt("InventoryOpenedCount", 1);
        EventManager.ChangeScreen!(ScreenType.DriverScreen);
        InventoryEventManager.OpenInventory!();
        Assert.True(game.RunUntil(() => TextField.Focused is not null));
        // The page counts as open as long as its button can be found.
        bool IsAsked() => InterfaceProbe.FindButton("ThatsMe") is not null;

        screen.Do("search --name Hairpin windowfocus --sync type Casey");
        // Held down for 60 frames, the key must count once: it leaves the text, and the page
        // stays.
        screen.Do("keydown Escape");
        for (var frames = 0; frames < 60; frames++) window.Frame();
        Assert.Equal(("Casey", true), (PlayerNameManager.PlayerName, IsAsked()));

        screen.Do("keyup Escape");
        // This frame lets the game see the key up, so that the next press is a new one.
        window.Frame();
        screen.Do("key Escape");
        for (var frames = 0; frames < 200 && IsAsked(); frames++) window.Frame();
        Assert.Equal(("Casey", false), (PlayerNameManager.PlayerName, IsAsked()));
    }

    [WindowFact]
    public void A_gamepads_cross_steers_as_its_stick_does()
    {
        using var screen = new VirtualScreen(new(270, 480));
        using var game = GameHost.Start();
        using var window = new GameWindow(game, screen.Size);
        var pad = new StandInGamepad();
        Gamepad.Device = pad;
        // South puts the pointer down and Left pulls it sideways; it may take several frames until
        // it is left of the middle.
        pad.Set(GamepadButton.South, isDown: true);
        pad.Set(GamepadButton.Left, isDown: true);

        bool IsDragged() => Pointer.IsDown && Pointer.Position.X < Canvas.Size.X / 2;
        for (var frames = 0; frames < 200 && !IsDragged(); frames++) window.Frame();
        Assert.True(IsDragged());
    }

    [WindowFact]
    public void The_game_hears_that_its_window_was_minimised_and_that_it_came_back()
    {
        using var screen = new VirtualScreen(new(270, 480));
        using var game = GameHost.Bare();
        using var window = new GameWindow(game, screen.Size);
        List<bool> heard = [];
        // The list keeps each report, so one that is made twice fails the test as well.
        Application.PauseChanged += heard.Add;
        window.Frame();

        // A frame that waits for the window to come back would otherwise never end.
        using var rescue = new Timer(_ => screen.SetMinimised(false), null, TimeSpan.FromSeconds(20), Timeout.InfiniteTimeSpan);
        foreach (var isMinimised in new[] { true, false })
        {
            screen.SetMinimised(isMinimised);
            for (var frames = 0; frames < 200 && Application.IsPaused != isMinimised; frames++) window.Frame();
        }

        Assert.Equal([true, false], heard);
    }

    [WindowFact]
    public void The_window_opens_in_the_monitors_shape_and_later_as_the_player_left_it()
    {
        using var screen = new VirtualScreen(new(1000, 700));
        using var game = GameHost.Bare();
        // The block closes the first window before the next one opens.
        using (var window = new GameWindow(game, size: null))
        {
            window.Frame();
            // Four fifths of the screen each way: 1000 * 0.8 and 700 * 0.8.
            Assert.Equal((800, 560), Size());
            screen.Do("search --name Hairpin windowsize --sync 400 600");
            for (var frames = 0; frames < 200 && Size() != (400, 600); frames++) window.Frame();
        }

        using var next = game.Restart();
        using var reopened = new GameWindow(next, size: null);
        Assert.Equal((400, 600), Size());
    }

    [WindowFact]
    public void Full_screen_is_remembered_and_keeps_no_other_window_behind_it()
    {
        using var screen = new VirtualScreen(new(1000, 700));
        using var game = GameHost.Bare();
        using (var window = new GameWindow(game, size: null))
        {
            window.Frame();
            screen.Do("key F11");
            AssertFills(window);
            window.Frame();
        }

        using var next = game.Restart();
        using var reopened = new GameWindow(next, size: null);
        AssertFills(reopened);

        static void AssertFills(GameWindow window)
        {
            for (var frames = 0; frames < 200 && Size() != (1000, 700); frames++) window.Frame();
            Assert.Equal((1000, 700), Size());
            // A window that is kept on top would cover those the player switches to.
            Assert.False(Raylib_cs.Raylib.IsWindowState(Raylib_cs.ConfigFlags.TopmostWindow));
        }
    }

    /// <summary>
    /// Raylib answers for the window that is open now, so there has to be one.
    /// </summary>
    static (int, int) Size() => (Raylib_cs.Raylib.GetScreenWidth(), Raylib_cs.Raylib.GetScreenHeight());
}
