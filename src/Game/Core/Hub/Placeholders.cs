namespace Hairpin.Game;

// Stand-ins for types that the hub names. Delete a line when the real type arrives.

public sealed class MountainManager : Component;

public sealed class TelemetryMapPayload;

public sealed class TuningItem;

public class CustomizationItemBase;


public interface ICarModificationProvider
{
    bool IsAllTuningCompleted(LevelData levelData) => false;
    double GetTuningCost(LevelData levelData, int tuningID) => 0;
    int GetTuningStatUpgradeLevel(CarUpgradeCondition_A statType) => 0;
}

public sealed class UntunedCars : ICarModificationProvider;
