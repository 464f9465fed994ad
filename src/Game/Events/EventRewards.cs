namespace Hairpin.Game;

/// <summary>Prizes of events: paid, and shown.</summary>
static class EventRewards
{
    public static void Grant(this RaceRewardPack pack, ChestDropType from)
    {
        new IAPRewardMap(pack.RewardType, pack.RewardAmount) { overrideAmount = true, chestDropType = from }.OnPurchaseComplete();
        EventManager.EventRewardPaid?.Invoke(pack.RewardType, pack.RewardAmount);
    }

    /// <summary>Shows the prize of a place in the list; where there is none, nothing.</summary>
    public static void ShowOrHide(this RaceRewardUIItem item, RaceRewardPack? pack)
    {
        item.SceneObject.Active = pack is { RewardAmount: > 0 };
        if (!item.SceneObject.Active) return;
        item.SetFormat("{0}");
        item.Initialize(pack!);
    }
}
