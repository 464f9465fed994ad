/*
 * Settles on a graphics tier at startup, applies it to the renderer and lowers it once if the
 * drive runs slowly. Created takes High for a desktop, and for a handheld the cached tier or a new
 * assessment; SettleBaseTier then derives the allowed window and picks the stored choice or the
 * base. Every change of the current tier goes through SetCurrentTier, which updates the renderer,
 * the settings provider and the listeners. StartGame arms a watch that Frame feeds and Judge ends.
 * The tiers are static per thread, so another thread sees only default values, while the watch
 * belongs to the component.
 */
using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>
/// Owns the graphics tier: the device's own, the three round it that the player may choose from, and the one in force.
/// If the first seconds of the drive are too slow, it steps down once, for this run only.
/// </summary>
[Order(-900)]
public sealed partial class QualityController : Component
{
    /// <summary>What is written here can be switched on in the developer console.</summary>
    public const string Topic = "QC";

    /// <summary>
    /// Holds the player's tier as a number; without the key the base tier applies.
    /// </summary>
    const string UserOverrideKey = "QC_USER_TIER_OVERRIDE_V1";
    /// <summary>
    /// The watch skips the first 5 seconds, measures the next 10, and steps down below 65% of the
    /// target rate.
    /// </summary>
    const float PerfWatchGraceSeconds = 5, PerfWatchWindowSeconds = 10, PerfWatchDowngradeFactor = 0.65f;

    /// <summary>A longer frame is a window being dragged or a machine asleep, and says nothing about its speed.</summary>
    const float LongestWatchedFrame = 0.5f;

    /// <summary>
    /// Indexed by a tier's distance from the lowest allowed one, 0 to 2.
    /// </summary>
    static readonly string[] Bands = ["low", "mid", "high"];

    /// <summary>
    /// Set together with BaseTier; LowestAllowed needs both.
    /// </summary>
    [ThreadStatic] static bool _hasFixedWindow;

    [Inject] DeviceInfo _device = null!;

    /// <summary>
    /// Once _hasAutoDowngraded is set it stays so, which limits the component to one step down.
    /// </summary>
    bool _isWatching, _hasAutoDowngraded;
    float _graceLeft, _watchedSeconds;
    int _watchedFrames;

    /// <summary>
    /// Raised before the current tier is settled, so a handler that reads CurrentTier still sees
    /// the previous one.
    /// </summary>
    [field: ThreadStatic] public static event Action<QualityLevel, IReadOnlyList<QualityLevel>>? TierWindowReady;
    /// <summary>
    /// Raised after the tier has been applied, even if it is the same as before.
    /// </summary>
    [ThreadStatic] public static Action<QualityLevel>? TierChanged;

    /// <summary>
    /// What the device is held to be capable of. Neither the player's choice nor the step down
    /// moves it.
    /// </summary>
    [field: ThreadStatic] public static QualityLevel BaseTier { get; private set; }
    [field: ThreadStatic] public static QualityLevel CurrentTier { get; private set; }
    [field: ThreadStatic] public static float LastComposite { get; private set; }

    /// <summary>Three tiers, the lowest first.</summary>
    public static IReadOnlyList<QualityLevel> AllowedTiers => [LowestAllowed, LowestAllowed + 1, LowestAllowed + 2];

    /// <summary>
    /// Usually two tiers; a fixed window with a base below Medium leaves all three.
    /// </summary>
    public static IReadOnlyList<QualityLevel> AllowedAlternatives => [.. AllowedTiers.Where(tier => tier != BaseTier)];

    /// <summary>
    /// One below the base, but no higher than Medium, so that three tiers always fit: Low gives Low
    /// to Medium, Medium gives LowMid to MidHigh, High gives Medium to High.
    /// </summary>
    static QualityLevel LowestAllowed => _hasFixedWindow
        ? QualityLevel.Medium
        : (QualityLevel)Math.Clamp((int)BaseTier - 1, (int)QualityLevel.Low, (int)QualityLevel.Medium);

    public static bool IsAllowed(QualityLevel tier) => ClampToAllowed(tier) == tier;

    /// <summary>
    /// Works on distances from the lowest allowed tier: with a base of Medium, High lies 3 above
    /// LowMid, is cut to 2 and becomes MidHigh.
    /// </summary>
    public static QualityLevel ClampToAllowed(QualityLevel desired) => LowestAllowed + Math.Clamp(desired - LowestAllowed, 0, 2);

    /// <summary>"low", "mid" or "high": where a tier lies among those that the player may choose.</summary>
    public static string GetAllowedBandFor(QualityLevel tier) => Bands[ClampToAllowed(tier) - LowestAllowed];

    public static string GetCurrentAllowedBand() => GetAllowedBandFor(CurrentTier);

    public static void SetUserTierOverride(QualityLevel desired, bool persist)
    {
        // Clamped before it is stored, so that the saved choice is valid for the present window.
        var tier = ClampToAllowed(desired);
        if (tier != desired) TraceLog.Write(Topic, $"User override {desired} is not allowed. Clamped to {tier}.");
        if (persist) Preferences.SetInt(UserOverrideKey, (int)tier);
        SetCurrentTier(tier);
    }

    public static void ClearUserTierOverride()
    {
        Preferences.DeleteKey(UserOverrideKey);
        SetCurrentTier(BaseTier);
        TraceLog.Write(Topic, $"Cleared user override → CurrentTier reset to BaseTier.");
    }

    /// <param name="forIOS">Those devices may always choose among the upper three tiers.</param>
    public static void SetBaseTierManually(QualityLevel baseTier, bool keepUserOverrideIfValid, bool forIOS = false)
    {
        SettleBaseTier(baseTier, keepUserOverrideIfValid, forIOS);
        TraceLog.Write(Topic, $"Base tier set manually → Base:{BaseTier} | Current:{CurrentTier}");
    }

    /// <summary>Assesses the device anew, whatever was cached.</summary>
    public static void RecomputeAndroidTierNow()
    {
        // The method is static and can't use the injected field.
        var device = Container.Current.Resolve<DeviceInfo>();
        (LastComposite, var tier) = DetermineDeviceTierAndroid(device);
        // The cache gets the assessed tier, not the player's choice, which has its own key.
        TierCache.Of(device, tier, LastComposite).Save();
        SettleBaseTier(tier);
        TraceLog.Write(Topic, $"(Android) Tier computed & cached → Base:{BaseTier} | Current:{CurrentTier} (composite:{LastComposite:F1})");
    }

    public static bool TryGetPreset(QualityLevel tier, [NotNullWhen(true)] out UrpTierPreset? preset) =>
        (preset = UrpTierPreset.All.FirstOrDefault(each => each.Tier == tier)) is not null;

    /// <summary>Has the renderer work as a tier asks, without making that the current one.</summary>
    public static void ApplyUrpForTier(QualityLevel tier)
    {
        // Bloom doesn't come from the preset, so it is set even when none is found.
        ApplyBloomForTier(tier);
        if (!TryGetPreset(tier, out var preset))
        {
            Log.Warning($"[QC] No URP preset for {tier}; skip.");
            return;
        }
        // A copy with these values replaced: fog, shadows and frame rate stay as others have set
        // them.
        RenderQuality.Current = RenderQuality.Current with
        {
            RenderScale = preset.RenderScale,
            ShadowDistance = preset.ShadowDistance,
            DepthTexture = preset.SupportsCameraDepthTexture,
            MipMapLimit = (int)preset.GlobalMipMapLimit,
            Samples = preset.MsaaSampleCount,
            MaxLights = preset.MaxAdditionalLights,
            LodBias = preset.LodBias,
            GroundGrain = tier > QualityLevel.Medium,
        };
        TraceLog.Write(Topic, $"URP ← {tier} | scale:{preset.RenderScale:F2} shadow:{preset.ShadowDistance:F0} msaa:{preset.MsaaSampleCount} "
            + $"depth:{preset.SupportsCameraDepthTexture} addLights:{preset.MaxAdditionalLights}");
    }

    public static void ApplyBloomForTier(QualityLevel tier) => RenderQuality.Current = RenderQuality.Current with
    {
        Bloom = tier switch { QualityLevel.High => 0.2f, QualityLevel.MidHigh => 0.15f, _ => 0 },
    };

    protected override void Created()
    {
        InitializeTier();
        // Must follow InitializeTier, which sets CurrentTier.
        RenderQuality.Current = RenderQuality.Current with { FrameRate = FrameRateOf(CurrentTier) };
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.StartGame, OnStartGameArmPerfWatch);

    protected override void Frame()
    {
        if (!_isWatching || Application.IsPaused) return;

        if (_graceLeft > 0)
        {
            _graceLeft -= Time.UnscaledDelta;
            return;
        }

        // A freeze of 3 seconds counts as one frame of 0.5, so a single hitch can't ruin the
        // average.
        _watchedSeconds += MathF.Min(Time.UnscaledDelta, LongestWatchedFrame);
        _watchedFrames++;
        if (_watchedSeconds >= PerfWatchWindowSeconds) Judge(_watchedFrames / _watchedSeconds);
    }

    /// <summary>
    /// The base and the kind of window come first, because AllowedTiers and IsAllowed are derived
    /// from them. A stored choice outside the window is passed over but not deleted: with a base of
    /// Medium, a stored High leaves Medium in force.
    /// </summary>
    static void SettleBaseTier(QualityLevel baseTier, bool keepUserOverrideIfValid = true, bool forIOS = false)
    {
        (BaseTier, _hasFixedWindow) = (baseTier, forIOS);
        TraceLog.Write(Topic, $"Allowed window ({(forIOS ? "iOS fixed" : $"Android, base:{baseTier}")}) → [{string.Join(", ", AllowedTiers)}]");
        var chosen = (QualityLevel)Preferences.GetInt(UserOverrideKey, (int)baseTier);
        TierWindowReady?.Invoke(BaseTier, AllowedTiers);
        SetCurrentTier(keepUserOverrideIfValid && IsAllowed(chosen) ? chosen : baseTier);
    }

    static int FrameRateOf(QualityLevel tier) => tier < QualityLevel.Medium ? 30 : 60;

    /// <summary>
    /// Writes no preference; callers that want the choice to last store it themselves. CurrentTier
    /// is set first, so listeners find the new value.
    /// </summary>
    static void SetCurrentTier(QualityLevel tier)
    {
        CurrentTier = tier;
        ApplyUrpForTier(tier);
        Container.Current.TryResolve<IGameSettingsProvider>()?.SetQualityLevel(tier);
        TierChanged?.Invoke(tier);
    }

    void InitializeTier()
    {
        if (!_device.IsHandheld)
        {
            SettleBaseTier(QualityLevel.High);
        }
        else if (TierCache.Load(_device) is { } cache)
        {
            LastComposite = cache.Composite;
            SettleBaseTier(cache.Tier);
            TraceLog.Write(Topic, $"(Android) Tier from cache → Base:{BaseTier} | Current:{CurrentTier} | Composite:{LastComposite:F1}");
        }
        else
        {
            RecomputeAndroidTierNow();
        }
    }

    /// <summary>
    /// Each start of the game begins a new measurement, until a step down has been made.
    /// </summary>
    void OnStartGameArmPerfWatch()
    {
        _isWatching = !_hasAutoDowngraded;
        _graceLeft = PerfWatchGraceSeconds;
        _watchedSeconds = 0;
        _watchedFrames = 0;
    }

    void Judge(float framesPerSecond)
    {
        _isWatching = false;
        var target = FrameRateOf(CurrentTier);
        // From Medium up the bound is 60 × 0.65 = 39 frames per second, below that 30 × 0.65 =
        // 19.5. Low has no tier beneath it.
        if (framesPerSecond >= target * PerfWatchDowngradeFactor || CurrentTier == QualityLevel.Low)
        {
            TraceLog.Write(Topic, $"Perf watch OK — {framesPerSecond:F1}fps on {CurrentTier} (target {target}).");
            return;
        }

        _hasAutoDowngraded = true;
        Log.Info($"[QC] Sustained {framesPerSecond:F1}fps on {CurrentTier} (target {target}) — "
            + $"auto-downgrading to {CurrentTier - 1} for this session (device likely underperforms its specs).");
        // Bypasses the player's override, so the stored choice is untouched and the next run
        // starts from it again.
        SetCurrentTier(CurrentTier - 1);
    }
}
