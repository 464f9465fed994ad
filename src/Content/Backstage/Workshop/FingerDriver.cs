namespace Hairpin.Content;

/// <summary>
/// Drives the player's car by the mouse: it goes to where the finger is held, seen from the car, and backs up for one held below it. With
/// <c>--dev</c> the keys W, A, S and D or a gamepad drive it too.
/// </summary>
sealed class FingerDriver : DVK_Core
{
    /// <summary>Shares of the window's height: below this the car backs up; and of its width: so far aside it steers fully.</summary>
    const float BackingUp = 0.3f, FullLock = 0.35f;

    const float EdgeOfTheWorld = -8;

    protected override void Frame()
    {
        if (DVKSceneManager.ActivePlayerVehicle is not { canControl: true, externalController: false, overrideInputs: false } car) return;

        if (car.Transform.Position.Y < EdgeOfTheWorld) car.ResetToStart();
        var pedals = DVK_InputManager.Instance.inputs;
        if (Settings.mobileControllerEnabled || (Application.IsDev && pedals is not { throttleInput: 0, brakeInput: 0, steerInput: 0 }))
        {
            // Whoever has touched the gear lever changes gears by himself.
            if (!car.semiAutomaticGear) GoBackwards(car, pedals.brakeInput > pedals.throttleInput);
            return;
        }

        pedals.Clear();
        if (!Pointer.IsDown || EventSystem.PressBeganOnInterface)
        {
            // It rolls on a little, but never backwards.
            car.direction = 1;
            var rollsOn = Vector3.Dot(car.Rigid.Velocity, car.Transform.Forward) * 3.6f > 3;
            pedals.brakeInput = rollsOn ? 0.1f : 1;
            return;
        }

        var place = Pointer.Position / Canvas.Size;
        var backsUp = place.Y < BackingUp;
        GoBackwards(car, backsUp);
        pedals.steerInput = Maths.Clamp((place.X - 0.5f) / FullLock, -1, 1);
        (pedals.throttleInput, pedals.brakeInput) = backsUp ? (0, 1) : (1, 0);
    }

    /// <summary>Until the car is slow enough to turn round, the pedal brakes it.</summary>
    static void GoBackwards(DVK_CarControllerV4 car, bool wanted)
    {
        if (car.speed < 5) car.direction = wanted ? -1 : 1;
    }
}
