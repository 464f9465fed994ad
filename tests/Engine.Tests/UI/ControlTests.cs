namespace Hairpin.Engine.Tests;

public sealed class ControlTests : Page
{
    [Theory]
    [InlineData(0, 0, 0.5f, "50")]
    [InlineData(0.5f, 0, 0.5f, "50")]
    [InlineData(0.5f, 0, 0.25f, "")]
    [InlineData(0.5f, 0, 0.7f, "90")]
    [InlineData(0, 5, 0.6f, "50")]
    public void A_lever_stands_where_the_finger_holds_the_middle_of_its_handle(float length, int stops, float finger, string heard)
    {
        var handle = new SceneObject("Handle").Add(new RectTransform(Box.Fill));
        var lever = Put(Root, Box.Sized(100, 400), new Slider { Handle = handle, IsVertical = true, HandleLength = length, Stops = stops });
        lever.SceneObject.Add(handle.SceneObject);
        List<string> values = [];
        lever.ValueChanged += value => values.Add($"{value * 100:0}");

        Touch(lever.RectTransform.CanvasRect.Min + new Vector2(50, 400 * finger));

        Assert.Equal(heard, string.Join(' ', values));
        Assert.Equal(400 * length, handle.CanvasRect.Height, 0.1f);
    }

    [Fact]
    public void A_gamepad_is_the_same_for_a_whole_frame_and_silent_when_it_is_unplugged()
    {
        var pad = new StandInGamepad { LeftStick = new(0.05f, -0.1f), RightStick = new(0.9f, 0.9f), RightTrigger = 0.4f };
        Gamepad.Device = pad;
        pad.Set(GamepadButton.South, isDown: true);
        Assert.False(Gamepad.Held(GamepadButton.South));

        Loop.Frame();
        Assert.True(Gamepad.Pressed(GamepadButton.South));
        Assert.Equal((Vector2.Zero, 0.4f), (Gamepad.LeftStick, Gamepad.RightTrigger));
        Assert.Equal(1, Gamepad.RightStick.Length(), 0.001f);

        pad.IsConnected = false;
        Loop.Frame();
        Assert.True(Gamepad.Released(GamepadButton.South));
        Assert.Equal((Vector2.Zero, 0), (Gamepad.RightStick, Gamepad.RightTrigger));
    }
}
