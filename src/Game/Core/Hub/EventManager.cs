namespace Hairpin.Game;

/// <summary>A milestone, its distance along the road and the money that it pays.</summary>
public delegate void TelemetryMilestoneData(Milestone milestone, float realDistance, double income);

/// <summary>A road reward, its distance along the road and what it pays.</summary>
public delegate void TelemetryRoadRewardData(RoadReward roadReward, float realDistance, RewardType rewardType);

/// <summary>A road quest and the distance along the road at which its cargo waits.</summary>
public delegate void TelemetryRoadQuestData(RoadQuestObject roadQuestObject, float realDistance);

/// <summary>
/// The hub, where rules hear of each other without knowing each other. It holds three kinds of member:
/// <list type="bullet">
/// <item>Signals (<c>Action</c>): anybody raises one with <c>?.Invoke</c>. Handlers run at once, in the order in which they were
/// added; one that throws stops the rest and the raiser.</item>
/// <item>Queries (<c>Func</c>): one provider answers, and callers rely on it being there.</item>
/// <item>Shared values: setting one announces nothing.</item>
/// </list>
/// A component names its handlers in <c>Listen</c>, and has them while it is enabled. Every member belongs to the game's own
/// thread, so that games which run side by side in tests never meet. There is a file a subject; a feature's lies in
/// its own folder.
/// </summary>
public static partial class EventManager
{
    const string FirstChestOpenedKey = "FirstChestOpenedQV";

    /// <summary>Engines stay silent behind the loading screen.</summary>
    public static bool AllowEngineSfx => GameStarted && !IsStartupLoading;

    /// <summary>The player has opened a chest, in this session or an earlier one.</summary>
    public static bool FirstChestOpened
    {
        get => Preferences.GetInt(FirstChestOpenedKey) == 1;
        set => Preferences.SetInt(FirstChestOpenedKey, value ? 1 : 0);
    }

    /// <summary>Puts a badge on one tab of a car's garage. All level modes share it.</summary>
    public static void NotifyTab(
        CustomizationType tabType, int currentLevelID, CarType carType, LevelMode levelMode = LevelMode.MainFunnel) =>
        Preferences.SetInt(GarageDots.KeyOfTab(currentLevelID, tabType, carType), 1);

    /// <summary>Puts a badge on the garage button of a level. All level modes share it.</summary>
    public static void NotifyGarageButton(int currentLevelID, LevelMode levelMode = LevelMode.MainFunnel)
    {
        Preferences.SetInt(GarageDots.KeyOfDoor(currentLevelID), 1);
        GarageButtonNotificationChanged?.Invoke();
    }

    /// <summary>The product of the three upgrade buttons' factors; one that isn't set yet becomes 1.</summary>
    public static double GetUpgradeButtonsIncomeMultiplier()
    {
        return Settle(ref StaminaUpgradeIncomeMultiplier) * Settle(ref TopSpeedUpgradeIncomeMultiplier)
            * Settle(ref IncomeUpgradeIncomeMultiplier);

        static double Settle(ref double factor) => factor = factor == 0 ? 1 : factor;
    }

    /// <summary>Switches between the formula car's engine note (true) and the usual one.</summary>
    public static void ChangeFormulaSoundStatus(bool status) => FormulaSoundStatusChange?.Invoke(status);
}
