/*
 * Checks the way from keys and gamepad to the car's inputs and switch events. Keyboard and Gamepad
 * hold a simulated device state, a run of the game reads it, and the results show in
 * DVK_InputManager's inputs and its events. The last test leaves the manager out and works on its
 * own DVK_InputActions, which it enables and updates by hand.
 */
namespace Hairpin.Game.Tests;

public sealed class InputActionTests
{
    [Fact]
    public void Keys_and_a_gamepad_work_the_pedals_and_switches_and_are_let_go_with_the_window()
    {
        using var game = GameHost.Bare(dev: true);
        var pad = new StandInGamepad();
        Gamepad.Device = pad;
        var devices = DVK_InputManager.Instance;
        List<string> heard = [];
        DVK_InputManager.OnLowBeamHeadlights += () => heard.Add("beam");
        DVK_InputManager.OnHighBeamHeadlights += () => heard.Add("high beam");
        DVK_InputManager.OnNGear += isHeld => heard.Add($"neutral {isHeld}");

        Keyboard.Set(Key.W, true);
        Keyboard.Set(Key.N, true);
        Keyboard.Set(Key.L, true);
        game.Run(0.1);
        Assert.Equal((1, 0, 0), (devices.inputs.throttleInput, devices.inputs.brakeInput, devices.inputs.steerInput));
        // W and N are still down at this point. Losing the window must bring the throttle to 0 and
        // send the release of neutral, while the beam, a plain press, is not heard a second time.
        Application.HasFocus = false;
        game.Run(0.1);
        Assert.Equal(0, devices.inputs.throttleInput);
        Assert.Equal(["beam", "neutral True", "neutral False"], heard);

        Application.HasFocus = true;
        // The keys are let go first, so that what is read next comes from the gamepad alone.
        foreach (var key in (Key[])[Key.W, Key.N, Key.L]) Keyboard.Set(key, false);
        (pad.RightTrigger, pad.LeftStick) = (0.5f, new(-1, 0));
        pad.Set(GamepadButton.Up, true);
        game.Run(0.1);
        Assert.Equal((0.5f, -1), (devices.inputs.throttleInput, devices.inputs.steerInput));
        // The last entry was "neutral False", so a beam at the end of the list must come from the
        // pad's Up button.
        Assert.Equal("beam", heard[^1]);

        // A switch on a stick hears only its own side.
        pad.LeftStick = new(0, 1);
        game.Run(0.1);
        Assert.Equal("beam", heard[^1]);
        pad.LeftStick = new(0, -1);
        game.Run(0.1);
        Assert.Equal("high beam", heard[^1]);
    }

    [Fact]
    public void One_key_pays_and_another_switches_a_light()
    {
        using var game = GameHost.Bare(dev: true);
        EventManager.LoadParameterAssets!();
        EventManager.GameStarted = true;
        var switched = 0;
        DVK_InputManager.OnInteriorlights += () => switched++;
        (int, bool) After(Key key)
        {
            Keyboard.Set(key, true);
            game.Run(0.1);
            Keyboard.Set(key, false);
            // The count runs on between calls. A 1 after the second key therefore means that this
            // key switched no light, and the false after the first that it paid nothing.
            return (switched, EventManager.GetSoftCurrency() > 0);
        }

        Assert.Equal((1, false), After(Key.M));
        Assert.Equal((1, true), After(Key.F2));
    }

    [Fact]
    public void Every_device_has_its_bindings_and_a_mask_leaves_one()
    {
        using var game = GameHost.Bare(dev: true);
        using var actions = new DVK_InputActions();
        foreach (var scheme in actions.asset.ControlSchemes)
            Assert.Contains(actions.Vehicle.Throttle.Bindings, binding => binding.Scheme == scheme.Name);

        var nitrous = actions.asset.FindAction("Vehicle/NOS")!;
        // Looking up a binding must lead back to the very action that owns it. A name is found in
        // its own map alone, so NOS under Camera gives null.
        Assert.Same(nitrous, actions.asset.FindBinding(nitrous.Bindings[0]));
        Assert.Null(actions.asset.FindAction("Camera/NOS"));

        actions.asset.Enable();
        actions.asset.BindingMask = actions.GamepadScheme.Name;
        // W stays down to the end. It counts for nothing while the mask admits the gamepad alone,
        // and gives 1 after the mask is lifted and the asset updated, without a new press.
        Keyboard.Set(Key.W, true);
        game.Frame();
        actions.asset.Update();
        Assert.Equal(0, actions.Vehicle.Throttle.Axis);
        actions.asset.BindingMask = null;
        actions.asset.Update();
        Assert.Equal(1, actions.Vehicle.Throttle.Axis);
    }
}
