using System.ComponentModel.DataAnnotations;
using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>How often, or how much, the player has done one thing, as one channel counts it.</summary>
public sealed class ProgressData(ProgressType type, double value, SerializedDictionary<int, double>? levelValues = null)
{
    public ProgressType Type => type;

    /// <summary>For the whole game.</summary>
    public double Value { get; set; } = value;

    /// <summary>By car, event or day, as the channel has it.</summary>
    public SerializedDictionary<int, double> LevelValues { get; set; } = levelValues ?? [];

    public bool Initialized { get; set; }

    /// <summary>The cars for which what they had done before was counted.</summary>
    public SerializedDictionary<int, bool> LevelInitialized { get; set; } = [];
}

/// <summary>A <see cref="ProgressData"/> as it is saved.</summary>
[SavedRecord]
public sealed record SerializableProgressData(ProgressType ID, [property: Range(0, double.MaxValue)] double Value)
{
    public Dictionary<int, double> LevelValues { get; init; } = [];
    public bool Initialized { get; init; }
    public Dictionary<int, bool> LevelInitialized { get; init; } = [];
}

/// <summary>How far the player is with a quest, as it is saved.</summary>
[SavedRecord]
public sealed record SerializableQuestData(int ID, bool IsCompleted, bool GoCompleted)
{
    /// <summary>The car's turn on the road, behind the last summit.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public int Turn { get; init; }
}
