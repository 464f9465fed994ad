namespace Hairpin.Content;

/// <summary>
/// Drives the player's car by the mouse alone: it goes to where the finger is held, seen from the car, and backs up for one held below it.
/// </summary>
sealed class FingerDriver : DVK_Core
{
    /// <summary>Shares of the window's height: below this the car backs up; and of its width: so far aside it steers fully.</summary>
    const float BackingUp = 0.3f, FullLock = 0.35f;

    const float EdgeOfTheWorld = -8;

    protected override void Frame()
    {
        if (DVKSceneManager.ActivePlayerVehicle is not { canControl: true, externalController: false, overrideInputs: false } car)
            return;

        if (car.Transform.Position.Y < EdgeOfTheWorld)
            car.ResetToStart();
        if (Settings.mobileControllerEnabled)
            return;

        var pedals = DVK_InputManager.Instance.inputs;
        pedals.Clear();
        if (!Pointer.IsDown || EventSystem.PressBeganOnInterface)
        {
            car.direction = 1;
            pedals.brakeInput = car.speed < 3 ? 1 : 0.1f;
            return;
        }

        var place = Pointer.Position / Canvas.Size;
        bool backsUp = place.Y < BackingUp;
        if (backsUp == (car.direction == -1) || car.speed < 5)
            car.direction = backsUp ? -1 : 1;
        pedals.steerInput = Maths.Clamp((place.X - 0.5f) / FullLock, -1, 1);
        (pedals.throttleInput, pedals.brakeInput) = backsUp ? (0, 1) : (1, 0);
    }
}
