/*
 * Draws the stamina value as a coloured fill, and the row above it as shares of the bar. Changes
 * of the value reach ShowValue, which may also start the trails; changes of drive, attributes or
 * cargo events reach RefreshUpperRow, which gathers the figures and leaves the widths to
 * StaminaBarUpperSegmentLayout. Enabled draws both once, so that the bar is right before any event
 * comes.
 */
namespace Hairpin.Game;

/// <summary>The bar that shows the <see cref="StaminaLimiter"/>: how tired the car is, and what shortens its breath.</summary>
public sealed class StaminaIndicator : Component
{
    const float TrailSeconds = 0.3f;

    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject(Optional = true)] IPassiveStaticAttributeTotals? _attributes = null;
    [Inject(Optional = true)] IRoadQuestTradeoffs? _tradeoffs = null;
    [Inject] RoadQuestHelper _mainCargo = null!;
    [Inject] RoadQuestWeekendHelper _weekendCargo = null!;
    [Inject("StaminaValue")] GenericParameter<float> _stamina = null!;
    [Inject("ReleaseInputRequest")] GenericParameter<bool> _releaseRequest = null!;
    [Inject("FreezeStamina")] GenericParameter<bool> _frozen = null!;
    [Inject("InstantStamina")] GenericParameter<bool> _instant = null!;
    [Inject("IsAWD")] GenericParameter<bool> _isAWD = null!;
    [Inject("RaceActive")] GenericParameter<bool> _raceActive = null!;

    public required Image StaminaFiller { get; init; }
    public required Func<float, Color> GradientColor { get; init; }

    /// <summary>Lie under the fill, and follow it down one after another at an instant recovery.</summary>
    public required IReadOnlyList<Image> InstantStaminaIndicators { get; init; }

    /// <summary>A row of three columns: the stamina, a quest's penalty, and what four-wheel drive takes.</summary>
    public required RectTransform StaminaUpperRow { get; init; }

    void RefreshUpperRow()
    {
        // While a race is active the tradeoff counts as none, so the penalty below is 0.
        var tradeoff = _raceActive.Value ? null : _tradeoffs?.ActiveTradeoff;
        var isOnAwd = _isAWD.Value && tradeoff?.tradeoffType == RoadQuestTradeoffType.FourWheel;
        // A four-wheel penalty counts only while four-wheel drive is on; a stamina penalty counts
        // either way. Both conditions are false without a tradeoff, which is why it can't be null
        // where its amount is read.
        var penalty = isOnAwd || tradeoff?.tradeoffType == RoadQuestTradeoffType.Stamina ? (float)tradeoff!.tradeoffAmount : 0;
        var perk = _attributes?.GetTotalPercent(StaticAttributeType.AwdBlockerDecrease) ?? 0;
        StaminaBarUpperSegmentLayout.Refresh(StaminaUpperRow, _isAWD.Value, perk, penalty, isOnAwd);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.StaminaRelease, Sigh);
        wires.On(ref _stamina.OnValueChanged, ShowValue);
        wires.On(ref _isAWD.OnValueUpdated, RefreshUpperRow);
        wires.On(ref InventoryEventManager.OnAttributesUpdated, RefreshUpperRow);
        wires.On(ref _mainCargo.OnEventActiveStateChanged, RefreshUpperRow);
        wires.On(ref _mainCargo.OnAbVariantChanged, RefreshUpperRow);
        wires.On(ref _weekendCargo.OnEventActiveStateChanged, RefreshUpperRow);
    }

    protected override void Enabled()
    {
        ShowValue(_stamina.Value);
        RefreshUpperRow();
        // Without stamina in the game the bar clears the release request and hides itself.
        if (!_gameSettings.DisableStamina) return;
        _releaseRequest.Value = false;
        SceneObject.Active = false;
    }

    static void Sigh() => SoundManager.PlaySound(SoundType.StaminaOut);

    void ShowValue(float value)
    {
        // Must come before the fill is set, since the trails start from the amount still shown.
        if (_instant.Value) Trail(from: StaminaFiller.FillAmount, to: value);
        StaminaFiller.FillAmount = value;
        // While stamina is frozen the fill still moves but keeps its colour.
        if (!_frozen.Value) StaminaFiller.Color = GradientColor(value);
    }

    void Trail(float from, float to)
    {
        foreach (var (index, trail) in InstantStaminaIndicators.Index())
        {
            // A trail still running from an earlier recovery would pull against the new one.
            Tween.KillAll(trail);
            trail.FillAmount = from;
            // Trails start 0.1 s apart: the third waits 0.2 s and arrives at 0.5 s. Each is then
            // emptied, or it would show beyond the fill once stamina drops.
            trail.TweenFill(to, TrailSeconds).SetDelay(0.1f * index).OnComplete(() => trail.FillAmount = 0);
        }
    }
}
