namespace Hairpin.Game;

/// <summary>Sets the keys of the dungeon to a few each day: when the game starts, at midnight, and now and then in case it slept.</summary>
public sealed class DailyAwardDeliverer : Component
{
    const int ShortestCheckSeconds = 5;

    readonly DailyAwardSystem _award = new();

    double _nextCheck;

    public int KeysPerReset { get; init; } = 2;
    public int SafetyCheckSeconds { get; init; } = 30;

    protected override void Frame()
    {
        if (Time.Unscaled < _nextCheck || !Quillon.IsInitialized || !EventManager.GameStarted) return;
        TryDeliver();
        _nextCheck = Time.Unscaled + Math.Min(Math.Max(SafetyCheckSeconds, ShortestCheckSeconds), _award.GetTimeUntilReset().TotalSeconds);
    }

    void TryDeliver() => _award.RequestAward(KeysPerReset, Grant);

    static void Grant(int keys)
    {
        EventManager.SetDungeonKey?.Invoke(keys);
        SaveSystem.SaveCommonParameterAssets();
    }
}

/// <summary>How many keys the player has for the dungeon. Unused ones don't add up.</summary>
public sealed class DungeonKeys : Component
{
    [Inject("DungeonKeys")] GenericParameter<double> _keys = null!;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.SetDungeonKey, amount => _keys.Value = amount);
}
