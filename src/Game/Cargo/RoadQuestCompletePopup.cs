namespace Hairpin.Game;

/// <summary>A cargo has arrived: the player is paid, twice as much for a clip.</summary>
public sealed class RoadQuestCompletePopup : RoadQuestPopup
{
    [Inject] RoadQuestReward _reward = null!;
    [Inject] AdManager _ads = null!;

    public required RoadQuestFace Face { get; init; }
    public required Button X2Button { get; init; }
    public required Button NormalButton { get; init; }

    public override void Initialize()
    {
        var delivered = RoadQuestReward.Load();
        Face.Show(RoadQuestReward.EventType, delivered.isVip);
        ShowRewards(delivered.rewards, delivered.isVip);
        SoundManager.PlayUISound?.Invoke(SoundType.QuestCompleted);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref NormalButton.Clicked, ClaimOnce);
        wires.On(ref X2Button.Clicked, WatchForDouble);
    }

    /// <summary>A clip that fails or is closed leaves the popup open.</summary>
    void WatchForDouble() => _ads.ShowReward(() => Claim(isX2: true), placement: "rwRoadQuestComplete");

    void ClaimOnce() => Claim(isX2: false);

    void Claim(bool isX2)
    {
        _reward.Claim(isX2);
        Close();
    }
}
