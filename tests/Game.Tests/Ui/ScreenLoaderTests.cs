/*
 * Sends open and hide requests through EventManager and compares the screens that are active in
 * the scene with those that should be. The host is bound to a small Table in place of the game's
 * screen data, with one template per row that builds an empty UIScreen. Shown reads the result
 * back as sorted names, so the order of the search does not matter.
 */
using static Hairpin.Game.ScreenType;

namespace Hairpin.Game.Tests;

public sealed class ScreenLoaderTests : IDisposable
{
    static readonly Dictionary<ScreenType, ScreenSettings> Table = new()
    {
        [Idle] = new("Idle"),
        [Shop] = new("Shop"),
        [ScreenType.Garage] = new("Broken"),
        [Settings] = new("Settings", IsPopup: true),
        [Connection] = new("Connection", IsPopup: true),
        [ScreenType.CarSwitchPopup] = new("CarSwitchPopup", IsPopup: true, OverridePopups: true),
    };

    readonly GameHost _game = GameHost.Bare(rebind: container =>
    {
        container.BindAll(new ScreenDataSO(Table));
        // The exception sits inside the factory, so "Broken" has a template like the others and
        // fails when it is built.
        container.Bind(new Assets(Table.Values.Select(row => ObjectReference.Template(ProjectBuilder.UiAssets, row.Key,
            () => row.Key == "Broken" ? throw new InvalidOperationException() : new SceneObject(row.Key).With(new UIScreen())))));
    });

    static IEnumerable<string> Shown => Scene.FindAll<UIScreen>().Select(screen => screen.Name).Order();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Two_hundred_random_requests_leave_exactly_the_expected_screens()
    {
        List<ScreenType> expected = [];
        for (var i = 0; i < 200; i++)
        {
            var type = new[] { Idle, Shop, Settings, Connection }.GetRandom();
            var closes = Table[type].IsPopup && Chance.Value < 0.4f;
            (closes ? EventManager.HidePopupScreen : EventManager.ChangeScreen)!(type);
            _game.Frame();

            // A main screen clears the whole list, a popup just its own entry before it goes back
            // on top. Idle, Settings, Connection, Settings gives Idle, Connection, Settings;
            // hiding Settings then makes Connection the recent popup.
            expected.RemoveAll(other => other == type || !Table[type].IsPopup);
            if (!closes) expected.Add(type);
            Assert.Equal(expected.Select(each => each.ToString()).Order(), Shown);
            Assert.Equal(expected.FindLast(each => Table[each].IsPopup), EventManager.RecentPopupScreen);
            Assert.Equal(expected.FindLast(each => !Table[each].IsPopup), EventManager.RecentMainScreen);
        }
        // One object per requested type remains after 200 requests, so closed screens are kept
        // inactive and used again.
        Assert.Equal(4, Scene.FindAll<UIScreen>(includeInactive: true).Count);
    }

    /// <summary>
    /// Garage has a row but its template throws, while DungeonMenu has no row in Table.
    /// </summary>
    [Theory, InlineData(ScreenType.Garage), InlineData(DungeonMenu)]
    public void A_screen_that_cannot_be_built_leaves_the_old_one(ScreenType missing)
    {
        EventManager.ChangeScreen!(Idle);

        EventManager.ChangeScreen(missing);

        Assert.Equal(["Idle"], Shown);
        Assert.Equal(Idle, EventManager.RecentMainScreen);
        Assert.Single(_game.Log.Errors);
    }

    [Fact]
    public void Nothing_opens_over_a_reward_that_waits_to_be_claimed()
    {
        // CarSwitchPopup replaces Settings, and the Shop and Settings requests after it are
        // dropped. The later request for Idle, the main screen beneath it, is what closes it.
        foreach (var type in new[] { Idle, Settings, ScreenType.CarSwitchPopup, Shop, Settings }) EventManager.ChangeScreen!(type);
        Assert.Equal(["CarSwitchPopup", "Idle"], Shown);

        EventManager.ChangeScreen!(Idle);
        Assert.Equal(["Idle"], Shown);
    }
}
