using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The buttons of the drive, and what road quests do to them.</summary>
static class ToggleStage
{
    [Stage("DriveToggles")]
    static async Task Toggles(Stage stage)
    {
        var quests = new Quests();
        Container.Current.Bind<IRoadQuestTradeoffs>(quests);
        UiStages.ShowDriving(stage);
        Lessons.CompleteAll();
        var on = Tick(Box.Fill.Spot(1, 0, 50, 50).Move(-12, 10));
        var button = RailButton(Docks.Tool(2).Move(0, -144), "steering", "Auto").Named("AutoBot");
        button.SceneObject.Holding(on).With(new AutoBotStateController { AutoBotButton = button, ActiveState = on.SceneObject });
        stage.Show(Layer("AutoBot", Sorting.Hud, button));
        await stage.Step("as always", 1.5);

        quests.ActiveTradeoff = new() { tradeoffType = RoadQuestTradeoffType.FourWheel, tradeoffAmount = 0.15 };
        button.Clicked?.Invoke();
        await stage.Step("a cargo that makes four-wheel drive dearer", 1.5);
        stage.Set("IsReverse", true);
        quests.ActiveTradeoff = new() { tradeoffType = RoadQuestTradeoffType.Reverse };
        await stage.Step("a cargo that can't go backwards", 1.5);
        stage.Check(!Container.Current.Resolve<GenericParameter<bool>>("IsReverse").Value, "the car goes forward again");
    }

    sealed class Quests : IRoadQuestTradeoffs
    {
        public RoadQuestDataB? ActiveTradeoff { get; set; }
    }
}
