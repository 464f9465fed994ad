/*
 * Two components answer the same perk signals, each for its own AttributeType: one swaps tyres,
 * the other plays particles. The tyre swap keeps two states apart, whether the perk acts and what
 * is seen, because a pause hides the tyres without ending the perk. Both return to their plain
 * look when they are disabled.
 */
namespace Hairpin.Game;

/// <summary>Puts other tyres over those of the player's car while a perk gives it grip.</summary>
public sealed class InstantGripTireSwap : Component
{
    /// <summary>
    /// Filled by the first Show and reused afterwards; later perks only switch these objects on and
    /// off.
    /// </summary>
    readonly List<SceneObject> _spawnedTires = [];
    bool _isActive;

    /// <summary>What is seen of each wheel, what makes the tyre that fits over it, and the mud that only the wheel's own tyre throws up.</summary>
    public required IReadOnlyList<(SceneObject Wheel, Func<SceneObject> Tire, SceneObject Mud)> Wheels { get; init; }

    public StaticAttributeType AttributeType { get; init; } = StaticAttributeType.InstantGrip;

    protected override void Listen(Wires wires)
    {
        wires.On(ref AttributesTriggerManager.OnAttributeTriggered, OnTriggered);
        wires.On(ref AttributesTriggerManager.OnAttributeExpired, OnExpired);
        // Leaves _isActive set, so a customization applied later can bring the tyres back while
        // the perk still acts.
        wires.On(ref EventManager.PauseGame, Hide);
        wires.On(ref EventManager.OnCustomizationApplied, OnCustomizationApplied);
    }

    protected override void Disabled()
    {
        _isActive = false;
        Hide();
    }

    void OnTriggered(StaticAttributeTriggerResponse perk)
    {
        if (perk.AttributeType != AttributeType) return;
        _isActive = true;
        Show();
    }

    void OnExpired(StaticAttributeType perk)
    {
        if (perk != AttributeType) return;
        _isActive = false;
        Hide();
    }

    void OnCustomizationApplied(CustomizationItemBase item)
    {
        // Changed parts may alter the wheels' look, so the swap is asserted again, but only during
        // the perk.
        if (_isActive) Show();
    }

    void Show()
    {
        // Returns before any tyre is made, so in this event the list can stay empty and the mud
        // stays as it was.
        if (EventManager.WeekendEventAmericaLoaded) return;
        if (_spawnedTires.Count == 0) _spawnedTires.AddRange(Wheels.Select(Fit));
        Swap(hasGrip: true);
    }

    void Hide() => Swap(hasGrip: false);

    void Swap(bool hasGrip)
    {
        foreach (var tire in _spawnedTires) tire.Active = hasGrip;
        // Runs over Wheels, not the spawned tyres, so Hide restores the mud even if no tyre was
        // ever made.
        foreach (var wheel in Wheels) wheel.Mud.Active = !hasGrip;
    }

    /// <summary>
    /// The marker makes the car's paints, prints and rust pass over the added tyre.
    /// </summary>
    static SceneObject Fit((SceneObject Wheel, Func<SceneObject> Tire, SceneObject Mud) wheel) =>
        wheel.Wheel.Add(wheel.Tire().With(new ExternallyOwnedWheelChild()));
}

/// <summary>Lets particles fly from the player's car while a perk acts.</summary>
public sealed class VFXAttributeHandler : Component
{
    public required IReadOnlyList<ParticleSystem> Particles { get; init; }
    public StaticAttributeType AttributeType { get; init; } = StaticAttributeType.InstantGrip;

    protected override void Listen(Wires wires)
    {
        wires.On(ref AttributesTriggerManager.OnAttributeTriggered, OnTriggered);
        wires.On(ref AttributesTriggerManager.OnAttributeExpired, OnExpired);
        wires.On(ref EventManager.PauseGame, Stop);
    }

    protected override void Enabled() => Stop();

    protected override void Disabled() => Stop();

    void OnTriggered(StaticAttributeTriggerResponse perk)
    {
        if (perk.AttributeType != AttributeType) return;
        foreach (var particles in Particles)
        {
            // A perk that fires again starts afresh, without particles left from the last burst.
            particles.Clear();
            particles.Play();
        }
    }

    void OnExpired(StaticAttributeType perk)
    {
        if (perk == AttributeType) Stop();
    }

    void Stop()
    {
        foreach (var particles in Particles)
        {
            particles.Stop();
            // Stopping alone would let particles already in the air live on.
            particles.Clear();
        }
    }
}
