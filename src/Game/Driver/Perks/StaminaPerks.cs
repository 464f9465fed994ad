/*
 * Turns perk signals into two shared flags. The instant one is only raised here, while the freeze
 * is raised by its perk or by debugging and lowered on expiry, by the debug timer or when the
 * component is disabled.
 */
namespace Hairpin.Game;

/// <summary>Lets perks act on the car's stamina. It belongs to the drive, so nothing stays frozen when the drive ends.</summary>
public sealed class StaminaPerks : Component
{
    [Inject("FreezeStamina")] GenericParameter<bool> _freezeStamina = null!;
    [Inject("InstantStamina")] GenericParameter<bool> _instantStamina = null!;

    Tween? _debugReleaseTimer;

    protected override void Listen(Wires wires)
    {
        wires.On(ref AttributesTriggerManager.OnAttributeTriggered, OnTriggered);
        wires.On(ref AttributesTriggerManager.OnAttributeExpired, OnExpired);
        wires.On(ref EventManager.DebugTriggerFreezeStaminaPerk, FreezeForDebugging);
    }

    protected override void Disabled()
    {
        // A timer that outlived the drive could lower the flag during a later freeze.
        _debugReleaseTimer?.Kill();
        _freezeStamina.Value = false;
    }

    void OnTriggered(StaticAttributeTriggerResponse perk)
    {
        if (perk.AttributeType == StaticAttributeType.InstantStamina) _instantStamina.Value = true;
        if (perk.AttributeType == StaticAttributeType.FreezeStamina) _freezeStamina.Value = true;
    }

    void OnExpired(StaticAttributeType perk)
    {
        if (perk == StaticAttributeType.FreezeStamina) _freezeStamina.Value = false;
    }

    void FreezeForDebugging(float seconds)
    {
        // The newest call decides: 10 seconds asked for at 0 and again at 4 end at 14, not at 10.
        _debugReleaseTimer?.Kill();
        _freezeStamina.Value = true;
        _debugReleaseTimer = Tween.Delay(seconds, () => _freezeStamina.Value = false).SetUnscaled();
    }
}
