namespace Hairpin.Game;

/// <summary>Which wheels pull: the front ones always, the rear ones in four-wheel drive.</summary>
static class DriveMode
{
    public static void Apply(DVK_CarControllerV4 car, bool isFourWheelDrive)
    {
        car.overrideAllWheels = true;
        foreach (var wheel in car.AllWheelColliders)
        {
            if (wheel.IsFront) continue;
            wheel.canPower = isFourWheelDrive;
            wheel.powerMultiplier = 1;
        }
    }
}
