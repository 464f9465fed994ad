namespace Hairpin.Game;

/// <summary>What all popups about a cargo show: which it is, and what it pays.</summary>
public abstract class RoadQuestPopup : Component, IInitializable
{
    [Inject] RoadQuestMode _mode = null!;
    [Inject] RoadQuestHelper _road = null!;

    public required IReadOnlyList<RewardWidget> RewardWidgets { get; init; }

    protected RoadQuestState Cargo => _mode.Cargo;

    public abstract void Initialize();

    protected static void Close() => EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);

    /// <summary>Only what the player can get, and all of it: with what a card adds. The third is marked if the offer is a VIP's.</summary>
    protected void ShowRewards(IReadOnlyList<Reward> rewards, bool isVip)
    {
        foreach (var (slot, widget) in RewardWidgets.Index())
        {
            if (rewards.ElementAtOrDefault(slot) is { } reward && _road.IsPayable(reward))
            {
                widget.Initialize(RoadQuestReward.WithBonus(reward).rewardAmount, reward.rewardType, isVip && slot == RoadQuestHelper.VipSlot);
                widget.Bonus?.Active = RoadQuestReward.IsRaised(reward.rewardType);
                widget.Show();
            }
            else
            {
                widget.Hide();
            }
        }
    }
}

/// <summary>The parts of a popup about a cargo on offer or on the roof.</summary>
/// <param name="Distance">Says how far it is to the drop.</param>
/// <param name="Penalty">Shown only where a cargo may cost something.</param>
public sealed record RoadQuestView(Text Distance, RoadQuestFace Face, Text Story, Button Yes, Button No, RoadQuestPenalty Penalty);

/// <summary>The face of a cargo: its picture and name, golden for a VIP's.</summary>
public sealed class RoadQuestFace
{
    public required IReadOnlyDictionary<RoadQuestType, Sprite> QuestSprites { get; init; }

    /// <summary>Two each: for the usual look and for the VIP's.</summary>
    public required IReadOnlyList<Image> QuestImages { get; init; }
    public required IReadOnlyList<Text> Names { get; init; }

    public required SceneObject Normal { get; init; }
    public required SceneObject Vip { get; init; }

    public void Show(RoadQuestType cargo, bool isVip)
    {
        Normal.Active = !isVip;
        Vip.Active = isVip;
        foreach (var image in QuestImages) image.Sprite = QuestSprites.GetValueOrDefault(cargo, image.Sprite!);
        foreach (var name in Names) name.Term = $"RoadQuest/{cargo}_Name";
    }
}

/// <summary>Says what a cargo costs while it is on the roof.</summary>
public sealed class RoadQuestPenalty
{
    /// <summary>Shown only if there is a cost.</summary>
    public required SceneObject Row { get; init; }

    public required Text PenaltyName { get; init; }
    public required Text PenaltyAmount { get; init; }

    /// <summary>Stands in the amount's place for what is forbidden altogether.</summary>
    public required SceneObject CancelIcon { get; init; }

    /// <summary>The term that the name stands in, where there is room for a sentence.</summary>
    public string? Sentence { get; init; }

    public Image? PenaltyIcon { get; init; }
    public IReadOnlyDictionary<RoadQuestTradeoffType, Sprite> TradeoffIcons { get; init; } = new Dictionary<RoadQuestTradeoffType, Sprite>();

    public void Show(RoadQuestData? cargo)
    {
        var burden = cargo as RoadQuestDataB;
        Row.Active = burden is not null;
        if (burden is null) return;

        var forbids = burden.tradeoffType == RoadQuestTradeoffType.Reverse;
        PenaltyAmount.SceneObject.Active = !forbids;
        CancelIcon.Active = forbids;
        var name = $"RoadQuest/{burden.tradeoffType}_Tradeoff";
        if (Sentence is null) PenaltyName.Term = name;
        else PenaltyName.SetTerm(Sentence, Localization.Translate(name));
        PenaltyAmount.Value = burden.tradeoffType switch
        {
            RoadQuestTradeoffType.Reverse => "",
            RoadQuestTradeoffType.FourWheel => "+" + Localization.Percent(100 * StaminaLimiter.Surcharge(burden.tradeoffAmount)),
            // The small strip has no room for a blank.
            RoadQuestTradeoffType.Power =>
                $"-{burden.tradeoffAmount:0}{(Sentence is null ? "" : " ")}{Localization.Translate("Generic/HorsepowerAbr")}",
            _ => "-" + Localization.Percent(burden.tradeoffAmount * 100),
        };
        if (TradeoffIcons.TryGetValue(burden.tradeoffType, out var icon)) PenaltyIcon?.Sprite = icon;
    }
}
