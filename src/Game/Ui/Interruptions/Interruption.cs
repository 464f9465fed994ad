namespace Hairpin.Game;

/// <summary>What opens by itself, in the order in which it gets its turn.</summary>
public enum InterruptionTurn
{
    RaceWin, CargoReward, LevelRewards, TimeAway, WeekendRewards, CarChests, WayHome, CoPilotOffer, ChestOffer, FirstClothes, WhatClothesDo,
    DriversName,
}

/// <summary>
/// Something that wants the screen without having been asked for. Its feature places it like any resident, and keeps what it is
/// about in the saved game until the player has dealt with it: so nothing is lost, however long it waits.
/// </summary>
public sealed class Interruption : Component
{
    public required InterruptionTurn Turn { get; init; }

    /// <summary>The main screen over which it opens.</summary>
    public ScreenType Screen { get; init; } = ScreenType.Idle;

    /// <summary>It is called only while the screen is free.</summary>
    public required Func<bool> IsDue { get; init; }

    /// <summary>Shows its screen, inside the call.</summary>
    public required Action Open { get; init; }

    /// <summary>The drive goes on, but nothing else may open over it now.</summary>
    public Func<bool> KeepsOthersAway { get; init; } = () => false;

    /// <summary>In the order of their turns.</summary>
    [field: ThreadStatic]
    internal static List<Interruption> All => field ??= [];

    protected override void Enabled()
    {
        var place = All.FindIndex(other => other.Turn > Turn);
        All.Insert(place < 0 ? All.Count : place, this);
    }

    protected override void Disabled() => All.Remove(this);
}
