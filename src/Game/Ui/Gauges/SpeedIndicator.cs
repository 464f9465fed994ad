namespace Hairpin.Game;

/// <summary>
/// The speed as two digits, the first one faint below ten, so that nothing jumps. They turn green while a boost runs, and take another
/// colour while the wheels spin: then the car is slower than they say.
/// </summary>
public sealed class SpeedIndicator : Component
{
    const float SmoothingRate = 12;
    const float ColorSeconds = 0.5f;
    const float SpinSeconds = 0.2f;
    const float BumpScale = 1.06f;
    const float BumpSeconds = 0.25f;

    /// <summary>km/h by which the wheels outrun the car when that begins to show, and when it is over.</summary>
    const float SpinBegins = 7, SpinEnds = 3;

    const string FaintZero = "<alpha=#88>0";

    static readonly string[] Digits = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];
    static readonly Color BoostColor = new(0.2f, 0.8f, 0.2f);

    [Inject("Speed")] GenericParameter<float> _speed = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;

    float _displayed;
    float _boosted;
    float _spinning;
    bool _spins;
    bool _offerRuns;
    bool _perkRuns;

    public required Text Tens { get; init; }
    public required Text Ones { get; init; }

    /// <summary>The colour at the top of the digits while a boost runs.</summary>
    public Color GradientUpColor { get; init; } = BoostColor;

    /// <summary>The one at their foot.</summary>
    public Color GradientDownColor { get; init; } = BoostColor;

    /// <summary>The one of digits that tell more than the road has seen.</summary>
    public Color SpinColor { get; init; } = Color.White;

    float Target => Units.Speed(_speed.Value, _mph.Value);

    /// <summary>Forgets the boosts.</summary>
    public void Initialize()
    {
        _offerRuns = _perkRuns = false;
        SetDefaultColor();
    }

    public void SetDefaultColor() => Paint(boosted: 0);

    // Also while the screen is hidden, for a boost outlives a look at the map. After a race the screen itself is a new one.
    protected override void Created()
    {
        _offerRuns = EventManager.GetOfferStatus?.Invoke(OfferRewardedType.PerformanceBoost) == true;
        ListenAlways(new(isConnecting: true));
    }

    protected override void Destroyed() => ListenAlways(new(isConnecting: false));

    void ListenAlways(Wires wires)
    {
        wires.On(ref EventManager.RewardedEffectActivated, OnOfferBegun);
        wires.On(ref EventManager.RewardedOfferCounterExpired, OnOfferEnded);
        wires.On(ref AttributesTriggerManager.OnAttributeTriggered, OnPerkBegun);
        wires.On(ref AttributesTriggerManager.OnAttributeExpired, OnPerkEnded);
    }

    protected override void Enabled()
    {
        Paint(_offerRuns || _perkRuns ? 1 : 0);
        _displayed = Target;
    }

    protected override void Disabled() => Tween.KillAll(this, complete: true);

    protected override void Frame()
    {
        _displayed = Maths.Lerp(_displayed, Target, Time.Delta * SmoothingRate);
        var shown = Math.Clamp((int)MathF.Round(_displayed), 0, 99);
        Tens.Value = shown < 10 ? FaintZero : Digits[shown / 10];
        Ones.Value = Digits[shown % 10];
        ShowSpin();
    }

    void ShowSpin()
    {
        var ahead = DVK_GameInputProvider.CurrentCarController is { } car ? _speed.Value - car.speed : 0;
        _spins = ahead > (_spins ? SpinEnds : SpinBegins);
        var wanted = _spins ? 1 : 0;
        if (_spinning == wanted) return;
        _spinning = Maths.MoveTowards(_spinning, wanted, Time.Delta / SpinSeconds);
        Paint(_boosted);
    }

    void OnOfferBegun(OfferRewardedType offer) => SetBoosts(_offerRuns || offer == OfferRewardedType.PerformanceBoost, _perkRuns);

    void OnOfferEnded(OfferRewardedType offer) => SetBoosts(_offerRuns && offer != OfferRewardedType.PerformanceBoost, _perkRuns);

    void OnPerkBegun(StaticAttributeTriggerResponse perk) =>
        SetBoosts(_offerRuns, _perkRuns || perk.AttributeType == StaticAttributeType.TopSpeedBoost);

    void OnPerkEnded(StaticAttributeType perk) => SetBoosts(_offerRuns, _perkRuns && perk != StaticAttributeType.TopSpeedBoost);

    void SetBoosts(bool offerRuns, bool perkRuns)
    {
        var wasBoosted = _offerRuns || _perkRuns;
        (_offerRuns, _perkRuns) = (offerRuns, perkRuns);
        if (wasBoosted == (offerRuns || perkRuns)) return;
        Tween.KillAll(this);
        Tween.To(() => _boosted, Paint, wasBoosted ? 0 : 1, ColorSeconds).SetTarget(this);
        Tween.Value(1, BumpScale, BumpSeconds / 2, scale => Transform.LocalScale = new(scale)).SetLoops(2, yoyo: true).SetTarget(this);
    }

    /// <param name="boosted">0 for white, 1 for the boost's colours.</param>
    void Paint(float boosted)
    {
        _boosted = boosted;
        Tens.Style = Ones.Style = Ones.Style.In(Mixed(GradientUpColor), Mixed(GradientDownColor));

        Color Mixed(Color boost) => Color.Lerp(Color.Lerp(Color.White, boost, _boosted), SpinColor, _spinning);
    }
}
