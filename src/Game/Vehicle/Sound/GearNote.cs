namespace Hairpin.Game;

/// <summary>
/// Bends an engine's pitch, so that its note climbs with the road's speed, steps down with the next gear, settles at the car's top speed,
/// and sinks on steep road and at a wall. Really the wheels spin at every start and hold the engine at its top, and after a gear change it
/// needs more than a second to come down: that alone would be one long shriek, and then a siren.
/// </summary>
public sealed class GearNote : DVK_Core
{
    /// <summary>In revolutions: what is heard at the beginning of each gear, and at its end.</summary>
    const float Lowest = 2400, Highest = 6800;

    /// <summary>How much of the spinning wheels is heard in first gear. The rest of the note is the road's.</summary>
    const float SpinShare = 0.5f;

    const float GearChangeSmoothTime = 0.07f;

    /// <summary>
    /// A car spends half of its way at its top speed, where the engine turns slower than the road's note: one note for so long would be a
    /// drone. So it loses this share of itself a second until it is there, too slowly for a siren; and regains it so much faster.
    /// </summary>
    const float SettleRate = 0.05f, RecoverRate = 0.5f;

    /// <summary>Once there, it regains this share as slowly and loses it again, as under a foot that holds a speed.</summary>
    const float Surge = 0.1f;

    /// <summary>How far the note sinks from the flattest road to the steepest, and how fast it follows, a second.</summary>
    const float Labour = 0.16f, LabourRate = 1;

    /// <summary>The rise of these roads, by the metre.</summary>
    const float Flattest = 0.06f, Steepest = 0.26f;

    /// <summary>No engine turns quite evenly, and least of all one that can hardly turn its wheels.</summary>
    const float Wander = 0.02f, WanderAtAWall = 0.16f;

    float _note, _noteVelocity;
    float _ease = 1, _steepness;
    bool _surges;

    public required SoundDataListener Revolutions { get; init; }

    VehicleEngineSound Engine => Revolutions.vehicleEngineSound;

    protected override void Enabled() => _note = _noteVelocity = 0;

    protected override void Frame()
    {
        var target = Target();
        var changesUp = Engine.gasPedalPressing && target < _note;
        var (smoothTime, maxChange) = changesUp
            ? (GearChangeSmoothTime, float.PositiveInfinity)
            : (Revolutions.SelectSmoothTime(target, _note), SoundDataListener.RpmMaxChangePerSecond);
        _note = Maths.SmoothDamp(_note, target, ref _noteVelocity, smoothTime, Time.Delta, maxChange);
        Engine.PitchBend = Engine.engineCurrentRPM > 0 ? _note / Engine.engineCurrentRPM : 1;
    }

    float Target()
    {
        var revolutions = Revolutions.ResolveTargetEngineRpm();
        if (!Engine.gasPedalPressing || revolutions == 0)
        {
            _ease = 1;
            return revolutions * Unevenness(Wander, perSecond: 0.5f);
        }

        // From 0 to 1, at which the car changes up.
        var throughGear = Maths.Clamp01(CarController.speed / CarController.gears[CarController.currentGear].targetSpeedForNextGear);
        var note = Maths.Lerp(Lowest, Highest, throughGear);
        if (CarController.currentGear == 0) note = Maths.Lerp(note, MathF.Min(revolutions, Highest), SpinShare);
        Settle(CarController.currentGear == 0 ? 1 : MathF.Min(revolutions / note, 1));
        var steepness = Maths.InverseLerp(Flattest, Steepest, CarController.Transform.Forward.Y);
        _steepness = Maths.Lerp(_steepness, steepness, LabourRate * Time.Delta);
        return note * _ease * (1 - Labour * _steepness) * Unevenness(Maths.Lerp(WanderAtAWall, Wander, throughGear), perSecond: 1.7f);
    }

    /// <param name="rest">The share of the road's note at which the engine really turns.</param>
    void Settle(float rest)
    {
        if (rest >= 1 || _ease >= rest + Surge) _surges = false;
        else if (_ease <= rest) _surges = true;
        var rate = _ease < rest ? RecoverRate : SettleRate;
        _ease = Maths.MoveTowards(_ease, _surges ? rest + Surge : rest, rate * Time.Delta);
    }

    float Unevenness(float most, float perSecond)
    {
        // Each kind of car wanders by itself.
        var noise = Maths.PerlinNoise((float)Time.Now * perSecond, (int)Engine.prefabType + 0.5f);
        return 1 + most * (2 * noise - 1);
    }
}
