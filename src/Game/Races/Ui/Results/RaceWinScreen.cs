using DriverChest = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Game;

/// <summary>
/// A race is won. In the frame in which this screen opens its prizes are paid and it is marked as won; the rest only shows that. A clip
/// that is watched to its end multiplies money and gold by what the needle of the dial says.
/// </summary>
public sealed class RaceWinScreen : UIScreen, IInitializable
{
    const string ClipPlacement = "rwRaceComp";
    const string LeavePlacement = "intHillRaceWin";
    const float FlySeconds = 2.5f;
    const float FirstMultiplier = 2;

    /// <summary>So long the needle is seen where it has stopped.</summary>
    const float StopSeconds = 0.5f;

    [Inject] DueRace _race = null!;
    [Inject] UnpaidWin _win = null!;
    [Inject] AdManager _ads = null!;
    [Inject("raceId")] GenericParameter<int> _raceId = null!;
    [Inject("raceDifficulty")] GenericParameter<string> _raceDifficulty = null!;
    [Inject("totalRaceCount")] GenericParameter<int> _totalRaceCount = null!;
    [Inject("WinSpinMultiplier")] GenericParameter<float> _winSpinMultiplier = null!;
    [Inject("RaceDriverRewardsActive")] GenericParameter<bool> _raceDriverRewardsActive = null!;

    readonly List<IAPRewardMap> _rewards = [];
    RaceFunnelData? _funnelData;
    bool _isInitialized;
    bool _isClosing;
    bool _rewardGiven;
    bool _chestOpeningCompleted;

    public required Text RaceFunnelIdTitle { get; init; }

    /// <summary>When the next race opens.</summary>
    public required Text NextRaceText { get; init; }

    public required Button RewardedX2 { get; init; }
    public required Text RaceButtonMultiplierText { get; init; }
    public required Button NoThanks { get; init; }

    /// <summary>One for each prize that a race may have.</summary>
    public required IReadOnlyList<RaceRewardUIItem> RaceRewardUIItems { get; init; }

    public required RaceScreenRewardController RewardController { get; init; }
    public required ScreenAnimator ScreenAnimator { get; init; }
    public required WinArrowRotator ArrowRotator { get; init; }

    /// <summary>The dial and what belongs to it.</summary>
    public required SceneObject ArrowArea { get; init; }

    /// <summary>Tells of the win: the cup and the frame with the prizes.</summary>
    public required IReadOnlyList<SceneObject> Ceremony { get; init; }

    bool HasChest => _rewards.Exists(reward => IsChestReward(reward.rewardType));

    /// <summary>A chest with parts for the car, which opens at once.</summary>
    public static bool IsChestReward(RewardType type) => type is >= RewardType.ChestCommon and <= RewardType.ChestLegendary;

    /// <summary>A chest with things for the driver, which waits on the road.</summary>
    public static bool IsRewardDriverChest(RewardType type) => type.IsDriverChest();

    public static DriverChest GetChestType(RewardType type) =>
        IsRewardDriverChest(type) ? DriverChestReward.ChestOf(type) : DriverChest.COMMON;

    /// <summary>Once for each win: a screen that comes back from a chest goes on where it was.</summary>
    public void Initialize()
    {
        if (_isInitialized) return;
        _isInitialized = true;
        foreach (var part in Ceremony) part.Active = true;
        SoundManager.StopUISound?.Invoke(SoundType.Countdown);
        ScreenAnimator.ShowAsync(WhileEnabled).Forget();
        var difficulty = _race.DifficultyWord();
        _funnelData = _win.Settle();
        if (_funnelData is not { } race)
        {
            Log.Warning("[RaceWinScreen] No RaceFunnel row for current level/race.");
            ArrowArea.Active = false;
            return;
        }
        Report(race, difficulty);
        RaceFunnelIdTitle.SetTerm("Race/Won", new Localized("Race/Race"), race.RaceFunnelId);
        var (nextRace, values) = _race.WhenItOpens();
        NextRaceText.SetTerm(nextRace, values);
        ShowPrizes(race.GetRaceRewardPacks());
        EventManager.BlockSoftCurrencyDisplay?.Invoke(true);
        EventManager.BlockHardCurrencyDisplay?.Invoke(true);
        GrantBaseRewards();
        SaveSystem.SaveCommonParameterAssets();
    }

    public void GrantBaseRewards() => Reward(useMultiplier: false);

    /// <summary>Grants the prizes, or what the dial adds to them.</summary>
    public void Reward(bool useMultiplier)
    {
        foreach (var pack in _funnelData?.GetRaceRewardPacks() ?? [])
        {
            var share = !useMultiplier ? 1 : Multiplies(pack.RewardType) ? _winSpinMultiplier.Value - 1 : 0;
            if (share <= 0) continue;
            var reward = new IAPRewardMap(pack.RewardType, pack.RewardAmount * share)
            {
                chestDropType = ChestDropType.race,
                overrideAmount = true,
            };
            EventManager.GiveReward!(reward);
            AddReward(reward);
        }
        SoundManager.PlaySound(SoundType.Success);
    }

    public void RewardedX2Button()
    {
        StopArrowSpin();
        SetInteractable(false);
        ShowClip().Forget();
    }

    public void NoThanksButton()
    {
        StopArrowSpin();
        SetInteractable(false);
        _ads.ShowInterstitial(OnInterstitialSuccess, OnInterstitialSuccess, OnInterstitialSuccess, placement: LeavePlacement);
    }

    public void StopArrowSpin() => ArrowRotator.StopSpin();

    /// <summary>What is being shown has landed.</summary>
    public void RewardProcessCompleted() => _rewardGiven = true;

    /// <summary>The chests are empty. What has been collected isn't shown once more on the way back to the road.</summary>
    public void ChestOpeningCompleted()
    {
        _rewardGiven = _chestOpeningCompleted = true;
        foreach (var part in Ceremony) part.Active = false;
    }

    protected override void Listen(Wires wires)
    {
        // The first press stops the needle for good, also for who lets go beside the button.
        wires.On(ref RewardedX2.PointerDown, StopArrowSpin);
        wires.On(ref RewardedX2.Clicked, RewardedX2Button);
        wires.On(ref NoThanks.Clicked, NoThanksButton);
        wires.On(ref EventManager.RewardProcessCompleted, RewardProcessCompleted);
        wires.On(ref EventManager.ChestQueueFinished, ChestOpeningCompleted);
        wires.On(ref _winSpinMultiplier.OnValueChanged, ShowMultiplier);
    }

    protected override void Enabled() => EventManager.IsAnyRacePanelActive = true;

    protected override void Disabled()
    {
        EventManager.IsAnyRacePanelActive = false;
        StopArrowSpin();
    }

    static bool Multiplies(RewardType type) => type is RewardType.Money or RewardType.Gold;

    void Report(RaceFunnelData race, string? difficulty)
    {
        (_raceId.Value, _raceDifficulty.Value) = (race.RaceFunnelId, difficulty ?? "");
        _totalRaceCount.Value++;
        VelloranAPI.TrackEvent("raceComp");
    }

    void ShowPrizes(List<RaceRewardPack> packs)
    {
        foreach (var (index, item) in RaceRewardUIItems.Index())
        {
            item.SceneObject.Active = index < packs.Count;
            if (index >= packs.Count) continue;
            item.SetFormat("{0}");
            item.Initialize(packs[index]);
            RewardController.SetSource(packs[index].RewardType, item.RectTransform);
        }

        // The needle that multiplies prizes is only there if one of them can be multiplied.
        ArrowArea.Active = packs.Exists(pack => Multiplies(pack.RewardType));
        _winSpinMultiplier.Value = FirstMultiplier;
        if (ArrowArea.Active) ArrowRotator.StartSpinAsync().Forget();
    }

    async Task ShowClip()
    {
        await Wait.Seconds(StopSeconds, Lifetime);
        _ads.ShowReward(OnRewardedSuccess, OnRewardedFailed, OnRewardedFailed, placement: ClipPlacement);
    }

    void ShowMultiplier(float multiplier)
    {
        if (_funnelData?.GetRaceRewardPacks().Find(pack => Multiplies(pack.RewardType)) is not { } pack) return;
        var icon = pack.RewardType == RewardType.Money ? "money" : "gold";
        RaceButtonMultiplierText.Value = $"x{multiplier:0} <icon={icon}>{CurrencyFormatter.FormatGain(pack.RewardAmount * multiplier)}";
    }

    /// <summary>Each kind is shown once, with all of it; of several chests only the first, for its screen opens them all.</summary>
    void AddReward(IAPRewardMap reward)
    {
        var listed = _rewards.FindIndex(other => other.rewardType == reward.rewardType);
        if (listed >= 0) _rewards[listed] = reward with { quantity = _rewards[listed].quantity + reward.quantity };
        else if (!IsChestReward(reward.rewardType) || !HasChest) _rewards.Add(reward);
    }

    void OnRewardedSuccess()
    {
        Reward(useMultiplier: true);
        foreach (var item in RaceRewardUIItems.Where(item => item.SceneObject.Active)) item.ApplyMultiplier(_winSpinMultiplier.Value);
        Close();
    }

    void OnRewardedFailed() => SetInteractable(true);

    void OnInterstitialSuccess() => Close();

    void SetInteractable(bool isInteractable) => RewardedX2.Interactable = NoThanks.Interactable = isInteractable;

    void Close()
    {
        if (_isClosing) return;
        _isClosing = true;
        ClosePanel(Lifetime).Forget();
    }

    /// <summary>The prizes fly to their counters, a chest is opened, and the race is over.</summary>
    async Task ClosePanel(CancellationToken token)
    {
        var hasChest = HasChest;
        _chestOpeningCompleted = !hasChest;
        EventManager.RaceDriverChestRewards = [];
        foreach (var (index, reward) in _rewards.OrderBy(reward => IsChestReward(reward.rewardType)).Index())
        {
            if (IsRewardDriverChest(reward.rewardType))
            {
                EventManager.RaceDriverChestRewards.Add(GetChestType(reward.rewardType), (int)reward.quantity);
                continue;
            }
            _rewardGiven = false;
            EventManager.ShowReward?.Invoke(reward, index == _rewards.Count - 1);
            if (hasChest) await Wait.Until(() => _rewardGiven, token);
        }
        if (!hasChest) await Wait.Seconds(FlySeconds, token);
        await Wait.Until(() => _chestOpeningCompleted, token);
        CompleteFunnelAndExitRace();
    }

    void CompleteFunnelAndExitRace()
    {
        _isInitialized = false;
        EventManager.BlockHardCurrencyDisplay?.Invoke(false);
        EventManager.BlockSoftCurrencyDisplay?.Invoke(false);
        _raceDriverRewardsActive.Value = EventManager.RaceDriverChestRewards.Count > 0;
        RaceDoors.Leave(nameof(RaceWinScreen));
    }
}
