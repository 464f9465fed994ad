namespace Hairpin.Game;

/// <summary>Who orders the cars of a garage, and what they say.</summary>
public sealed record CustomerInfo(string CustomerName, string CustomerTitle, Sprite CustomerSprite)
{
    public string StartOrderMessage1 { get; init; } = "";
    public string StartOrderMessage2 { get; init; } = "";
    public string DeliverOrderMessage1 { get; init; } = "";
    public string DeliverOrderMessage2 { get; init; } = "";
    public string CarStartScreenMessage { get; init; } = "";
}

/// <summary>Knows the customer of the player's garage. Nobody asks on the road: customers are met on stages alone.</summary>
public interface ICustomerDataProvider
{
    CustomerInfo? GetCustomerData();
}

/// <summary>The customers, by the number of their garage.</summary>
public sealed class CustomerDataSO(IReadOnlyDictionary<int, CustomerInfo> customerData) : ICustomerDataProvider, IExcelDataSO
{
    [Inject] ILevelDatabaseProvider _levels = null!;

    public string SheetName => "CustomerData";

    public CustomerInfo? GetCustomerData() => customerData.GetValueOrDefault(_levels.GetCurrentGarageID());
}
