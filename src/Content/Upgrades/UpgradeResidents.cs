namespace Hairpin.Content;

/// <summary>Places the rules of earning and spending.</summary>
static class UpgradeResidents
{
    [Resident(Home.Core)]
    static SceneObject Upgrades() => new SceneObject("Upgrades").With(new UpgradeShop(), new CurrencyEarnPointController());
}
