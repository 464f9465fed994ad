namespace Hairpin.Game;

/// <summary>Prizes of events: paid, and shown.</summary>
static class EventRewards
{
    public static void Grant(this RaceRewardPack pack, ChestDropType from)
    {
        RewardFactory.Grant(pack.RewardType, pack.RewardAmount, from);
        EventManager.EventRewardPaid?.Invoke(pack.RewardType, pack.RewardAmount);
    }

    /// <summary>Shows how a prize that was paid flies to its counter.</summary>
    public static void Fly(this CurrencyFlyActionHandler handler, RewardType type, double amount, int mostIcons = 10)
    {
        handler.SetCurrencyType(type);
        handler.ChangeCurrencyAmount((int)Math.Clamp(amount, 1, mostIcons));
        handler.HandleCurrencyFly(amount, add: false);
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
