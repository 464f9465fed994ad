namespace Hairpin.Game;

/// <summary>
/// Bends an engine's pitch, so that its note climbs with the road's speed, steps down with the next gear and sinks at a wall. Really the
/// wheels spin at every start and hold the engine at its top, and after a gear change it needs more than a second to come down: that alone
/// would be one long shriek, and then a siren.
/// </summary>
public sealed class GearNote : DVK_Core
{
    /// <summary>In revolutions: what is heard at the beginning of each gear, and at its end.</summary>
    const float Lowest = 2400, Highest = 6800;

    /// <summary>How much of the spinning wheels is heard in first gear. The rest of the note is the road's.</summary>
    const float SpinShare = 0.5f;

    const float GearChangeSmoothTime = 0.07f;

    /// <summary>No engine turns quite evenly, and least of all one that can hardly turn its wheels.</summary>
    const float Wander = 0.02f, WanderAtAWall = 0.16f;

    float _note, _noteVelocity;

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
        if (!Engine.gasPedalPressing || revolutions == 0) return revolutions * Unevenness(Wander, perSecond: 0.5f);

        // From 0 to 1, at which the car changes up.
        var throughGear = Maths.Clamp01(CarController.speed / CarController.gears[CarController.currentGear].targetSpeedForNextGear);
        var note = Maths.Lerp(Lowest, Highest, throughGear);
        if (CarController.currentGear == 0) note = Maths.Lerp(note, MathF.Min(revolutions, Highest), SpinShare);
        return note * Unevenness(Maths.Lerp(WanderAtAWall, Wander, throughGear), perSecond: 1.7f);
    }

    float Unevenness(float most, float perSecond)
    {
        // Each kind of car wanders by itself.
        var noise = Maths.PerlinNoise((float)Time.Now * perSecond, (int)Engine.prefabType + 0.5f);
        return 1 + most * (2 * noise - 1);
    }
}
