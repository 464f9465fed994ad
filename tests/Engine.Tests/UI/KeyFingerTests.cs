namespace Hairpin.Engine.Tests;

public sealed class KeyFingerTests : Page
{
    static readonly FingerKeys Hold = new(Holds: true, Drags: 0, Leaves: false);

    readonly KeyFinger _finger = new();
    readonly List<string> _heard = [];

    [Fact]
    public void On_the_free_road_it_holds_and_drags_and_lets_go()
    {
        Play(Hold, frames: 2);
        Assert.True(Pointer.IsDown);
        Assert.False(EventSystem.PressBeganOnInterface);

        Play(Hold with { Drags = -1 }, frames: 200);
        float left = Pointer.Position.X;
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
        if (cover == "a page that waits for a tap")
            Listen("anywhere", Put(Root, Box.Fill, new Button()));
        if (cover == "the dark around a popup")
            Listen("dark", Root.GetInChildren<Backdrop>()!.SceneObject.Add(new Button()));
        if (cover.StartsWith("a popup"))
            Listen("collect", Put(Root, Box.Around(540, 500, 200, 100), new Button()));
        if (cover == "a popup with a choice")
            Listen("buy", Put(Root, Box.Around(540, 800, 200, 100), new Button()));
        if (cover == "a popup with a message")
            Listen("next", Put(Root, Box.Around(540, 800, 200, 100), new Button { LeadsOn = true }));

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

    void Listen(string name, Button button) => button.Clicked += () => _heard.Add(name);

    void Play(FingerKeys keys, int frames)
    {
        for (int frame = 0; frame < frames; frame++)
        {
            _finger.Follow(keys);
            Loop.Frame();
        }
    }
}
