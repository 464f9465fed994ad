using System.Reflection;
using System.Text.RegularExpressions;

namespace Hairpin.Play.Tests;

/// <summary>Whoever raises a signal of the hub wants somebody to hear it, and whoever hears one waits for it to come.</summary>
public sealed class HubTests
{
    /// <summary>They announce what nobody waits for today.</summary>
    static readonly string[] HeardByNobody =
    [
        // The start, modes and scenes.
        "AppPauseStateChanged", "CleanupBuilders", "NewLevelStarted", "OnMainGameCameraSet", "RegisterBuilderManager", "ResetGame", "RestartGame",
        "ResumeGame", "UnloadSceneCompleted", "UnlockAllCars", "WeekendEconomySlotCommitted",

        // The car and the drive.
        "CarControllerSpeedUpdate", "FreshBuildForF1", "ProgressTelemetryUpdate", "RaceCountdownComplete", "TuningsLoaded",

        // The garage and the order map.
        "BeforeGarageOpened", "OnOrderMapClosed", "OnWelcomeScreenClaimed", "OnWelcomeScreenOpened", "RestartIdleWithSameCar",

        // Offers, cards and what flies to a counter.
        "BlockWrenchCurrencyDisplay", "CardUpgradeStatsPanelRequested", "CurrencyFlyCompleted", "OfflineEarningRewardClaimed",
        "OnInvestorScreenClosed", "OnInvestorScreenOpened", "OnMountainEventOffered", "TimerProductPurchased",

        // Quests, lessons and clicks.
        "DataLoaded", "GiveQuestGroupReward", "QuestGroupCompleted", "TutorialScreenClosed",

        // The driver and his co-pilots.
        "CoPilotOnCooldownEnded", "OnCoPilotInventoryOpened", "OnStaticAttributeStarted",
    ];

    /// <summary>They are ready for requests and reports that nobody makes today.</summary>
    static readonly string[] RaisedByNobody =
    [
        "ChangeQuestTrackerState", "DisableF1Car", "DisplayMoneyRacePoints", "EnableF1Car", "FetchAndBuildFromArcade", "GetCurrentGroupCarID",
        "MoneyRaceHighscoreBeaten", "NewCarSelectedID", "OnArcadeCustomizationPanelClosed",
        "OnPlayerUpgradedWithType", "OnUpgradeQuestCompleted", "PreviousCarDestroying", "QuestPanelActivityChanged", "RemoveRaceEventCurrency",
        "ShowChestOffer",
    ];

    /// <summary>Both ends are still to come.</summary>
    static readonly string[] Waiting =
    [
        "CanUnlockCurrentCar", "ChangeCarToUnlock", "GetSteeringWheelTarget", "OnCardUnlocked", "OnCardUpgraded", "OnVaultTypeUpgraded",
        "OnVaultUnlocked", "OpenChestPreOpenPanel", "RespawnCar", "RivalRaceCompleted", "StartCar", "ToggleEnergySystemTestArea",
    ];

    static IEnumerable<string> CodeIn(string folder) =>
        Directory.EnumerateFiles(Path.Combine(ContentFiles.Folder, "..", folder), "*.cs", SearchOption.AllDirectories);

    [Fact]
    public void A_signal_that_is_raised_is_heard_and_one_that_is_heard_is_raised()
    {
        var signals = (
            from type in typeof(EventManager).Assembly.GetTypes()
            where type.Name.EndsWith("EventManager") && type is { IsAbstract: true, IsSealed: true }
            from field in type.GetFields(BindingFlags.Public | BindingFlags.Static)
            where field.FieldType.IsSubclassOf(typeof(Delegate))
            select field.Name).ToHashSet();
        HashSet<string> heard = [], raised = [];
        foreach (var file in ((string[])["src", "tools"]).SelectMany(CodeIn))
        {
            var code = Regex.Replace(File.ReadAllText(file), @"//.*|\[ThreadStatic.*;", "");
            foreach (Match use in Regex.Matches(code, @"(?<wire>ref\s+(?:\w+\.)*)?\b(?<name>[A-Z]\w+)(?<wire>\s*\+=)?"))
            {
                var name = use.Groups["name"].Value;
                if (signals.Contains(name)) (use.Groups["wire"].Success ? heard : raised).Add(name);
            }
        }

        Assert.Equal(HeardByNobody.Order(), raised.Except(heard).Order());
        Assert.Equal(RaisedByNobody.Order(), heard.Except(raised).Order());
        Assert.Equal(Waiting.Order(), signals.Except(raised).Except(heard).Order());
    }
}
