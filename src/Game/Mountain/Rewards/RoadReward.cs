namespace Hairpin.Game;

/// <summary>A pick-up on a road piece. It looks like its first reward and pays once, when the car's furthest point comes near.</summary>
public sealed class RoadReward : Component
{
    /// <summary>Metres from the car's middle to where its nose touches the pick-up.</summary>
    const float Reach = 3;

    const float HopSeconds = 0.45f;

    static readonly Vector3 Hop = new(2, 3, 0);

    [Inject] PaidMarks _paidMarks = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;

    GenericParameter<float> _watchedMax = null!;
    List<Reward> _rewards = [];
    FurthestPaidMark _paid;
    SceneObject? _visual;

    /// <summary>The car has taken it.</summary>
    public event Action? OnRewardReached;

    /// <summary>Builds the look of a kind of reward; null for a kind that has none.</summary>
    public required Func<RewardType, SceneObject?> VisualOf { get; init; }

    /// <summary>It stands on the road and hasn't paid.</summary>
    public bool IsWaiting { get; private set; }

    float Distance => Transform.Position.X;

    /// <summary>Stands the rewards on the road, unless there are none or the car has been here.</summary>
    public void ShowReward(IReadOnlyList<Reward> rewards)
    {
        _rewards = [.. rewards];
        _paid = _paidMarks.Of(PaidMarkKind.RoadReward);
        _visual?.Destroy();
        IsWaiting = rewards.Count > 0 && !IsReached(_hillDistance.Max.Value) && !_paid.Includes(Distance);
        if (!IsWaiting) return;

        _visual = VisualOf(rewards[0].rewardType) is { } visual ? SceneObject.Add(visual) : null;
        Announce().Forget();
    }

    protected override void Enabled()
    {
        // Kept, because by the time the piece is taken down another mode may have made another slot the active one.
        _watchedMax = _hillDistance.Max;
        _watchedMax.OnValueChanged += OnMaxDistanceChanged;
    }

    protected override void Disabled() => _watchedMax.OnValueChanged -= OnMaxDistanceChanged;

    bool IsReached(double maxDistance) => Distance <= maxDistance + Reach;

    void OnMaxDistanceChanged(float maxDistance)
    {
        if (!IsWaiting || !IsReached(maxDistance)) return;

        IsWaiting = false;
        if (_paid.TryAdd(Distance))
        {
            RewardClaimHelper.ClaimRewards(_rewards, isX2: false);
            SoundManager.PlaySound(SoundType.Success);
            _rewards.ForEach(Show);
        }
        OnRewardReached?.Invoke();
        if (_visual is not null) Vanish(_visual);
    }

    /// <summary>A banknote doesn't say how much it is worth, so its sum appears as a milestone's does.</summary>
    static void Show(Reward reward)
    {
        if (reward.rewardType == RewardType.Money) EventManager.OnMilestoneCurrencyAnimation?.Invoke(reward.rewardAmount);
        else RewardClaimHelper.Fly([reward], isX2: false);
    }

    /// <summary>It hops over the car and is gone.</summary>
    void Vanish(SceneObject visual)
    {
        visual.Transform.TweenLocalPosition(visual.Transform.LocalPosition + Hop, HopSeconds).SetTarget(this);
        visual.Transform.TweenScale(new Vector3(0.01f), HopSeconds).SetEase(Ease.InBack).SetTarget(this).OnComplete(visual.Destroy);
    }

    async Task Announce()
    {
        await Wait.EndOfFrame(Lifetime);
        await Wait.Until(() => EventManager.TelemetryMapInstantiated, Lifetime);
        if (IsWaiting) EventManager.OnRoadRewardSpawned?.Invoke(this, Distance, _rewards[0].rewardType);
    }
}
