namespace Hairpin.Game;

/// <summary>One step of a car's tuning. Never changes: whether it is completed stands in a <see cref="CarTuningState"/>.</summary>
public sealed class TuningItem
{
    /// <summary>Unique among a variant's steps; prices and saved games refer to it.</summary>
    public required int ID { get; init; }

    /// <summary>The slot it works on, and so its name, picture, sound and camera.</summary>
    public required CustomizationType Type { get; init; }

    /// <summary>It fits the variant's one item for that slot; otherwise it hands over <see cref="ItemIDsToUnlock"/>.</summary>
    public bool SingleModify => ItemIDsToUnlock.Count == 0;

    public IReadOnlyList<int> ItemIDsToUnlock { get; init; } = [];

    /// <summary>Once it is completed, the garage offers all the player has for its slot.</summary>
    public bool UnlockTab { get; init; }

    /// <summary>The step that should be bought before this one, or -1. A hint, not a lock.</summary>
    public int ConnectedQuestID { get; init; } = -1;
}
