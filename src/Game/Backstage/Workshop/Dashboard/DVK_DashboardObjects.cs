/*
 * Turns the needles of a dashboard and sets its lights from the figures of the CarController.
 * Created calls Init on the four dials, which keeps each needle's resting rotation, and Frame has
 * Update work out the whole turn from that rest, so that nothing adds up from frame to frame.
 * Without a car the needles and lights stay as they were.
 */
using System.Globalization;

namespace Hairpin.Game;

/// <summary>The dials in a car's own dashboard, and the lights inside it.</summary>
public sealed class DVK_DashboardObjects : DVK_Core
{
    public enum RotateAround { X, Y, Z }

    /// <summary>A needle that turns by so many degrees for each unit of what it shows.</summary>
    public sealed class Dial(float multiplier)
    {
        /// <summary>
        /// Indexed by the number of a RotateAround value, so both must keep the same order.
        /// </summary>
        static readonly Vector3[] Axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ];

        Quaternion dialOrgRotation = Quaternion.Identity;

        public Transform? dial { get; init; }
        public float multiplier { get; init; } = multiplier;
        public RotateAround rotateAround { get; init; } = RotateAround.Z;
        public Text? text { get; init; }

        internal void Init() => dialOrgRotation = dial?.LocalRotation ?? Quaternion.Identity;

        internal void Update(float value)
        {
            if (dial is null) return;
            // The multiplier is in degrees per unit and the division makes radians of them: at
            // 3000 rpm the default 0.05 turns the needle by -150 degrees from rest.
            dial.LocalRotation = dialOrgRotation * Quaternion.CreateFromAxisAngle(Axes[(int)rotateAround], -multiplier * value / Maths.Rad2Deg);
            text?.Value = value.ToString("F0", CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Shines with the low beam.</summary>
    public sealed record InteriorLight(Light light, float intensity = 1, LightRenderMode renderMode = LightRenderMode.Auto);

    public Dial rPMDial { get; init; } = new(0.05f);
    public Dial speedDial { get; init; } = new(1);
    public Dial fuelDial { get; init; } = new(0.1f);
    public Dial heatDial { get; init; } = new(0.1f);
    public IReadOnlyList<InteriorLight> interiorLights { get; init; } = [];

    protected override void Created()
    {
        foreach (var dial in (Dial[])[rPMDial, speedDial, fuelDial, heatDial]) dial.Init();
    }

    protected override void Frame()
    {
        if (!HasCar) return;

        rPMDial.Update(CarController.engineRPM);
        speedDial.Update(CarController.speed);
        fuelDial.Update(CarController.fuelTank);
        heatDial.Update(CarController.engineHeat);
        foreach (var (light, intensity, renderMode) in interiorLights)
        {
            // The light stays enabled throughout and goes dark by its intensity of 0.
            light.IsEnabled = true;
            light.RenderMode = renderMode;
            light.Intensity = CarController.lowBeamHeadLightsOn ? intensity : 0;
        }
    }
}
