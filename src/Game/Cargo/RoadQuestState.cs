namespace Hairpin.Game;

/// <summary>
/// The cargo of one mode: on offer, or on the roof. Each step is stored with the frame in which it is taken, so that a kill at any moment
/// loses and doubles nothing.
/// </summary>
public abstract class RoadQuestState(string saveKey, GenericParameter<RoadQuestData> saved)
{
    /// <summary>Under this lies what the cargo costs, beside the parameter that doesn't know of it.</summary>
    const string TradeoffKey = "RoadQuestDataPending";

    /// <summary>Something here has changed.</summary>
    public Action? OnEventActiveStateChanged;

    /// <summary>A cargo is on the roof.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Its third reward was drawn from the VIP pool.</summary>
    public bool IsVip { get; private set; }

    /// <summary>Metres from the foot of the mountain to the pick-up.</summary>
    public double StartDistance { get; private set; }

    /// <summary>Metres from the foot of the mountain to the drop, whose place is known exactly once its piece of road stands.</summary>
    public double EndDistance
    {
        get => ActiveQuestObject is { } quest && quest.Lives() ? quest.EndDistance : field;
        private set;
    }

    public RoadQuestType EventType { get; private set; } = RoadQuestType.None;
    public List<Reward> EventRewards { get; private set; } = [];

    /// <summary>What the sheet says of it. A <see cref="RoadQuestDataB"/> costs the car something.</summary>
    public RoadQuestData? CurrentQuestData { get; private set; }

    /// <summary>Whose cargo was accepted.</summary>
    public RoadQuestObject? ActiveQuestObject { get; private set; }

    /// <summary>The cargo that a restart finds on the roof.</summary>
    public RoadQuestData Saved => saved.Value;

    public void Offer(RoadQuestObject quest, bool isVip, List<Reward> rewards)
    {
        Fill(quest, isVip, rewards);
        OnEventActiveStateChanged?.Invoke();
    }

    public void Accept(RoadQuestObject quest)
    {
        IsActive = true;
        ActiveQuestObject = quest;
        Save(new() { startDistance = StartDistance, endDistance = EndDistance, eventType = EventType, rewards = [.. EventRewards] });
        if (CurrentQuestData is RoadQuestDataB tradeoff) SaveSystem.Save(TradeoffKey, tradeoff);
        else SaveSystem.Delete(TradeoffKey);
        OnEventActiveStateChanged?.Invoke();
    }

    /// <summary>Puts the saved cargo back on the roof.</summary>
    /// <param name="burden">What it costs; null if it costs nothing.</param>
    public void Restore(RoadQuestObject quest, bool isVip, RoadQuestDataB? burden)
    {
        Fill(quest, isVip, [.. Saved.rewards]);
        CurrentQuestData = burden ?? CurrentQuestData;
        Accept(quest);
    }

    /// <summary>For a variant or a mode without cargo: it stays saved, but isn't on the roof.</summary>
    public void Suspend()
    {
        IsActive = false;
        OnEventActiveStateChanged?.Invoke();
    }

    /// <summary>What the saved cargo costs; null if it costs nothing, or if nobody knows any more.</summary>
    public static RoadQuestDataB? LoadTradeoff() => SaveSystem.Load<RoadQuestDataB>(TradeoffKey);

    /// <summary>The cargo is off the roof: delivered, given up, or left behind.</summary>
    public void Clear()
    {
        IsActive = false;
        EventType = RoadQuestType.None;
        CurrentQuestData = null;
        ActiveQuestObject = null;
        Save(new());
        SaveSystem.Delete(TradeoffKey);
        OnEventActiveStateChanged?.Invoke();
    }

    void Fill(RoadQuestObject quest, bool isVip, List<Reward> rewards)
    {
        (StartDistance, EndDistance, EventType) = (quest.StartDistance, quest.EndDistance, quest.EventType);
        (IsVip, EventRewards, CurrentQuestData) = (isVip, rewards, quest.QuestData);
    }

    void Save(RoadQuestData cargo)
    {
        saved.Value = cargo;
        SaveSystem.SaveParameterAsset(saveKey, saved);
    }
}

/// <summary>The cargo of a weekend event.</summary>
public sealed class RoadQuestWeekendHelper([Inject("CurrentRoadQuestWeekend")] GenericParameter<RoadQuestData> saved)
    : RoadQuestState("CurrentRoadQuestWeekend", saved);
