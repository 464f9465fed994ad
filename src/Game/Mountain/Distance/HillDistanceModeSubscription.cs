namespace Hairpin.Game;

/// <summary>Tells those who follow <c>Current</c> or <c>Max</c> when they must move over to another slot's parameter.</summary>
public static class HillDistanceModeSubscription
{
    public static void AddSlotChangeListener(Action listener)
    {
        EventManager.BuildWeekendEvent += listener;
        EventManager.WeekendDistanceSlotCommitted += listener;
    }

    public static void RemoveSlotChangeListener(Action listener)
    {
        EventManager.BuildWeekendEvent -= listener;
        EventManager.WeekendDistanceSlotCommitted -= listener;
    }
}
