/*
 * Clicks through the game's screens with the X server's mouse, and after each click runs the game
 * until the expected screen is open. The steps depend on their order, since each button is looked
 * for on the screen where the step before has ended.
 */
using static Hairpin.Game.EventManager;

namespace Hairpin.Desktop.Tests;

public class TourTests
{
    [WindowFact]
    public void Clicks_lead_through_the_drawn_game_and_back_to_the_road()
    {
        using var screen = new VirtualScreen(new(270, 480));
        using var game = GameHost.Start();
        using var window = new GameWindow(game, screen.Size);
        foreach (var (button, place) in new[]
        {
            ("CardUpgradeScreen", ScreenType.CardUpgradeInfo), ("GotIt", ScreenType.CardUpgradeScreen), ("Back", ScreenType.Idle),
            ("ProgressMap", ScreenType.ProgressMap), ("Back", ScreenType.Idle),
            ("GarageTab", ScreenType.Garage), ("Style", ScreenType.Garage), ("DriveOff", ScreenType.Idle),
        })
        {
            Click(button);
            Assert.True(game.RunUntil(() => IsOpen(place), 10), $"\"{button}\" leads to {RecentMainScreen}, {RecentPopupScreen}.");
        }
        Assert.Empty(game.Log.Errors);

        void Click(string button)
        {
            game.Run(1);
            window.Frame();
            var point = InterfaceProbe.FindButton(button);
            Assert.True(point is not null, $"No \"{button}\" on {RecentMainScreen}, {RecentPopupScreen}.");
            // Four canvas units make a pixel, and Y turns over: (540, 480) is clicked at 135, 360.
            screen.Do($"mousemove {point.Value.X / 4:0} {480 - point.Value.Y / 4:0} click 1");
            // Press and release of one click take a frame each.
            window.Frame();
            window.Frame();
        }

        // An open popup counts before the main screen.
        static bool IsOpen(ScreenType place) => (RecentPopupScreen == ScreenType.None ? RecentMainScreen : RecentPopupScreen) == place;
    }
}
