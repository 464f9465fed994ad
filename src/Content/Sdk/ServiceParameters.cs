using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>What analytics tell of the session, the clips and the purchases. A sender fills in the unsaved ones just before its event.</summary>
static class ServiceParameters
{
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() =>
    [
        .. All(0, Saved.Common, "sessionCountKey", "totalInterstitialCount", "totalRewardedCount"),
        .. All(0d, Saved.Common, "cumulativeAdRevenue", "cumulativeIapRevenue"),
        P("totalPlaytime", 0f, Saved.Common),

        P("gamePlace", "idle"), P("adRevenue", 0d),
        .. All(0, Saved.Never, "sessionInterstitialCount", "sessionRewardedCount"),
        .. All(0f, Saved.Never, "iapPrice", "sessionPlaytime", "transactionSpent"),
        .. All("", Saved.Never, "abGroupName", "adName", "adNetwork", "adPlace", "currentVersionNumber", "deviceId", "iapCurrency",
            "iapProductCategory", "iapProductName", "transactionCurrency", "transactionProductName", "transactionScreen"),
    ];
}
