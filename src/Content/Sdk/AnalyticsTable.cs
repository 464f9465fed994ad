/*
 * Says which parameters each analytics event carries, and under which name each parameter's value
 * is registered. Create joins the two tables into one container, looking the names up in the
 * registry it is given. A new parameter therefore needs a row in Sources as well as a place in an
 * event.
 */
using static Hairpin.Game.AnalyticParameterTypeEnum;
using Event = Hairpin.Game.AnalyticEventTypeEnum;

namespace Hairpin.Content;

/// <summary>What the analytics events of the built features carry.</summary>
static class AnalyticsTable
{
    /// <summary>
    /// The texts are keys of the registry and have to match it letter for letter; their spelling
    /// follows no common pattern, so don't tidy them.
    /// </summary>
    static readonly Dictionary<AnalyticParameterTypeEnum, string> Sources = new()
    {
        [money] = "SoftCurrency",
        [gold] = "HardCurrency",
        [carId] = "carID",
        [carCount] = "carUnlockCount",
        [garageId] = "garageID",
        [mountainId] = "mountainId",
        [mountainCount] = "mountainCount",
        [milesId] = "MilestoneId",
        [distance] = "distance",
        [btn3StamLvl] = "StaminaUpgradeLevel",
        [btn3PowerLvl] = "PowerUpgradeLevel",
        [btn3IncomeLvl] = "IncomeUpgradeLevel",
        [btn3Name] = "threeButtonUpgradeName",
        [btn3NewLvl] = "threeButtonUpgradeNewLevel",
        [profitBoost] = "totalProfitBoost",
        [tunCount] = "tuningUpgradeCount",
        [tunId] = "tuningUpgradeId",
        [sessCount] = "sessionCountKey",
        [sessPlayt] = "sessionPlaytime",
        [totalPlayt] = "totalPlaytime",
        [gamePlace] = "gamePlace",
        [appVersion] = "currentVersionNumber",
        [abGroupName] = "abGroupName",
        [adName] = "adName",
        [adPlace] = "adPlace",
        [sessRwCount] = "sessionRewardedCount",
        [totalRwCount] = "totalRewardedCount",
        [tutorialId] = "tutorialId",
        [tutorialName] = "tutorialName",
        [tutorialStatus] = "tutorialStatus",
    };

    /// <summary>
    /// Static fields are set in the order in which they are written. This one must stay above
    /// Levels and Events, which spread it: below them it would still be null, and the class would
    /// fail to load.
    /// </summary>
    static readonly AnalyticParameterTypeEnum[] Always = [carId, mountainId, money, gold, sessPlayt, totalPlayt];
    /// <summary>
    /// Nine parameters, the six above and three levels, so milesComp and distReached carry ten
    /// each.
    /// </summary>
    static readonly AnalyticParameterTypeEnum[] Levels = [.. Always, btn3StamLvl, btn3PowerLvl, btn3IncomeLvl];

    /// <summary>
    /// The group event carries its name alone; the others start from Always or Levels. The order
    /// inside a row is the order in which the container gets the parameters.
    /// </summary>
    static readonly Dictionary<Event, AnalyticParameterTypeEnum[]> Events = new()
    {
        [Event.sessStart] = [.. Always, sessCount, appVersion],
        [Event.abGroup] = [abGroupName],
        [Event.button3Upg] = [.. Always, btn3Name, btn3NewLvl, profitBoost],
        [Event.tuningUpg] = [.. Always, tunId, tunCount],
        [Event.milesComp] = [.. Levels, milesId],
        [Event.distReached] = [.. Levels, distance],
        [Event.carUnl] = [.. Always, carCount, garageId],
        [Event.mountainUnl] = [.. Always, mountainCount],
        [Event.rwAdShown] = [.. Always, adName],
        [Event.rwAdStart] = [.. Always, adName, gamePlace],
        [Event.rwAdComp] = [.. Always, adName, adPlace, sessRwCount, totalRwCount],
        [Event.tutorialComp] = [.. Always, tutorialId, tutorialName, tutorialStatus],
    };

    /// <summary>
    /// Looks up all the names at once, so the registry has to be filled before the call. The lambda
    /// states its return type to make the dictionary's values the interface, whatever type the
    /// registry returns.
    /// </summary>
    public static AnalyticContainer Create(ParameterRegistry parameters) =>
        new(Events, Sources.ToDictionary(source => source.Key, IStringConvertible (source) => parameters[source.Value]));
}
