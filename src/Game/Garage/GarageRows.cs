namespace Hairpin.Game;

/// <summary>A tuning step as its author describes it.</summary>
public sealed class TuningData
{
    public int TuningID { get; init; }
    public CarType CarType { get; init; }
    public CarVariantType CarVariantType { get; init; }
    public string Header { get; init; } = "";
    public CustomizationType TuningType { get; init; }
    public string SingleModify { get; init; } = "";

    /// <summary>The garage tab that the step opens.</summary>
    public string UnlockTab { get; init; } = "";

    public int DefaultItemID { get; init; }
    public int SingleModifyItemID { get; init; }
    public int ConnectedTuningID { get; init; }
    public int ItemIDToUnlock1 { get; init; }
    public int ItemIDToUnlock2 { get; init; }
    public int ItemIDToUnlock3 { get; init; }
}

// The rows from here on wait for their sheets: the game has no arcade, no customers and no divisions to play yet.

/// <summary>What a tuning step costs and pays in the arcade.</summary>
public sealed class ArcadeTuningCostData
{
    public int LevelID { get; init; }
    public int TuningID { get; init; }
    public double Cost { get; init; }
    public double IdleTuningReward { get; init; }
}

/// <summary>The customer of a division's garage, and what he says.</summary>
public sealed class CustomerData
{
    public int DivisionID { get; init; }
    public string CustomerName { get; init; } = "";
    public string CustomerTitle { get; init; } = "";
    public string StartOrderMessage1 { get; init; } = "";
    public string StartOrderMessage2 { get; init; } = "";
    public string DeliverOrderMessage1 { get; init; } = "";
    public string DeliverOrderMessage2 { get; init; } = "";
    public string CarStartScreenMessage { get; init; } = "";
}

/// <summary>A car that a customer has brought.</summary>
public sealed class CustomerGarageData
{
    public CarType CarType { get; init; }
}

/// <summary>What a car of a division is called.</summary>
public sealed class DivisionCarRawData
{
    public int carId { get; init; }
    public string carName { get; init; } = "";
}

/// <summary>The driver chests that a number of completed tuning steps gives.</summary>
public sealed class MetaTuningRewardRawData
{
    public int id { get; init; }
    public int count1 { get; init; }
    public int count2 { get; init; }
    public int count3 { get; init; }
    public string chest1 { get; init; } = "";
    public string chest2 { get; init; } = "";
    public string chest3 { get; init; } = "";
}
