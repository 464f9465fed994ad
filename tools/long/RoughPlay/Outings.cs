namespace Hairpin.RoughPlay;

/// <summary>Visits to the features. Each may end anywhere on its way, and leave open what it has opened.</summary>
static class Outings
{
    /// <summary>What a way taps, in its order, as far as it can be reached.</summary>
    static readonly IReadOnlyDictionary<string, string[]> Ways = new Dictionary<string, string[]>
    {
        ["cards"] = ["CardUpgradeScreen", "GotIt", "OpenCards", "HurryCard", "ClaimCards", "OverallIncome", "LevelUpCard", "CloseGoldPopup", "Close", "Back"],
        ["shift pay"] = ["QuestTab", "BuyShift", "BuyShift", "UpgradeTab"],
        ["the driver"] = ["Driver/Title", "ThatsMe", "ShoesTab", "Item", "Wear", "GlovesTab", "Item", "Wear", "Back"],
        ["training"] = ["Driver/Title", "ThatsMe", "Training", "Train", "Train", "LeaveTraining", "Back"],
        ["the garage"] = ["GarageTab", "Style", "Rim", "Decal", "Cars", "Previous", "Next", "DriveOff"],
        ["the shop"] = ["Shop", "DriverChestRare", "Claim", "UpgradeCurrency", "Buy", "RareItem", "Buy", "Back"],
        ["a chest"] = ["Pile", "Open", "Claim", "Collect"],
        ["a race"] = ["Race", "RaceAnyway"],
        ["the seven days"] = ["SevenDays", "Pin", "Claim", "Back"],
        ["a co-pilot"] = ["CoPilot", "Look", "Invite", "Close"],
        ["an event"] = ["Challenge", "Milestone", "BlackMarket", "Claim", "Close"],
        ["a quest"] = ["Quest"],
        ["somebody beside the road"] = ["Caller", "Watch"],
        ["double pay"] = ["ClaimX2"],
        ["Tokyo"] = ["TokyoStreets", "DriveWeekend", "Power", "UpgradeTab", "Home"],
        ["America"] = ["AmericanCountryside", "DriveWeekend", "Power", "UpgradeTab", "Home"],
    };

    /// <summary>A mishap for each way.</summary>
    public static IEnumerable<(string Name, Func<bool> Happen)> All(Sitting sitting, Random dice) =>
        Ways.Select(way => ($"off to {way.Key}", (Func<bool>)(() => Go(sitting, way.Value, dice))));

    static bool Go(Sitting sitting, string[] way, Random dice)
    {
        if (!sitting.TryTap(way[0])) return false;
        foreach (var button in way.Skip(1).Take(dice.Next(way.Length)))
        {
            sitting.Game.Run(dice.NextDouble() * 2);
            sitting.TryTap(button);
        }
        return true;
    }
}
