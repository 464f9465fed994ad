namespace Hairpin.Game;

/// <summary>Says, as a part appears, what it has won in the stat's own unit: "+10 hp".</summary>
public sealed class TuningGain : Component
{
    const float Rise = 70;

    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] ITuningCostHolderProvider _costs = null!;
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] IncomeFactors _factors = null!;

    Vector2 _start;

    public required Text Text { get; init; }

    /// <inheritdoc cref="TuningSection.ShowKind"/>
    public required Action<CarUpgradeCondition_A?> ShowKind { get; init; }

    public static string NameOf(CarUpgradeCondition_A stat) => stat switch
    {
        CarUpgradeCondition_A.STAMINA => "Stamina",
        CarUpgradeCondition_A.POWER => "Power",
        _ => "Income",
    };

    public static Sprite IconOf(CarUpgradeCondition_A stat) => Sprite.Named(NameOf(stat).ToLowerInvariant());

    protected override void Created()
    {
        _start = Text.RectTransform.AnchoredPosition;
        Text.Alpha = 0;
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnTuningApplied, Show);

    void Show(TuningItem step)
    {
        var level = _carModification.GetCurrentLevelData()!;
        if (_carModification.GetTuningCostData(level, step.ID) is not { } cost) return;

        var isMultiplier = KeyTuningState.ActiveVariant == KeyTuningVariant.B;
        Text.Value = isMultiplier ? $"+{_costs.GetTuningMultiplier(level.LevelID, step.ID):0.##}" : Describe(cost, _stats.LevelSettings!);
        Text.Icon = IconOf(isMultiplier ? CarUpgradeCondition_A.INCOME : cost.StatType);
        ShowKind(isMultiplier ? null : cost.StatType);

        Tween.KillAll(this);
        Text.Alpha = 1;
        Text.RectTransform.AnchoredPosition = _start;
        Text.Transform.LocalScale = new(0.3f);
        new Sequence()
            .Append(Text.Transform.TweenScale(Vector3.One, 0.35f).SetEase(Ease.OutBack))
            .Join(Text.RectTransform.TweenAnchoredPosition(_start + Vector2.UnitY * Rise, 1.8f))
            .Append(Text.TweenAlpha(0, 0.3f))
            .SetTarget(this);
    }

    /// <summary>With all that multiplies it, so that the upgrade's card goes up by as much.</summary>
    string Describe(TuningCost cost, LevelSettings car) => cost.StatType switch
    {
        CarUpgradeCondition_A.STAMINA =>
            "+" + Units.Seconds(cost.StatAmount * car.StaminaIncreaseRate * EventManager.GetOfferEffect(OfferRewardedType.DoubleStamina)),
        CarUpgradeCondition_A.POWER => "+" + Units.Write(
            cost.StatAmount * car.TopSpeedIncreaseRate * EventManager.GetOfferEffect(OfferRewardedType.PerformanceBoost)
                * EventManager.GetDriverUpgradeMultiplier(DriverUpgradeType.TopSpeed),
            "Generic/HorsepowerAbr"),
        _ => $"+$ {CurrencyFormatter.FormatGain(cost.StatAmount * car.IncomeIncreaseRate * BoostManager.TotalMultiplier * _factors.OnTop)}",
    };
}
