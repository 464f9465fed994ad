/*
 * Checks that injected customer data yields its customer only when it is stored under the current
 * garage's ID; an entry for the next garage gives null, not somebody else.
 */
namespace Hairpin.Game.Tests;

public sealed class CustomerTests
{
    [Theory, InlineData(0, true), InlineData(1, false)]
    public void Only_the_customer_of_the_players_garage_is_met(int garagesAway, bool isMet)
    {
        using var game = GameHost.Bare();
        var garage = game.Get<ILevelDatabaseProvider>().GetCurrentGarageID() + garagesAway;
        var customers = new CustomerDataSO(new Dictionary<int, CustomerInfo> { [garage] = new("Ada", "Baker", Sprite.Named("hat")) });

        Assert.Equal(isMet, Container.Current.Inject(customers).GetCustomerData() is not null);
    }
}
