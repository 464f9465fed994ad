using static Hairpin.Game.StaticAttributeType;

namespace Hairpin.Game;

/// <summary>Shows on an upgrade's card that a perk helps that upgrade now: a ring, which empties as the perk runs out.</summary>
public sealed class UpgradeButtonPerkFx : Component
{
    /// <summary>A perk that acts at once is seen for this long.</summary>
    const float ShortestSeconds = 1;

    StaticAttributeType _perk;

    public required CarUpgradeCondition_A Condition { get; init; }

    /// <summary>What is shown while a perk runs; the ring is a part of it.</summary>
    public required SceneObject Mark { get; init; }

    public required Image Ring { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref AttributesTriggerManager.OnAttributeTriggered, OnTriggered);
        wires.On(ref AttributesTriggerManager.OnAttributeUpdated, OnTriggered);
        wires.On(ref EventManager.OnGarageOpened, Hide);
        wires.On(ref AttributesTriggerManager.OnAttributeExpired, OnExpired);
    }

    protected override void Disabled() => Hide();

    /// <summary>None for the speed that everything worn brings: it never ends, so there is nothing to tell.</summary>
    static CarUpgradeCondition_A? UpgradeOf(StaticAttributeType perk) => perk switch
    {
        InstantStamina or StaticAttributeType.FreezeStamina or StaminaReload or AwdBlockerDecrease => CarUpgradeCondition_A.STAMINA,
        DriveIncome or BulkGold or IncomeInterval => CarUpgradeCondition_A.INCOME,
        AccelerationBoost or TopSpeedBoost or InstantGrip or PowerBoost => CarUpgradeCondition_A.POWER,
        _ => null,
    };

    void OnTriggered(StaticAttributeTriggerResponse perk)
    {
        if (UpgradeOf(perk.AttributeType) != Condition) return;
        _perk = perk.AttributeType;
        Tween.KillAll(Ring);
        Mark.Active = true;
        Tween.Value(1, 0, MathF.Max(ShortestSeconds, perk.Duration), share => Ring.FillAmount = share)
            .SetEase(Ease.Linear)
            .SetTarget(Ring)
            .OnComplete(Hide);
    }

    void OnExpired(StaticAttributeType perk)
    {
        if (perk == _perk) Hide();
    }

    void Hide()
    {
        Tween.KillAll(Ring);
        Mark.Active = false;
    }
}
