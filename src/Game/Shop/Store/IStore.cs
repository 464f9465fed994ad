namespace Hairpin.Game;

/// <summary>What costs real money, and the passes of the weekend events, which cost gold.</summary>
public enum DorvikPurchaseType
{
    None, SmallGoldPack, GoldPack, LargeGoldPack, X2AllProfit, JapanEventPass, GermanEventPass, DubaiEventPass, AmericanEventPass,
    Membership,
}

/// <summary>What a product costs.</summary>
/// <param name="Text">With its currency, as the player's country writes it.</param>
public sealed record StorePrice(float Amount, string Currency, string Text);

/// <summary>A place that takes real money. On the desktop there is none.</summary>
public interface IStore
{
    /// <summary>Nothing of it is shown before this.</summary>
    bool OffersFetched { get; }

    StorePrice PriceOf(DorvikPurchaseType product);

    /// <summary>Calls exactly one of the three once the player has paid, couldn't, or has changed his mind.</summary>
    void Purchase(DorvikPurchaseType product, Action success, Action failure, Action dismissal);
}

/// <summary>Never has anything to sell.</summary>
public sealed class NoStore : IStore
{
    public bool OffersFetched => false;

    public StorePrice PriceOf(DorvikPurchaseType product) => new(0, "", "--");

    public void Purchase(DorvikPurchaseType product, Action success, Action failure, Action dismissal) => failure();
}
