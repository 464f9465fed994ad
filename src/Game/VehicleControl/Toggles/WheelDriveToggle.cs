namespace Hairpin.Game;

/// <summary>
/// The button that switches between front-wheel and four-wheel drive. It shows which is on, and what a road quest adds to the cost.
/// </summary>
public sealed class WheelDriveToggle : Component
{
    [Inject("IsAWD")] GenericParameter<bool> _isAWD = null!;
    [Inject("RaceActive")] GenericParameter<bool> _raceActive = null!;
    [Inject(Optional = true)] IRoadQuestTradeoffs? _roadQuests = null;

    public required Button Button { get; init; }
    public required SceneObject AllWheelDriveObject { get; init; }
    public required SceneObject FrontWheelDriveObject { get; init; }

    /// <summary>Shown while four-wheel drive costs more than usual.</summary>
    public required Text PenaltyText { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref Button.Clicked, OnClick);
        wires.On(ref _isAWD.OnValueChanged, Show);
        wires.On(ref Localization.LanguageChanged, () => PenaltyText.SceneObject.Active = false);     // the next frame writes it anew
    }

    protected override void Enabled() => Show(_isAWD.Value);

    protected override void Frame() => UpdatePenaltyDisplay();

    void UpdatePenaltyDisplay()
    {
        var penalty = _raceActive.Value ? null : _roadQuests?.ActiveTradeoff;
        var isOn = penalty is { tradeoffType: RoadQuestTradeoffType.FourWheel };
        if (PenaltyText.SceneObject.Active == isOn) return;
        PenaltyText.SceneObject.Active = isOn;
        if (isOn) PenaltyText.Value = "+" + Localization.Percent(100 * StaminaLimiter.Surcharge(penalty!.tradeoffAmount));
    }

    void OnClick()
    {
        _isAWD.Value = !_isAWD.Value;
        SoundManager.PlaySound(SoundType.AWDReverse);
    }

    void Show(bool isAWD)
    {
        AllWheelDriveObject.Active = isAWD;
        FrontWheelDriveObject.Active = !isAWD;
    }
}
