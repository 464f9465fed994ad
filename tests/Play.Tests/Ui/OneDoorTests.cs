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
}
