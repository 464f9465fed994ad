namespace Hairpin.Game;

/// <summary>The ways into a race and out of it, for every button that leads there.</summary>
static class RaceDoors
{
    /// <summary>Begins the race that is due, also anew.</summary>
    public static void Enter(string asker)
    {
        if (EventManager.BuildRace is { } buildRace) buildRace();
        else SwitchDirectly(asker, nameof(EventManager.BuildRace), GameMode.Race, forceRebuild: true);
    }

    /// <summary>Goes back to the road.</summary>
    public static void Leave(string asker)
    {
        if (EventManager.ExitRace is { } exitRace)
        {
            exitRace();
            return;
        }
        Container.Current.Resolve<GenericParameter<bool>>("RaceActive").Value = EventManager.RaceLaunch = EventManager.RaceStart = false;
        SwitchDirectly(asker, nameof(EventManager.ExitRace), GameMode.Idle, forceRebuild: false);
    }

    static void SwitchDirectly(string asker, string signal, GameMode target, bool forceRebuild)
    {
        var way = target == GameMode.Idle ? "idle" : "direct";
        Log.Warning($"[{asker}] {signal} has no subscribers. Falling back to {way} mode switch.");
        ModeSwitcher.Instance?.SwitchModeAsync(target, transition: true, forceRebuild).Forget();
    }
}
