using static Hairpin.Game.EventManager;

namespace Hairpin.Play.Tests;

public sealed class OneDoorTests
{
    /// <summary>Whatever comes up while the player watches has had its turn: nothing lies over another thing that he hasn't answered.</summary>
    [Theory, InlineData(ScreenType.Idle), InlineData(ScreenType.DriverScreen), InlineData(ScreenType.CardUpgradeScreen)]
    public void Nothing_opens_by_itself_over_what_has_the_player(ScreenType screen)
    {
        using var game = OnTheRoad.Start(level: 8, () => 6642, learns: true);
        OnALesson.KnowAllBut(TutorialType.InventoryInside);
        InventoryEventManager.AddItem!(ItemType.OutfitTab, OutfitItemType.Outfit1);
        Preferences.SetInt("InventoryOpenedCount", 1);
        ChangeScreen!(screen);
        if (screen == ScreenType.DriverScreen) InventoryEventManager.OpenInventory!();

        for (var frame = 0; frame < 400; frame++)
        {
            game.Frame();
            var popups = InterfaceProbe.Visible<PopupView>().Select(popup => popup.Title.Value).ToList();
            var hands = Scene.FindAll<Canvas>().Count(canvas => canvas.SceneObject.Name == "ItemHighlight");
            Assert.True(popups.Count + hands <= 1, $"At once: {string.Join(", ", popups)}, and {hands} lesson.");
        }
    }

    /// <summary>Each tap must reach the card; what wants to open comes when they end.</summary>
    [Theory, InlineData("turn"), InlineData("turn", 2), InlineData("lesson"), InlineData("cargo"), InlineData("offline")]
    public void What_opens_by_itself_waits_for_a_finger_that_buys(string what, double secondsBetweenTaps = 0.3)
    {
        using var game = OnTheRoad.Start(level: 3, what == "cargo" ? BeforeCargo : () => 40, learns: what == "lesson");
        if (what == "lesson") OnALesson.KnowAllBut(TutorialType.CardUpgradeButton);
        game.Get<SDKConfiguration>().GeneralService = "http://service.invalid";
        AddSoftCurrency!(1e15);
        game.Run(1);
        if (what == "cargo")
        {
            OnTheRoad.ForcePower(40);
            game.Finger.Down();
            Assert.True(game.RunUntil(() => InputBlock.IsHeld, 20));
            game.Finger.Up();
        }
        else if (what == "lesson") TriggerTutorial!(TutorialType.CardUpgradeButton);
        else if (what == "offline") VelloranMono.Instance.IsNetworkAvailable = () => false;
        else
        {
            Scene.Active.Add(new SceneObject("Due").With(new Interruption
            {
                Turn = InterruptionTurn.TimeAway,
                IsDue = () => RecentPopupScreen == ScreenType.None,
                Open = () => ChangeScreen!(ScreenType.Settings),
            }));
        }

        for (var tap = 0; tap < 20; tap++)
        {
            game.Finger.Tap("Power");
            game.Run(secondsBetweenTaps);
            Assert.Equal(ScreenType.None, RecentPopupScreen);
        }
        Assert.True(game.RunUntil(() => RecentPopupScreen != ScreenType.None, 6));

        static float BeforeCargo() => OnTheRoad.Mountain.GetRemainingQuestsOnCurrentHill(
            OnTheRoad.Mountain.GetSegmentCumulativeStart(OnTheRoad.Climbed.HillOf(3)))[0] - 12;
    }
}
