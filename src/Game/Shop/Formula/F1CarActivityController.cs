namespace Hairpin.Game;

/// <summary>Puts the formula car in the place of the player's own, and gives that back with all that it carries.</summary>
public sealed class F1CarActivityController : Component
{
    const string ContainerKey = "F1-F1", AssetKey = "F1";
    const float SwapSeconds = 0.3f;

    SceneObject? _f1Car;
    SceneObject? _f1Wheels;
    bool _isLoading;

    /// <summary>All that is seen of the player's own car.</summary>
    public required IReadOnlyList<SceneObject> PlayerCar { get; init; }

    /// <summary>Its wheels, front to rear and left before right, and how high their hubs are at rest.</summary>
    public required IReadOnlyList<(Transform Hub, float Height)> PlayerWheels { get; init; }

    /// <summary>The formula car stands in for the player's, or is about to.</summary>
    public bool IsSwapped { get; private set; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.RewardedEffectActivated, OnEffectStarted);
        wires.On(ref EventManager.RewardedOfferCounterExpired, OnEffectEnded);
        wires.On(ref EventManager.EnableF1Car, SwapIn);
        wires.On(ref EventManager.DisableF1Car, SwapOut);
    }

    // A new car may come while the effect runs, and the old one may have missed its end.
    protected override void Enabled()
    {
        if (EventManager.FormulaActive && !EventManager.RaceModeLoaded) Start().Forget();
        else if (IsSwapped) SwapOut();
    }

    protected override void Destroyed() => Tween.KillAll(this);

    static void SetSize(SceneObject thing, float size)
    {
        thing.Active = size > 0;
        thing.Transform.LocalScale = new(MathF.Max(size, 0));
    }

    void OnEffectStarted(OfferRewardedType offer)
    {
        if (offer == OfferRewardedType.F1) Start().Forget();
    }

    void OnEffectEnded(OfferRewardedType offer)
    {
        if (offer == OfferRewardedType.F1) SwapOut();
    }

    /// <summary>Without a model, and after an effect that was shorter than its load, the player keeps his car.</summary>
    async Task Start()
    {
        await Load();
        if (_f1Car is null || !EventManager.FormulaActive) return;

        EventManager.ChangeFormulaSoundStatus(true);
        Swap(isIn: true);
    }

    /// <summary>The first time only: the model stays.</summary>
    async Task Load()
    {
        if (_f1Car is not null || _isLoading) return;
        _isLoading = true;
        try
        {
            if (await ProjectBuilder.GetGameAssetAsync(ContainerKey, AssetKey, SceneObject, Lifetime) is not { } car) return;
            var wheels = car.GetInChildren<F1WheelsParent>(includeInactive: true)!;
            wheels.PlayerWheels = PlayerWheels;
            (_f1Car, _f1Wheels) = (car, wheels.SceneObject);
            SetSize(car, 0);
        }
        finally
        {
            _isLoading = false;
        }
    }

    [DebugHotkey(Key.F, "Brings the formula car out")]
    void SwapIn() => BringOut().Forget();

    async Task BringOut()
    {
        await Load();
        Swap(isIn: true);
    }

    [DebugHotkey(Key.G, "Puts the formula car away")]
    void SwapOut()
    {
        EventManager.ChangeFormulaSoundStatus(false);
        Swap(isIn: false);
    }

    void Swap(bool isIn)
    {
        if (_f1Car is null || IsSwapped == isIn) return;
        IsSwapped = isIn;
        Tween.KillAll(this);
        Tween.Value(0, 1, SwapSeconds, Show).SetEase(Ease.InBack).SetTarget(this).OnComplete(() => Show(1));

        void Show(float share)
        {
            var own = isIn ? 1 - share : share;
            foreach (var part in PlayerCar) SetSize(part, own);
            SetSize(_f1Car, 1 - own);
            SetSize(_f1Wheels!, 1 - own);
        }
    }
}
