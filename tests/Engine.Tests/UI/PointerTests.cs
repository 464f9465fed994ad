namespace Hairpin.Engine.Tests;

public sealed class PointerTests : Page
{
    static readonly Box Middle = Box.Sized(200, 200);
    static readonly Vector2 Center = Canvas.Size / 2;
    static readonly Vector2 Outside = new(50, 50);

    readonly List<string> _heard = [];

    [Theory]
    [InlineData("nothing", "down up click")]
    [InlineData("the finger slides off", "down up")]
    [InlineData("the button is off", "refused")]
    [InlineData("its group is not interactable", "")]
    [InlineData("its group lets taps through", "below")]
    [InlineData("it is masked away", "below")]
    [InlineData("it hides on the press", "down up")]
    [InlineData("its group closes on the press", "down up")]
    [InlineData("a higher canvas covers it", "")]
    [InlineData("the window loses the focus", "down up")]
    public void A_tap_reaches_a_button_unless(string obstacle, string heard)
    {
        Put(Root, Middle, new Button()).Clicked += () => _heard.Add("below");
        var group = Put(Root, Box.Fill, new CanvasGroup());
        var window = Put(group.SceneObject, Box.Fill.Across(0, 0.45f), new Mask { IsEnabled = obstacle == "it is masked away" });
        var button = Listen(Put(window.SceneObject, Box.Around(540, 960, 200, 200), new Button()));
        button.Interactable = obstacle != "the button is off";
        group.Interactable = obstacle != "its group is not interactable";
        group.BlocksRaycasts = obstacle != "its group lets taps through";
        button.PointerDown += () => button.SceneObject.Active = obstacle != "it hides on the press";
        button.PointerDown += () => group.Interactable = obstacle != "its group closes on the press";
        button.PointerDown += () => Application.HasFocus = obstacle != "the window loses the focus";
        Put(NewCanvas(order: obstacle == "a higher canvas covers it" ? 1 : -1), Box.Fill, new Backdrop());

        Touch(obstacle == "the finger slides off" ? [Center, Outside, Center] : [Center]);

        Assert.Equal(heard, string.Join(' ', _heard));
    }

    [Theory]
    [InlineData(true, 0.2, 60, 0, false)]
    [InlineData(false, 0.2, 60, 0, true)]
    [InlineData(true, 0.5, 60, 0, false)]
    [InlineData(true, 0.7, 60, 0, false)]
    [InlineData(true, 0.9, 60, 0, true)]
    [InlineData(true, 1, 2, 0, false)]
    [InlineData(true, 0.2, 60, 80, true)]
    public void A_second_click_doesnt_press_what_costs_something_and_has_come_in_the_place_of_another_button(
        bool spends, double seconds, int framesASecond, float aside, bool isPressed)
    {
        Put(Root, Middle, new Button { Commits = spends }).Clicked += () => _heard.Add("buy");
        var collect = Put(Root, Middle, new Button());
        collect.Clicked += () => collect.SceneObject.Active = false;
        Touch(Center);
        Loop.Run(seconds, framesASecond);
        Touch(Center + new Vector2(aside, 0));
        Assert.Equal(isPressed ? 1 : 0, _heard.Count);

        // Whoever goes on clicking there must pause before he buys, and may then buy as fast as he likes.
        Touch(Center);
        Assert.Equal(isPressed ? 2 : 0, _heard.Count);
        Loop.Run(0.7);
        _heard.Clear();
        for (var click = 0; click < 3; click++) Touch(Center);
        Assert.Equal(3, _heard.Count);
    }

    [Fact]
    public void Who_clicks_on_calmly_where_something_else_has_come_means_it()
    {
        Put(Root, Middle, new Button { Commits = true }).Clicked += () => _heard.Add("buy");
        var collect = Put(Root, Middle, new Button());
        collect.Clicked += () => collect.SceneObject.Active = false;
        for (var click = 0; click < 3; click++)
        {
            Touch(Center);
            Loop.Run(0.7);
        }
        Assert.Equal(["buy"], _heard);
    }

    [Fact]
    public void A_second_click_doesnt_buy_again_what_has_just_got_another_price()
    {
        var upgrade = Put(Root, Middle, new Button { Commits = true });
        upgrade.Clicked += () => _heard.Add("buy");
        upgrade.Clicked += () => EventSystem.ShowsAnew();
        foreach (var pause in (double[])[0.3, 0.9, 0])
        {
            Touch(Center);
            Loop.Run(pause);
        }
        Assert.Equal(["buy", "buy"], _heard);
    }

    [Fact]
    public void Only_controls_and_targets_keep_the_pointer_from_the_road()
    {
        var image = Put(Root, Middle, new Image());
        Assert.Null(EventSystem.Raycast(Center));

        image.RaycastTarget = true;
        Assert.Same(image.SceneObject, EventSystem.Raycast(Center));
        Assert.Null(EventSystem.Raycast(Outside));
    }

    [Fact]
    public void A_list_that_closes_beneath_the_finger_gives_it_back_to_the_road()
    {
        var list = Put(Root, Middle, new DragArea(_heard));
        Pointer.Move(Center);
        Pointer.Press();
        Loop.Run(seconds: 0.1);
        Assert.True(EventSystem.IsPointerOverInterface);

        list.SceneObject.Active = false;

        Assert.False(EventSystem.IsPointerOverInterface);
    }

    [Fact]
    public void A_drag_on_a_button_scrolls_its_list_flings_it_and_stops_at_the_end()
    {
        var content = new SceneObject("Content").Add(new RectTransform(Box.Fill.TopPart(1500)));
        var list = Put(Root, Box.Sized(400, 1000), new ScrollRect { Content = content, Vertical = true });
        list.SceneObject.Add(content.SceneObject);
        Listen(Put(content.SceneObject, Box.Fill, new Button()));

        Touch([.. Enumerable.Range(0, 8).Select(step => Center + new Vector2(5, 40) * step)]);
        Assert.Equal(1 - 280 / 500f, list.NormalizedPosition.Y, 0.1f);
        Loop.Run(seconds: 2);

        Assert.Equal(["down", "up"], _heard);
        Assert.Equal(list.RectTransform.CanvasRect.Min, content.CanvasRect.Min);

        Pointer.Roll(1);
        Loop.Run(seconds: 2);
        Assert.InRange(list.NormalizedPosition.Y, 0.2f, 0.8f);
    }

    [Theory]
    [InlineData(true, 10, "down up click")]
    [InlineData(true, 60, "down up begin drag 40 drag 60 end")]
    [InlineData(false, 60, "begin drag 40 drag 60 end")]
    public void A_drag_handler_gets_the_finger_from_a_button_in_it_only_once_that_wanders(bool hasButton, float way, string heard)
    {
        var area = Put(Root, Middle, new DragArea(_heard));
        if (hasButton) Listen(Put(area.SceneObject, Box.Fill, new Button()));

        Touch(Center, Center + new Vector2(MathF.Min(way, 40), 0), Center + new Vector2(way, 0));

        Assert.Equal(heard, string.Join(' ', _heard));
    }

    [Fact]
    public void A_list_of_ones_own_can_rule_what_lies_beyond_its_ends()
    {
        var content = new SceneObject("Content").Add(new RectTransform(Box.Fill.TopPart(1500)));
        var list = Put(Root, Box.Sized(400, 1000), new ScrollRect { Content = content, Vertical = true });
        list.Movement = ScrollMovement.Unrestricted;
        list.SceneObject.Add(content.SceneObject);
        var top = content.AnchoredPosition.Y;
        list.Scrolled += () => list.SetContentPosition(content.AnchoredPosition with { Y = MathF.Max(content.AnchoredPosition.Y, top - 100) });

        Touch([Center, .. Enumerable.Repeat(Center - new Vector2(0, 50), 30)]);
        Loop.Run(seconds: 1);
        Assert.Equal(top - 50, content.AnchoredPosition.Y, 2f);

        list.Velocity = new(0, -9000);
        Loop.Run(seconds: 1);
        Assert.Equal(top - 100, content.AnchoredPosition.Y);
    }

    [Fact]
    public void A_slider_keeps_the_finger_beyond_its_ends()
    {
        var handle = new SceneObject("Handle").Add(new RectTransform(Box.Sized(20, 20)));
        var slider = Put(Root, Middle, new Slider { Handle = handle });
        slider.SceneObject.Add(handle.SceneObject);
        slider.ValueChanged += value => _heard.Add($"{value * 100:0}");

        Touch(Center, Center + new Vector2(50, 500), new(2000, 0));

        Assert.Equal(["50", "75", "100"], _heard);
        Assert.Equal(640, handle.CanvasPosition.X);
    }

    [Theory]
    [InlineData("nothing", true)]
    [InlineData("it is off", false)]
    [InlineData("it is the dark around a popup", false)]
    [InlineData("a popup opens over it", false)]
    [InlineData("the mouse leaves the window", false)]
    [InlineData("the mouse is held on the road", false)]
    public void A_button_answers_the_mouse_over_it_unless(string obstacle, bool answers)
    {
        var button = Put(Root, Middle, new Button { Interactable = obstacle != "it is off" });
        if (obstacle == "it is the dark around a popup") button.SceneObject.Add(new Backdrop());
        Put(NewCanvas(order: 1), Box.Fill, new Backdrop { IsEnabled = obstacle == "a popup opens over it" });
        Pointer.Move(Outside);
        if (obstacle == "the mouse is held on the road") Pointer.Press();
        Pointer.Move(Center);
        Loop.Run(seconds: 0.1);

        EventSystem.Hover(isInWindow: obstacle != "the mouse leaves the window");

        Assert.Equal(answers, button.IsHovered);
    }

    Button Listen(Button button)
    {
        button.PointerDown += () => _heard.Add("down");
        button.PointerUp += () => _heard.Add("up");
        button.Clicked += () => _heard.Add("click");
        button.Refused += () => _heard.Add("refused");
        return button;
    }

    sealed class DragArea(List<string> heard) : Component, IDragHandler
    {
        public void OnBeginDrag(PointerEvent finger) => heard.Add("begin");
        public void OnDrag(PointerEvent finger) => heard.Add($"drag {finger.Position.X - finger.PressedAt.X:0}");
        public void OnEndDrag(PointerEvent finger) => heard.Add("end");
    }
}
