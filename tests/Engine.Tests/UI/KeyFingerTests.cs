namespace Hairpin.Engine.Tests;

public sealed class KeyFingerTests : Page
{
    static readonly FingerKeys Hold = new(Holds: true, Drags: 0, Leaves: false);
    static readonly FingerKeys Right = new(Holds: false, Drags: 1, Leaves: false);
    static readonly FingerKeys Left = new(Holds: false, Drags: -1, Leaves: false);

    readonly KeyFinger _finger = new();
    readonly List<string> _heard = [];
    double _secondsOfFrame = 1 / 60.0;

    [Fact]
    public void On_the_free_road_it_holds_and_drags_and_lets_go()
    {
        Play(Hold, frames: 2);
        Assert.True(Pointer.IsDown);
        Assert.False(EventSystem.PressBeganOnInterface);

        Play(Hold with { Drags = -1 }, frames: 200);
        var left = Pointer.Position.X;
        Play(Hold with { Drags = 1 }, frames: 2);
        Assert.InRange(left, 1, Canvas.Size.X / 2 - 200);
        Assert.True(Pointer.Position.X > left, "the way back counts at once");

        Play(default, frames: 2);
        Assert.False(Pointer.IsDown);
    }

    [Theory]
    [InlineData("a popup with one button", "collect")]
    [InlineData("a popup with a choice", "")]
    [InlineData("a popup with a message", "next")]
    [InlineData("a page that waits for a tap", "anywhere")]
    [InlineData("the dark around a popup", "")]
    public void Where_the_road_is_covered_it_presses_only_what_leaves_no_choice(string cover, string heard)
    {
        Put(Root, Box.Fill, new Backdrop());
        if (cover == "a page that waits for a tap") Listen("anywhere", Put(Root, Box.Fill, new Button()));
        if (cover == "the dark around a popup") Listen("dark", Root.GetInChildren<Backdrop>()!.SceneObject.Add(new Button()));
        if (cover.StartsWith("a popup")) Listen("collect", Put(Root, Box.Around(540, 500, 200, 100), new Button()));
        if (cover == "a popup with a choice") Listen("buy", Put(Root, Box.Around(540, 800, 200, 100), new Button()));
        if (cover == "a popup with a message") Listen("next", Put(Root, Box.Around(540, 800, 200, 100), new Button { LeadsOn = true }));

        Play(Hold, frames: 2);
        Play(default, frames: 2);

        Assert.Equal(heard, string.Join(' ', _heard));
    }

    [Fact]
    public void It_leaves_by_the_way_out_that_lies_on_top()
    {
        Listen("settings", Put(Root, Box.Around(100, 100, 80, 80), new Button { LeadsBack = true }));
        Play(new(Holds: false, Drags: 0, Leaves: true), frames: 3);
        Play(default, frames: 1);
        var popup = NewCanvas(order: 1);
        Put(popup, Box.Fill, new Backdrop());
        Listen("close", Put(popup, Box.Around(900, 400, 80, 80), new Button { LeadsBack = true }));
        Listen("buy", Put(popup, Box.Around(500, 900, 80, 80), new Button()));
        Play(new(Holds: false, Drags: 0, Leaves: true), frames: 3);

        Assert.Equal("settings close", string.Join(' ', _heard));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_leaves_while_the_car_is_held_and_a_held_key_drives_on_afterwards(bool byKey)
    {
        Listen("settings", Put(Root, Box.Around(100, 100, 80, 80), new Button { LeadsBack = true }));
        FingerKeys keys = new(Holds: byKey, Drags: 0, Leaves: false);
        if (!byKey) Pointer.Press();
        foreach (var leaves in new[] { false, true, false, true, false })
        {
            for (var frame = 0; frame < 5; frame++)
            {
                if (byKey) _finger.Follow(keys with { Leaves = leaves });
                else _finger.FollowBesideMouse(keys with { Leaves = leaves });
                Loop.Frame();
            }
        }

        Assert.Equal(["settings", "settings"], _heard);
        Assert.Equal(byKey, Pointer.IsDown);
    }

    [Theory]
    [InlineData(1 / 60.0)]
    [InlineData(0.6)]
    public void Sideways_it_goes_from_button_to_button_which_the_holding_key_presses(double secondsOfFrame)
    {
        _secondsOfFrame = secondsOfFrame;
        Listen("settings", Put(Root, Box.Around(1000, 100, 80, 80), new Button { LeadsBack = true }));
        foreach (var (name, x) in new[] { ("stamina", 200), ("power", 540), ("income", 880) })
            Listen(name, Put(Root, Box.Around(x, 1700, 200, 100), new Button()));
        Listen("unseen", Page.Put(Root, Box.Around(1030, 1700, 50, 50), new Button()));

        foreach (var key in new[] { Right, Hold, Hold, Right, Hold, Right, Hold, Right, Right, Left, Left, Hold }) Tap(key);

        Assert.Equal("stamina stamina power income power", string.Join(' ', _heard));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Where_a_page_has_closed_the_hand_is_back_on_the_button_that_led_to_it(bool hasMovedThere)
    {
        Appealing way = new() { Own = Appeal.WayOn };
        var list = NewList(Box.Fill, Box.Fill);
        Put(list, Box.Around(880, 400, 200, 100), way);
        Put(list, Box.Around(200, 1600, 200, 100), new Appealing { Own = Appeal.Calling });
        Tap(Right);
        Tap(Hold);
        way.Own = Appeal.Usual;
        var page = NewCanvas(order: 1);
        Put(page, Box.Fill, new Backdrop());
        Put(page, Box.Around(200, 1200, 200, 100), new Button());
        Tap(hasMovedThere ? Right : default);
        page.Active = false;

        Tap(Right);
        Assert.Same(way, _finger.Chosen);
    }

    [Fact]
    public void On_a_page_that_opens_again_the_hand_doesnt_begin_on_the_cross_that_closed_it()
    {
        var way = Put(Root, Box.Around(200, 1600, 200, 100), new Button());
        var page = NewCanvas(order: 1);
        Put(page, Box.Fill, new Backdrop());
        var save = Put(page, Box.Around(540, 1200, 200, 100), new Appealing { Own = Appeal.Main });
        var cross = Put(page, Box.Around(1000, 400, 80, 80), new Button { LeadsBack = true });
        foreach (var pressed in new[] { cross, way })
        {
            for (var arrows = 0; arrows < 3 && _finger.Chosen != pressed; arrows++) Tap(Right);
            Assert.Same(pressed, _finger.Chosen);
            Tap(Hold);
            page.Active = pressed == way;
        }

        Tap(Right);
        Assert.Same(save, _finger.Chosen);
    }

    /// <summary>Of three buttons in a row, the one on which an arrow first brings the hand, whatever its side.</summary>
    [Theory]
    [InlineData(Appeal.Usual, Appeal.Usual, Appeal.Usual, null, 0)]
    [InlineData(Appeal.Usual, Appeal.Usual, Appeal.Usual, 2, 2)]
    [InlineData(Appeal.Aside, Appeal.WayBack, Appeal.Usual, null, 2)]
    [InlineData(Appeal.Aside, Appeal.Aside, Appeal.WayBack, 0, 2)]
    [InlineData(Appeal.Calling, Appeal.Usual, Appeal.Main, 1, 0)]
    [InlineData(Appeal.Calling, Appeal.Main, Appeal.WayOn, 1, 2)]
    [InlineData(Appeal.Inviting, Appeal.Usual, Appeal.Main, null, 2)]
    public void The_hand_begins_where_the_player_is_called_or_else_where_it_was(Appeal left, Appeal middle, Appeal right, int? was, int begins)
    {
        Appeal[] appeals = [left, middle, right];
        Appealing[] row = [.. appeals.Select(appeal => new Appealing { Own = appeal })];
        foreach (var (index, button) in row.Index()) Put(Root, Box.Around(200 + 340 * index, 1600, 200, 100), button);
        if (was is { } place)
        {
            row[place].Own = Appeal.WayOn;
            Tap(Right);
            row[place].Own = appeals[place];
            Play(default, frames: 300);
            Assert.Null(_finger.Chosen);
        }

        foreach (var arrow in new[] { Left, Right })
        {
            Tap(arrow);
            Assert.Same(row[begins], _finger.Chosen);
            Play(default, frames: 300);
        }
    }

    [Fact]
    public void Where_nobody_can_tell_what_is_meant_a_press_shows_the_choice_and_the_next_one_takes_it()
    {
        Put(Root, Box.Fill, new Backdrop());
        Listen("cheap", Put(Root, Box.Around(300, 900, 200, 100), new Button { Commits = true }));
        Listen("better", Put(Root, Box.Around(800, 900, 200, 100), new Button()));

        Tap(Hold);
        Assert.NotNull(_finger.Chosen);
        for (var press = 0; press < 20; press++) Tap(Hold);
        Assert.Empty(_heard);

        Play(default, frames: 40);
        Tap(Hold);
        Assert.Equal(["cheap"], _heard);
    }

    [Fact]
    public void Where_a_press_has_shown_the_choice_the_next_arrow_goes_on()
    {
        var page = NewCanvas(order: 1);
        Put(page, Box.Fill, new Backdrop());
        Button[] row = [.. new[] { 300, 800 }.Select(x => Put(page, Box.Around(x, 900, 200, 100), new Button()))];
        page.Active = false;
        Put(Root, Box.Around(300, 1600, 200, 100), new Button()).Clicked += () => page.Active = true;

        foreach (var key in new[] { Right, Hold, Hold, Right }) Tap(key);
        Assert.Same(row[1], _finger.Chosen);
    }

    [Fact]
    public void Past_the_last_button_an_arrow_shows_what_a_list_still_hides()
    {
        Put(Root, Box.Fill, new Backdrop());
        Put(Root, Box.Around(1000, 1800, 80, 80), new Button { LeadsBack = true });
        var list = NewList(Box.Sized(600, 800), Box.Fill.TopPart(2500));
        var (highest, lowest) = (Put(list, Box.Fill.TopPart(100), new Button()), Put(list, Box.Fill.BottomPart(100), new Button()));

        var up = Hold with { Drives = true, Climbs = 1 };
        foreach (var (arrow, end) in new[] { (Right, lowest), (Left, highest), (Right, lowest), (up, highest) })
        {
            for (var press = 0; press < 12 && _finger.Chosen != end; press++)
            {
                Tap(arrow);
                Play(default, frames: 60);
            }
            Assert.Same(end, _finger.Chosen);
        }
    }

    [Fact]
    public void Arrows_lead_to_a_text_too_and_a_press_there_writes_on()
    {
        Put(Root, Box.Fill, new Backdrop());
        var text = Page.Put(Root, Box.Around(540, 800, 600, 100), new TextField { Label = new() { Style = new(60, Color.Black) } });
        text.SceneObject.Add(new Image());
        var save = Put(Root, Box.Around(540, 1200, 200, 100), new Button());

        Tap(Right);
        Assert.Same(save, _finger.Chosen);
        Tap(default(FingerKeys) with { Climbs = 1 });
        Assert.Same(text, _finger.Chosen);
        Tap(Hold);
        Assert.Equal((text, null), (TextField.Focused, _finger.Chosen));
    }

    [Fact]
    public void A_slider_that_was_pressed_follows_the_arrows_until_it_is_pressed_again()
    {
        Put(Root, Box.Fill, new Backdrop());
        var knob = new SceneObject("Knob").With(new RectTransform(Box.Fill.Spot(0, 0.5f, 60, 60)), new Image());
        var slider = new Slider { Handle = knob.RectTransform };
        Page.Put(Root, Box.Around(540, 400, 800, 80), slider).SceneObject.Add(knob);
        slider.Value = 0.5f;
        var next = Put(Root, Box.Around(540, 800, 200, 100), new Button());

        Tap(Right);
        Assert.Same(slider, _finger.Chosen);
        Tap(Hold);
        Assert.Equal(0.5f, slider.Value);
        Play(Left, frames: 20);
        Play(default, frames: 2);
        Assert.InRange(slider.Value, 0.1f, 0.4f);
        Play(Right, frames: 120);
        Play(default, frames: 2);
        Assert.Equal(1, slider.Value);

        Tap(Hold);
        Tap(Right);
        Assert.Same(next, _finger.Chosen);
        Assert.Equal(1, slider.Value);
    }

    [Fact]
    public void After_a_purchase_that_has_taken_the_last_money_the_hand_stays_and_pressing_on_does_nothing()
    {
        Put(Root, Box.Around(540, 1200, 200, 100), new Button());
        var stamina = Put(Root, Box.Around(200, 1700, 200, 100), new Button());
        var power = Put(Root, Box.Around(640, 1700, 200, 100), new Appealing { Own = Appeal.Main });
        Listen("power", power);
        power.Clicked += () => power.Interactable = false;

        Tap(Right);
        Tap(Hold);
        Play(Hold, frames: 2);
        Assert.False(Pointer.IsDown);
        Play(default, frames: 2);
        Tap(Left);

        Assert.Equal(["power"], _heard);
        Assert.Same(stamina, _finger.Chosen);
    }

    /// <summary>And not to the button that was pressed before, which only moved a list.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void From_a_tab_the_next_arrow_leads_into_the_panel_that_it_has_opened(bool tabStays)
    {
        var list = NewList(Box.Around(540, 400, 600, 300), Box.Fill.TopPart(900));
        var lowest = Put(list, Box.Fill.BottomPart(100), new Button());
        Button[] row = [.. new[] { 200, 500, 800 }.Select(x => Put(Root, Box.Around(x, 1700, 200, 100), new Button()))];
        row[0].Clicked += () => list.GetInParents<ScrollRect>()!.CenterOn(lowest.RectTransform);
        var panel = Put(Root, Box.Around(640, 1200, 200, 100), new Button());
        panel.SceneObject.Active = false;
        row[1].Clicked += () => (row[1].SceneObject.Active, panel.SceneObject.Active) = (tabStays, true);

        foreach (var key in new[] { Right, Hold, Right, Hold, Right }) Tap(key);

        Assert.Same(panel, _finger.Chosen);
    }

    [Theory, InlineData(Appeal.Main, 2), InlineData(Appeal.Usual, 1)]
    public void What_can_be_worked_since_a_press_is_next_only_if_most_players_do_it(Appeal appeal, int next)
    {
        Appealing[] row = [.. new[] { Appeal.Usual, Appeal.Usual, appeal }.Select(own => new Appealing { Own = own })];
        foreach (var (index, button) in row.Index()) Put(Root, Box.Around(200 + 340 * index, 1700, 200, 100), button);
        row[2].Interactable = false;
        row[0].Clicked += () => row[2].Interactable = true;

        foreach (var key in new[] { Right, Hold, Right }) Tap(key);

        Assert.Same(row[next], _finger.Chosen);
    }

    [Fact]
    public void After_a_purchase_a_tap_buys_once_more_and_a_key_that_stays_down_drives()
    {
        var power = Put(Root, Box.Around(640, 1700, 200, 100), new Button { Commits = true });
        power.PointerDown += () => _heard.Add("level");

        Tap(Right);
        Tap(Hold);
        Tap(Hold);
        Tap(Hold);
        Assert.Equal(3, _heard.Count);
        Play(Hold, frames: 40);

        Assert.True(Pointer.IsDown);
        Assert.False(EventSystem.PressBeganOnInterface);
        Assert.Equal(3, _heard.Count);
    }

    /// <summary>Whatever button is chosen, these hold the finger on the road.</summary>
    [Theory]
    [InlineData("a key that only drives")]
    [InlineData("a key that steers with it")]
    [InlineData("a while without a key")]
    [InlineData("a key that stays down for a while")]
    [InlineData("a button that can't be paid any more, after a while")]
    [InlineData("a held button that has taken the last money, after a while")]
    public void A_chosen_button_never_keeps_the_player_from_the_road(string reason)
    {
        var buy = Put(Root, Box.Around(880, 1700, 200, 100), new Button());
        Listen("buy", buy);
        Tap(Right);
        Assert.Same(buy, _finger.Chosen);

        if (reason == "a while without a key") Play(default, frames: 300);
        buy.Interactable = !reason.Contains("paid");
        if (reason.Contains("last money")) buy.PointerDown += () => buy.Interactable = false;
        var keys = Hold with { Drives = reason == "a key that only drives", Drags = reason == "a key that steers with it" ? -1 : 0 };
        Play(keys, frames: reason.EndsWith("a while") ? 300 : 2);

        Assert.True(Pointer.IsDown);
        Assert.False(EventSystem.PressBeganOnInterface);
        Play(default, frames: 2);
        Assert.Empty(_heard);
    }

    [Fact]
    public void A_button_that_works_while_it_is_held_keeps_the_finger()
    {
        var upgrade = Put(Root, Box.Around(880, 1700, 200, 100), new Button());
        upgrade.PointerDown += () => _heard.Add("first level");
        Tap(Right);
        Play(Hold, frames: 300);

        Assert.True(upgrade.IsPressed);
        Assert.Equal(["first level"], _heard);
    }

    [Fact]
    public void Who_steers_on_after_letting_go_chooses_nothing_but_a_new_press_is_never_lost()
    {
        Put(Root, Box.Around(880, 1700, 200, 100), new Button());
        Play(Hold with { Drags = 1 }, frames: 60);
        Play(Right, frames: 90);
        Play(default, frames: 2);
        Assert.Null(_finger.Chosen);

        Play(Hold, frames: 2);
        Tap(Right);
        Assert.Null(_finger.Chosen);
        Play(default, frames: 30);
        Assert.NotNull(_finger.Chosen);
    }

    [Fact]
    public void A_mouse_buys_while_a_key_drives_and_the_key_drives_on()
    {
        Listen("buy", Put(Root, Box.Around(880, 1700, 200, 100), new Button()));
        Play(Hold, frames: 2);
        _finger.GiveWayTo(new(100, 100));
        Assert.True(_finger.IsDown, "a click on the road asks for nothing else");

        Click(new(880, Canvas.Size.Y - 1700));
        Play(Hold, frames: 5);

        Assert.Equal(["buy"], _heard);
        Assert.True(Pointer.IsDown);
        Assert.False(EventSystem.PressBeganOnInterface);
    }

    [Fact]
    public void On_a_page_that_a_mouse_opens_while_a_key_drives_the_key_presses_nothing_and_the_way_back_works()
    {
        var page = NewCanvas(order: 1);
        Put(page, Box.Fill, new Backdrop());
        Put(page, Box.Sized(200, 100), new Button()).PointerDown += () => _heard.Add("what lies in the middle");
        var close = Put(page, Box.Around(900, 400, 80, 80), new Button { LeadsBack = true });
        close.Clicked += () => page.Active = false;
        page.Active = false;
        Put(Root, Box.Around(880, 1700, 200, 100), new Button()).Clicked += () => page.Active = true;

        Play(Hold, frames: 2);
        Click(new(880, Canvas.Size.Y - 1700));
        Play(Hold, frames: 10);
        Assert.True(page.Active);
        Assert.Empty(_heard);

        Play(Hold with { Leaves = true }, frames: 5);
        Assert.False(page.Active);
        Assert.True(Pointer.IsDown, "the car drives on");
    }

    [Theory]
    [InlineData("a page", 1)]
    [InlineData("a page", -1)]
    [InlineData("a garage", 1)]
    [InlineData("a garage", -1)]
    public void Where_no_road_lies_the_arrows_up_and_down_go_from_button_to_button_and_press_none(string place, int first)
    {
        _finger.HasRoad = place != "a garage";
        if (_finger.HasRoad) Put(Root, Box.Fill, new Backdrop());
        Button[] cards = [.. new[] { 200, 540, 880 }.Select(x => Put(Root, Box.Around(x, 900, 200, 300), new Button()))];
        var buy = Put(Root, Box.Around(620, 1700, 700, 100), new Appealing { Own = Appeal.Main, LeadsOn = true });
        Listen("buy", buy);
        FingerKeys up = new(Holds: true, Drags: 0, Leaves: false, Drives: true, Climbs: 1);
        FingerKeys down = default(FingerKeys) with { Climbs = -1 };

        Tap(first > 0 ? up : down);
        Assert.Same(buy, _finger.Chosen);
        foreach (var (key, next) in new (FingerKeys, Button)[] { (up, cards[1]), (up, cards[1]), (Right, cards[2]), (down, buy), (down, buy) })
        {
            Tap(key);
            Assert.Same(next, _finger.Chosen);
        }
        Assert.Empty(_heard);
    }

    /// <summary>By the mouse, while a key has the finger.</summary>
    void Click(Vector2 place)
    {
        _finger.GiveWayTo(place);
        Pointer.Move(place);
        Pointer.Press();
        Pointer.Release();
    }

    void Tap(FingerKeys keys)
    {
        Play(keys, frames: 2);
        Play(default, frames: 2);
    }

    void Listen(string name, Button button) => button.Clicked += () => _heard.Add(name);

    /// <summary>Where nothing can be seen, nothing can be chosen.</summary>
    static Button Put(SceneObject parent, Box box, Button button)
    {
        Page.Put(parent, box, button).SceneObject.Add(new Image());
        return button;
    }

    /// <summary>Its content, which has this room in it.</summary>
    SceneObject NewList(Box box, Box room)
    {
        var content = new SceneObject("Content").Add(new RectTransform(room));
        var list = Page.Put(Root, box, new ScrollRect { Content = content, Vertical = true }).SceneObject;
        list.With(new Mask(), new Image()).Add(content.SceneObject);
        return content.SceneObject;
    }

    void Play(FingerKeys keys, int frames)
    {
        for (var frame = 0; frame < frames; frame++)
        {
            _finger.Follow(keys);
            Loop.Loop.Frame(_secondsOfFrame);
        }
    }

    sealed class Appealing : Button
    {
        public Appeal Own { get; set; }
        public override Appeal Appeal => Own;
    }
}
