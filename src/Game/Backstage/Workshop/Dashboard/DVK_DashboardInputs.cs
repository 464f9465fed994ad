/*
 * Reads the player's car in each frame, copies its state into the properties, shows the gauges it
 * has a use for and turns the needles. While there is no car, or it can't be controlled or is
 * controlled from outside, the frame ends early and everything keeps its last reading.
 */
namespace Hairpin.Game;

/// <summary>What the instruments on the screen show: the needles here, the rest by <see cref="DVK_UI_DashboardDisplay"/>.</summary>
public sealed class DVK_DashboardInputs : DVK_Core
{
    internal const float MilesPerKilometre = 0.62f;

    /// <summary>
    /// Degrees that the turbo, NoS, heat and fuel needles turn through from empty to full.
    /// </summary>
    const float FullScale = 270;

    public DVK_CarControllerV4? vehicle { get; set; }

    /// <summary>Shows the player's car. Without this it shows none.</summary>
    public bool autoAssignVehicle { get; set; } = true;

    public Transform? RPMNeedle { get; init; }
    public Transform? KMHNeedle { get; init; }
    public Transform? turboNeedle { get; init; }
    public Transform? NoSNeedle { get; init; }
    public Transform? heatNeedle { get; init; }
    public Transform? fuelNeedle { get; init; }

    // Shown only for a car that has such a thing
    public SceneObject? turboGauge { get; init; }
    public SceneObject? NOSGauge { get; init; }
    public SceneObject? heatGauge { get; init; }
    public SceneObject? fuelGauge { get; init; }

    public float RPM { get; private set; }
    public float KMH { get; private set; }
    public int direction { get; private set; } = 1;
    public int Gear { get; private set; }
    public bool changingGear { get; private set; }
    public bool NGear { get; private set; }
    public bool ABS { get; private set; }
    public bool ESP { get; private set; }
    public bool Park { get; private set; }
    public bool Headlights { get; private set; }
    public DVK_CarControllerV4.IndicatorsOn indicators { get; private set; }

    protected override void Frame()
    {
        // Chosen anew in each frame, so a car set from elsewhere lasts only until the next one.
        vehicle = autoAssignVehicle ? DVKSceneManager.ActivePlayerVehicle : null;
        if (vehicle is not { canControl: true, externalController: false } car) return;

        NOSGauge?.Active = car.useNOS;
        turboGauge?.Active = car.useTurbo;
        heatGauge?.Active = car.useEngineHeat;
        fuelGauge?.Active = car.useFuelConsumption;

        (RPM, KMH, direction, Gear) = (car.engineRPM, car.speed, car.direction, car.currentGear);
        (changingGear, NGear, ESP, ABS) = (car.changingGear, car.NGear, car.ESPAct, car.ABSAct);
        Park = car.handbrakeInput > 0.1f;
        Headlights = car.lowBeamHeadLightsOn || car.highBeamHeadLightsOn;
        indicators = car.indicatorsOn;

        // One degree for every 50 rpm: 6000 gives 120, and from 9000 on the needle stays at 180.
        Turn(RPMNeedle, Maths.Clamp(car.engineRPM / 50, 0, 180));
        // One degree for each unit of speed, without a stop: at 100 km/h the needle stands at 100,
        // or at 62 in miles.
        Turn(KMHNeedle, car.speed * (Settings.units == DVK_Settings.Units.MPH ? MilesPerKilometre : 1));
        // Full scale is a boost of 30, so 15 gives 135 degrees. The next three work alike, with
        // 100, 110 and the tank's capacity as full.
        Turn(turboNeedle, car.turboBoost / 30 * FullScale);
        Turn(NoSNeedle, car.NoS / 100 * FullScale);
        Turn(heatNeedle, car.engineHeat / 110 * FullScale);
        Turn(fuelNeedle, car.fuelTank / car.fuelTankCapacity * FullScale);
    }

    /// <summary>
    /// Larger readings turn the needle towards negative Z; its X and Y angles stay. A needle that
    /// isn't there is skipped.
    /// </summary>
    static void Turn(Transform? needle, float degrees) => needle?.LocalEulerAngles = needle.LocalEulerAngles with { Z = -degrees };
}
