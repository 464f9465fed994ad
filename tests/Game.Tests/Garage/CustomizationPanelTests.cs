/*
 * Checks what the customisation catalogue offers each car and how the panel shows, locks and
 * applies those items. Tests run in a fresh GameHost, put a car on show with ShowCar, buy tuning
 * steps, fill the panel through the Panel helper and tap its cards with OnButtonClick. The outcome
 * is read from the cards themselves and from the car's Look and Parts. Where persistence matters,
 * Kill gives a second host, and ShowCar there rebuilds the car from what was saved.
 */
using static Hairpin.Game.CustomizationType;

namespace Hairpin.Game.Tests;

public class CustomizationPanelTests
{
    [Fact]
    public void Every_car_can_win_parts_and_paints_of_all_tiers_for_tabs_that_its_tuning_opens()
    {
        using var game = GameHost.Bare();
        foreach (var level in game.Get<ILevelDatabaseProvider>().GetMainFunnelLevelDataList())
        {
            var catalogue = game.Modifications.GetSelectedCarCustomization(level.CarType)!;
            var steps = game.Modifications.GetSelectedCarTuningItems(level).TuningItemList;
            // Works in both directions: every other step must open a tab and not be a single
            // modification, while rust must break at least one of those two conditions.
            Assert.All(steps, step => Assert.Equal(step.Type != BodyRust, step is { UnlockTab: true, SingleModify: false }));
            // Enum.GetValues sorts by value, so the range drops the lowest member and keeps the
            // tiers above it.
            foreach (var tier in Enum.GetValues<CustomizationTierType>()[1..])
            {
                var slots = catalogue.GetAvailableCustomizationTypes(tier, level.CarVariantType);
                Assert.True(slots.Contains(BodyPaint) && slots.Count > 1, $"{level.CarName}, {tier}: {string.Join(" ", slots)}");
            }
        }
    }

    [Fact]
    public void Whatever_can_be_chosen_has_a_picture_of_its_own()
    {
        using var game = GameHost.Bare();
        var items = game.Get<CarCustomizationHolderSO>().Cars.Values
            .SelectMany(car => car.GetAllCustomizationTypes().SelectMany(car.GetCustomizationItemsByType)).Where(item => !item.IsNothing);

        Assert.All(items, item => Assert.True(item.Icon is Picture { Exists: true }, $"{item}"));
    }

    [Fact]
    public void A_won_item_is_marked_until_it_is_tapped_worn_at_once_and_still_there_after_a_restart()
    {
        using var game = GameHost.Bare();
        var car = game.ShowCar(2);
        game.Buy(game.Step(CustomizationType.Decal));
        game.Run(3);
        var state = car.Loader.CustomizationController.State!;
        // The state is changed directly, as a win would change it, and saved before the panel is
        // filled, because the panel has to find galaxy both owned and marked as new.
        state.UnlockItem(car.Item(CustomizationType.Decal, "galaxy"));
        state.SetNotification(car.Item(CustomizationType.Decal, "galaxy"), true);
        state.Save();
        var applied = 0;
        EventManager.CustomizationAppliedQuest += _ => applied++;
        var panel = Panel(game, CustomizationType.Decal);
        var cards = panel.GetAllInChildren<CustomizationItemButton>();

        // What the car owns comes first, then the rest by tier.
        Assert.Equal(["none", "number", "stripes", "galaxy", "chequer", "flames"], cards.Take(6).Select(card => card.Item.Key));
        Assert.Equal(["galaxy"], cards.Where(card => card.Card.New.Active).Select(card => card.Item.Key));
        Card("galaxy").OnButtonClick();
        // Taken between the two taps: this is the look with galaxy on, which the restart must
        // bring back.
        var look = car.Look;
        Assert.False(Card("galaxy").Card.New.Active);
        Assert.Equal(["galaxy"], cards.Where(card => card.Card.State == ControlState.Selected).Select(card => card.Item.Key));
        Assert.Equal(1, applied);
        // Tartan changes what the car shows without raising CustomizationAppliedQuest, so the
        // count stays at 1 and the saved look is still the one with galaxy.
        Card("tartan").OnButtonClick();
        Assert.NotEqual(look, car.Look);
        Assert.Equal(1, applied);

        game.Frame();
        using var next = game.Kill();
        var again = next.ShowCar(2);
        Assert.Equal(look, again.Look);
        Assert.False(again.Loader.CustomizationController.State!.NotificationEnabled(again.Item(CustomizationType.Decal, "galaxy")));

        CustomizationItemButton Card(string key) => cards.Single(card => card.Item.Key == key);
    }

    [Fact]
    public void A_tab_says_which_step_opens_it_and_fills_when_that_is_bought()
    {
        using var game = GameHost.Bare();
        game.ShowCar(2);
        var panel = Panel(game, Spoiler);
        Assert.Empty(panel.GetAllInChildren<CustomizationItemButton>());
        Assert.Contains("SPOILER", panel.LockedLabel.Value);

        game.Buy(game.Step(Spoiler));
        // The test fills the same panel again by itself, so it does not show that a purchase alone
        // refreshes an open panel.
        panel.FillContent(Spoiler, game.Step(Spoiler));

        Assert.NotEmpty(panel.GetAllInChildren<CustomizationItemButton>());
        Assert.False(panel.LockedLabel.SceneObject.Active);
    }

    [Fact]
    public void With_all_parts_lent_even_rust_can_be_put_on_and_none_of_it_is_kept()
    {
        using var game = GameHost.Bare();
        var car = game.ShowCar(2);
        game.Buy(game.Step(BodyRust));
        game.Run(3);
        var look = car.Look;
        // Set before the panel is filled, since the cards are collected straight after filling.
        // The look above was taken earlier and holds only what was really bought.
        game.Get<CarModificationSettingsSO>().testCustomization = true;
        var cards = Panel(game, BodyRust).GetAllInChildren<CustomizationItemButton>();
        // Only the last word of the level label is compared, so a label that ends in "2" gives
        // "clean 2" whatever words precede it.
        Assert.Equal(["rusty 1", "clean 2"], cards.Select(card => $"{card.Item.Key} {card.Card.Level.Value.Split(' ')[^1]}"));

        Panel(game, Spoiler).GetAllInChildren<CustomizationItemButton>().Single(card => card.Item.Key == "rockets").OnButtonClick();
        Assert.Contains("spoiler:rockets", car.Parts);
        // Changing the panel normally takes off what is merely tried on. While everything is lent
        // the part stays, and only the restart below drops it.
        EventManager.OnPanelChanged!(PanelType.Upgrade);
        Assert.Contains("spoiler:rockets", car.Parts);

        game.Frame();
        using var next = game.Kill();
        Assert.Equal(look, next.ShowCar(2).Look);
    }

    /// <summary>
    /// Puts a new panel on screen and runs one frame before filling it. The step comes from the
    /// current level, so call ShowCar first to decide whose steps are read. Earlier panels stay in
    /// the scene.
    /// </summary>
    static CustomizationPanelItemContent Panel(GameHost game, CustomizationType tab)
    {
        var panel = CustomizationPanelItemContent.Template(new(0, 0, 1000, 1400));
        Scene.Persistent.Add(Kit.Layer("Panel", 0, panel));
        game.Frame();
        panel.FillContent(tab, game.Step(tab));
        return panel;
    }
}
