namespace Hairpin.Game;

/// <summary>Tells what the player has bought for gold.</summary>
public sealed class TransactionReport(
    [Inject("transactionProductName")] GenericParameter<string> productName,
    [Inject("transactionCurrency")] GenericParameter<string> currency,
    [Inject("transactionSpent")] GenericParameter<float> spent,
    [Inject("transactionScreen")] GenericParameter<string> screen)
{
    /// <param name="place">The screen on which he has bought it.</param>
    public void Send(string product, double price, string place)
    {
        (productName.Value, currency.Value) = (product, "gold");
        (spent.Value, screen.Value) = ((float)price, place);
        VelloranAPI.TrackEvent("transComp");
    }
}
