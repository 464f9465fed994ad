namespace Hairpin.Game;

// How fast the car may go, and what it tells the game about how fast it goes. All speeds are km/h.
public sealed partial class DVK_CarControllerV4
{
    const float DownhillAllowance = 5;
    const float TopSpeedTolerance = 0.2f;

    [Inject("Speed")] GenericParameter<float> _playerCurrentSpeed = null!;
    [Inject("Rpm")] GenericParameter<float> _playerCurrentRpm = null!;
    [Inject(Optional = true)] IMetaAttributesValueDataProvider? _attributeValues = null;
    [Inject] IGameSettingsProvider _gameSettings = null!;

    float _cachedInitialMaxSpeed;
    float _rawLimitMaxSpeedAt;
    float _activeTopSpeedMultiplier = 1;
    bool _armedForTopSpeedTrigger;

    public enum PlayerSpeedSource { RigidbodyVelocity, WheelRPM }

    /// <summary>What the speedometer goes by: like a real one, it shows wheelspin.</summary>
    public PlayerSpeedSource playerSpeedSource { get; private set; }

    /// <summary>Whether the wheels get no torque from <see cref="limitMaxSpeedAt"/> on.</summary>
    public bool limitMaxSpeed { get; set; }

    /// <summary>The limit in force: the car's own, with what a race, the driver's items, a perk and a descent add.</summary>
    public float limitMaxSpeedAt { get; set; }

    /// <summary>Replaces the limit that the car was created with.</summary>
    public void SetSpeedLimit(float limitKmh)
    {
        limitMaxSpeed = true;
        _cachedInitialMaxSpeed = limitKmh;
        RefreshLimitMaxSpeedMultipliers();
    }

    /// <summary>Rebuilds the limit from the car's own, and with it the top speed.</summary>
    public void RefreshLimitMaxSpeedMultipliers()
    {
        if (_isDummyCar) return;

        SyncRawLimitMaxSpeedAt();
        ApplyLimitMaxSpeedMultipliers();
        CalculateMaxSpeed();
    }

    /// <summary>Goes back to the limit that the car was created with.</summary>
    public void SyncRawLimitMaxSpeedAt() => _rawLimitMaxSpeedAt = _cachedInitialMaxSpeed;

    public void ApplyLimitMaxSpeedMultipliers()
    {
        var downhill = Transform.Forward.Y < 0 ? DownhillAllowance : 0;
        var raised = _rawLimitMaxSpeedAt * GetRaceSpeedMultiplier() + GetTotalTopSpeedBoost();
        limitMaxSpeedAt = raised * _activeTopSpeedMultiplier + downhill;
    }

    public float GetRaceSpeedMultiplier() => EventManager.RaceModeLoaded ? _gameSettings.GetSpeedMultiplier() : 1;

    /// <summary>Raises both the limit and the engine's revolutions; never lowers them.</summary>
    public void SetTopSpeedBoostMultiplier(float multiplier)
    {
        _activeTopSpeedMultiplier = MathF.Max(multiplier, 1);
        RefreshLimitMaxSpeedMultipliers();
    }

    /// <summary>Takes the multiplier that the top-speed perk has now.</summary>
    public void ApplyTopSpeedBoostLimit()
    {
        if (_attributeValues?.GetAttributeValue(StaticAttributeType.TopSpeedBoost) is { } value)
            SetTopSpeedBoostMultiplier(ResolveTopSpeedBoostMultiplier(value));
    }

    /// <summary>An armed car raises <see cref="DVK_EventManager.MaxSpeedReached"/> when it next comes close to its limit.</summary>
    public void SetTopSpeedTriggerArmed(bool armed) => _armedForTopSpeedTrigger = armed;

    /// <summary>The mean speed at which the wheels roll, in km/h.</summary>
    public float GetPlayerSpeedFromWheelRPM()
    {
        float sum = 0;
        foreach (var wheel in AllWheelColliders) sum += MathF.Abs(wheel.wheelRPM2Speed);
        return sum / AllWheelColliders.Length;
    }

    /// <summary>A perk's value may be written as a fraction (0.2), a factor (1.2) or a percentage (20).</summary>
    internal static float ResolveTopSpeedBoostMultiplier(float value) => value switch
    {
        <= 0 => 1,
        < 1 => 1 + value,
        <= 2 => value,
        _ => 1 + value / 100,
    };

    void ResetSpeedLimit()
    {
        _armedForTopSpeedTrigger = false;
        SetTopSpeedBoostMultiplier(1);
    }

    static float GetTotalTopSpeedBoost()
    {
        var tiers = InventoryEventManager.GetEquippedItemTiers?.Invoke();
        float boost = 0;
        for (var i = 0; i < tiers?.Count; i++) boost += ItemTierUtils.GetSpeedBoost(isMph: false, tiers[i]);
        return boost;
    }

    void OnAttributeTriggered(StaticAttributeTriggerResponse response)
    {
        if (response.AttributeType == StaticAttributeType.TopSpeedBoost) ApplyTopSpeedBoostLimit();
    }

    void OnAttributeExpired(StaticAttributeType attributeType)
    {
        if (attributeType == StaticAttributeType.TopSpeedBoost) SetTopSpeedBoostMultiplier(1);
    }

    void PublishSpeed()
    {
        if (_isDummyCar || IsRival) return;

        DVK_EventManager.CarControllerSpeedUpdate?.Invoke(speed);
        var nearLimit = limitMaxSpeedAt * (1 - _gameSettings.GetTopSpeedTriggerThresholdPercent()) - TopSpeedTolerance;
        if (_armedForTopSpeedTrigger && speed >= nearLimit)
        {
            _armedForTopSpeedTrigger = false;
            DVK_EventManager.MaxSpeedReached?.Invoke();
        }

        var rolling = GetPlayerSpeedFromWheelRPM();
        playerSpeedSource = rolling > speed ? PlayerSpeedSource.WheelRPM : PlayerSpeedSource.RigidbodyVelocity;
        _playerCurrentSpeed.Value = MathF.Max(rolling, speed);
        _playerCurrentRpm.Value = engineRPM;
    }
}
