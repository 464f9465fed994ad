using System.Text.RegularExpressions;
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>How the driving screen's places are filled.</summary>
static class HudStages
{
    /// <summary>All that can stand there at once, over the drive of somebody who has come far.</summary>
    [Stage("HudEverything")]
    static async Task Everything(Stage stage)
    {
        await stage.StartGame(level: 21);
        Scene.Find<IdleSessionPopupOrchestrator>()!.IsEnabled = false;
        EventManager.AddSoftCurrency!(4.2e13);
        EventManager.AddHardCurrency!(1280);
        EventManager.AddUpgradeCurrency!(86);
        foreach (var chest in (RewardType[])[RewardType.ChestEpic, RewardType.DriverChestRare])
            RewardFactory.Grant(chest, 2);
        InventoryEventManager.InviteCoPilot!(InventoryEventManager.GetCoPilots!()[0].ID);
        CargoStages.PutOnRoof(stage, RoadQuestType.Logs, RoadQuestTradeoffType.Income);
        EventManager.ShowRewardedOffer!(OfferRewardedType.PerformanceBoost);
        await stage.Step("everything at once", 3);
        await stage.ReadInEveryLanguage();
    }

    /// <summary>The advice that stands over the road, one after another.</summary>
    [Stage("RoadWords")]
    static async Task RoadWords(Stage stage)
    {
        UiStages.ShowDriving(stage);
        await stage.Step("the road", 1);
        foreach (var words in Scene.FindAll<CallingWords>())
        {
            words.IsEnabled = false;
            if (words is LostChallengeWords lost) lost.Words.SetTerm("HillComplete/ChallengesLost", 12);
            if (words is LastRaceWords race) race.Words.SetTerm("Race/StaysHere", 2);
            words.Group.Alpha = 1;
            await stage.Step(words.Name, 0.5);
            await stage.ReadInEveryLanguage(0.1);
            if (words is WallWords wall)
            {
                wall.Words.Term = "Upgrades/TooSteepPart";
                await stage.ReadInEveryLanguage(0.1);
            }
            words.Group.Alpha = 0;
        }
    }

    /// <summary>Every dock with its name.</summary>
    [Stage("HudDocks")]
    static Task AllDocks(Stage stage)
    {
        var docks = new Docks(dock => dock == Dock.Panel ? [] : [Sign(dock)]);
        var foot = FootBar(Docks.FootBar, FootTab(Docks.Tab(0), "up2", ""), FootTab(Docks.Tab(1), "tuning", ""), docks.Foot());
        var screen = Layer("Docks", Sorting.Hud, MenuBackground(Theme.PopupBlue), AcrossTop(docks.Upper()), AcrossBottom(docks.Lower(), foot));
        stage.Show(screen.With(new UIScreen()));
        return stage.Look();

        static SceneObject Sign(Dock dock)
        {
            var name = Regex.Replace($"{dock}", "(?<=[a-z])(?=[A-Z])", " ");
            return Shape(Box.Fill, new Plate(16, Theme.Own.Face, 4), Paragraph(Box.Fill.Inset(6), name, Theme.Tag.Sized(28)))
                .SceneObject.With(new LayoutElement { Flexible = 1 });
        }
    }
}
