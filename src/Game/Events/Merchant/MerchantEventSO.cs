namespace Hairpin.Game;

/// <summary>What the merchant sells.</summary>
public sealed class MerchantEventSO : IExcelDataSO
{
    public string SheetName => "MerchantEvent";

    public IReadOnlyList<ShopEventItems> shopEventItems { get; private set; } = [];

    public void LoadFromRawData(CrestwayData rawData) => shopEventItems = rawData.ShopEventItems;

    public ShopEventItems? GetShopEventItemById(int id) => shopEventItems.FirstOrDefault(offer => offer.Id == id);
}
