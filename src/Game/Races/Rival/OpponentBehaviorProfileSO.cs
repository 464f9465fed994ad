namespace Hairpin.Game;

/// <summary>How well a rival drives.</summary>
public sealed record OpponentBehaviorProfileSO
{
    public string Name { get; init; } = "Opponent";

    /// <summary>0 is easy, 1 normal, 2 hard. For the designer, like the name beside it.</summary>
    public int tierIndex { get; init; }

    public string displayName { get; init; } = "Normal";

    /// <summary>Measured like the power of the player's car.</summary>
    public float power { get; init; } = 12;

    /// <summary>For how many seconds the rival can hold the throttle.</summary>
    public float stamina { get; init; } = 10;

    /// <summary>How much less four-wheel drive tires the rival, in percent of what it costs.</summary>
    public float awdBlockerDecreasePercent { get; init; }
}

/// <summary>The three rivals that exist without a sheet.</summary>
public static class OpponentBehaviorProfileDefaults
{
    public static OpponentBehaviorProfileSO CreateEasy() =>
        new() { Name = "Opponent_Easy", tierIndex = 0, displayName = "Easy", power = 10, stamina = 12 };

    public static OpponentBehaviorProfileSO CreateNormal() =>
        new() { Name = "Opponent_Normal", tierIndex = 1, displayName = "Normal", power = 12, stamina = 10 };

    public static OpponentBehaviorProfileSO CreateHard() =>
        new() { Name = "Opponent_Hard", tierIndex = 2, displayName = "Hard", power = 14, stamina = 8 };
}
