namespace Hairpin.Game.ChestSystem;

/// <summary>Says which kind of chest is offered next.</summary>
public interface IChestFunnelProvider
{
    ChestType GetNextChestType();
}

/// <summary>A list of kinds that begins again after its last one, and at each start of the game.</summary>
public sealed class ChestFunnelSO(params IReadOnlyList<ChestType> chestTypes) : IChestFunnelProvider
{
    int _currentId;

    public int CurrentId
    {
        get => _currentId;
        set => _currentId = Math.Clamp(value, 0, Math.Max(0, chestTypes.Count - 1));
    }

    public ChestType GetNextChestType()
    {
        if (chestTypes.Count == 0)
        {
            Log.Warning("ChestTypeDatabase: No chest types defined.");
            return default;
        }
        var next = chestTypes[_currentId];
        _currentId = (_currentId + 1) % chestTypes.Count;
        return next;
    }
}
