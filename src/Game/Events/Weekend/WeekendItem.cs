using static Hairpin.Game.ProgressType;

namespace Hairpin.Game;

/// <summary>A reward on a challenge's card: its amount, and the tick that takes its place.</summary>
public sealed record WeekendReward(Image Icon, Text Amount, CanvasGroup Group, CanvasGroup Checkmark)
{
    public void Tick(bool isPaid)
    {
        Checkmark.Alpha = isPaid ? 1 : 0;
        Group.Alpha = 1 - Checkmark.Alpha;
    }
}

/// <summary>A challenge of the weekend with its progress, its car, and what it pays for nothing and with the pass.</summary>
public sealed class WeekendItem : Component
{
    const double BeforeTick = 0.1, AfterTick = 0.2;
    const float FadeOut = 0.33f, FadeIn = 0.44f, FadeInDelay = 0.166f;

    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject] WeekendPayer _payer = null!;
    [Inject("CurrentEventCarId")] GenericParameter<int> _currentEventCar = null!;

    CancellationTokenSource? _free, _pass;

    public required Text ChallengeLabel { get; init; }
    public required Text ProgressLabel { get; init; }
    public required Image ProgressFill { get; init; }

    /// <summary>Not there for what is counted in levels.</summary>
    public required SceneObject ProgressLabelObject { get; init; }

    public required Text CarLabel { get; init; }
    public required SceneObject CarLabelObject { get; init; }
    public required WeekendReward Free { get; init; }
    public required WeekendReward Pass { get; init; }
    public required SceneObject PassLockObject { get; init; }

    /// <summary>The plates behind the pass's rewards wear the colours of the event.</summary>
    public required IReadOnlyList<Image> PassItemBgImage { get; init; }

    /// <summary>The plate behind the car's hill wears them too.</summary>
    public required Image CarSpecificBgImage { get; init; }

    public required IReadOnlyList<SceneObject> GoldOutlineObjects { get; init; }
    public required IReadOnlyList<SceneObject> ChestOutlineObjects { get; init; }

    /// <summary>Its look says whether the challenge is done, or can't be done any more.</summary>
    public required IStateful Row { get; init; }

    public static int GetEventProgressLevelId(WeekendEventData challenge) => challenge.EventProgressLevelId;

    public static void OpenObjectList(IReadOnlyList<SceneObject> objects, bool open)
    {
        foreach (var each in objects) each.Active = open;
    }

    public void Initialize(WeekendEventData challenge, bool passActive)
    {
        var (type, target) = (_currentEventProvider.GetCurrentEventType(), TargetOf(challenge));
        var region = type switch { EventTypes.TokyoStreets => "Japan", EventTypes.AmericanCountryside => "America", _ => "" };
        ChallengeLabel.SetTerm($"EventQuests/{region}_{challenge.Index}", target);
        Free.Icon.Sprite = Pass.Icon.Sprite = UISpriteMappingSO.Instance.GetSpriteByRewardType(challenge.RewardType)!;
        Free.Amount.Value = $"{_payer.GetFreeAmount(challenge):F0}";
        Pass.Amount.Value = $"{_payer.GetPassAmount(challenge):F0}";
        PassLockObject.Active = !passActive;
        OpenFreeCheckmark(challenge.IsCompleted);
        OpenPassCheckmark(challenge.PassRewardClaimed);
        Row.State = challenge.IsCompleted ? ControlState.Claimed : challenge.IsLost(CarNow(type)) ? ControlState.Locked : ControlState.Normal;

        CloseOutlines();
        OpenObjectList(GoldOutlineObjects, challenge.RewardType == RewardType.Gold);
        OpenObjectList(ChestOutlineObjects, GameUtilities.IsChestProduct(challenge.RewardType));
        foreach (var image in (Image[])[.. PassItemBgImage, CarSpecificBgImage]) image.Sprite = UISpriteMappingSO.Instance.GetEventPassItemSprite(type)!;

        ShowProgress(challenge.IsCompleted ? target : ProgressOf(challenge), target);
        CarLabelObject.Active = challenge.LevelId >= 0 && challenge.ChallengeType != WatchAd;
        CarLabel.Value = $"{Localization.Translate("Generic/Hill").ToUpperLocalized()} {challenge.LevelId}";
        ProgressLabelObject.Active =
            challenge.ChallengeType is not (UpgradeStamina or UpgradeTopSpeed or UpgradeAcceleration or CarCompleted);
    }

    /// <summary>Ticks only what has been paid.</summary>
    public void InitialRewardState(WeekendEventData challenge)
    {
        OpenFreeCheckmark(challenge.FreeRewardClaimed);
        OpenPassCheckmark(challenge.PassRewardClaimed);
    }

    /// <summary>Shows the whole of it as done.</summary>
    public void CompleteState(WeekendEventData challenge)
    {
        ProgressLabelObject.Active = true;
        ShowProgress(double.MaxValue, TargetOf(challenge));
        Row.State = ControlState.Claimable;
    }

    public void OpenFreeCheckmark(bool open) => Free.Tick(open);

    public void OpenPassCheckmark(bool open) => Pass.Tick(open);

    public void CloseOutlines()
    {
        OpenObjectList(GoldOutlineObjects, false);
        OpenObjectList(ChestOutlineObjects, false);
    }

    public Task FreeRewardAsync() => TickOff(Free, Replace(ref _free));

    public Task PassRewardAsync() => TickOff(Pass, Replace(ref _pass));

    protected override void Disabled()
    {
        _free?.Cancel();
        _pass?.Cancel();
        foreach (var group in (CanvasGroup[])[Free.Group, Free.Checkmark, Pass.Group, Pass.Checkmark]) Tween.KillAll(group);
    }

    static double ProgressOf(WeekendEventData challenge) =>
        QuestEventManager.GetProgress!(ProgressUseType.Event, challenge.ChallengeType, GetEventProgressLevelId(challenge));

    /// <summary>That of the event. The summit leaves the last one behind, too.</summary>
    int CarNow(EventTypes type) => EventDifficultiesData.Load().IsFinished(type) ? int.MaxValue : _currentEventCar.Value;

    static int TargetOf(WeekendEventData challenge) => (int)challenge.GetTarget(EventDifficultiesData.Load().selectedEventDifficulty);

    void ShowProgress(double progress, int target)
    {
        var done = (int)Math.Clamp(progress, 0, target);
        ProgressLabel.Value = $"{done}/{target}";
        ProgressFill.FillAmount = target > 0 ? (float)done / target : 1;
    }

    CancellationToken Replace(ref CancellationTokenSource? running)
    {
        running?.Cancel();
        return (running = CancellationTokenSource.CreateLinkedTokenSource(WhileEnabled)).Token;
    }

    async Task TickOff(WeekendReward reward, CancellationToken token)
    {
        await Wait.Seconds(BeforeTick, token);
        _ = reward.Group.DOFade(0, FadeOut);
        _ = reward.Checkmark.DOFade(1, FadeIn).SetDelay(FadeInDelay);
        await Wait.Seconds(AfterTick, token);
    }
}
