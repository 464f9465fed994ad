namespace Hairpin.Game;

// The hub's members for quests and customers' orders.
public static partial class EventManager
{
    [ThreadStatic] static bool? _questPanelActivity;

    /// <summary>A fitted part counts for quests.</summary>
    [ThreadStatic] public static Action<CustomizationItemBase>? CustomizationAppliedQuest;

    /// <summary>The garage button was pressed, and the garage opens.</summary>
    [ThreadStatic] public static Action? OnGarageButtonClicked;

    /// <summary>That skill of the player has gone up.</summary>
    [ThreadStatic] public static Action<PlayerUpgradeType>? OnPlayerUpgradedWithType;

    /// <summary>The quest tracker shows its panel.</summary>
    public static bool QuestPanelActivity
    {
        get => _questPanelActivity ?? true;
        set => _questPanelActivity = value;
    }

    /// <summary><see cref="QuestPanelActivity"/> has changed.</summary>
    [ThreadStatic] public static Action? QuestPanelActivityChanged;

    /// <summary>The map of customer orders has opened.</summary>
    [ThreadStatic] public static Action? OnOrderMapOpened;

    /// <summary>The map of customer orders has closed.</summary>
    [ThreadStatic] public static Action? OnOrderMapClosed;

    /// <summary>The order map is open only to be looked at.</summary>
    [ThreadStatic, Transient] public static bool OrderMapOpenedForInspect;

    /// <summary>An order's start screen is open.</summary>
    [ThreadStatic, Transient] public static bool StartOrderOpened;

    /// <summary>The order on the map may now be accepted.</summary>
    [ThreadStatic] public static Action? ActivateOrderMapAcceptButton;

    /// <summary>Asks for the delivery truck to drive in.</summary>
    [ThreadStatic] public static Action? ActivateTruckAnimation;

    /// <summary>The delivery truck has arrived.</summary>
    [ThreadStatic, Transient] public static bool TruckArrived;
}
