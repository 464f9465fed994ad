/*
 * Checks how parts and paints get onto a car, how they are tried on, saved and restored, and which
 * items chests may hold. Most tests call ShowCar, act through Buy or the static EventManager
 * delegates, and compare Look, Paint or Parts before and after. Those delegates act on the current
 * level, so the order of ShowCar and GoToLevel calls decides whose car changes. Saved state
 * belongs to a level, not to a body: two copies of one level's car change together, while two
 * levels that share a body stay apart.
 */
using static Hairpin.Game.CustomizationType;

namespace Hairpin.Game.Tests;

public class CustomizationTests
{
    /// <summary>The slots that show from behind and above.</summary>
    static readonly string[] SeenWhileDriving =
        ["spoiler", "roof_rack", "luggage", "pod_light", "rear_bumper", "rim", "fender", "skirt", "flag", "hood"];

    [Fact]
    public void The_second_use_of_a_body_differs_in_paint_and_three_visible_parts_both_new_and_tuned()
    {
        using var game = GameHost.Bare();
        var levels = game.Get<ILevelDatabaseProvider>();
        // Groups level numbers by body and keeps bodies used more than once. Levels 1 and 14 with
        // one body would give the pair (1, 14); a third use in between would not be compared.
        var pairs = Enumerable.Range(1, LevelDatabaseSO.CarsOnTheRoad).GroupBy(id => levels.GetLevelDataByID(id)!.CarType)
            .Where(uses => uses.Count() > 1).Select(uses => (uses.First(), uses.Last()));
        foreach (var (one, other) in pairs)
        {
            var (first, second) = (game.ShowCar(one), game.ShowCar(other));
            AssertUnlike(first, second);

            // The second ShowCar left the other level current, so this call tunes the second car.
            // GoToLevel then makes the first level current, and the next call tunes the first car.
            EventManager.CompleteAllTunings!();
            game.GoToLevel(one);
            EventManager.CompleteAllTunings();
            game.Run(2);
            AssertUnlike(first, second);
        }

        static void AssertUnlike(CarVisual first, CarVisual second)
        {
            // A slot that is empty on both cars compares null with null and counts as equal. A
            // different spoiler, a different rim and a different wrap make 1 + 1 + 1 = 3, which is
            // just enough.
            var differing = SeenWhileDriving.Count(slot => PartIn(first, slot) != PartIn(second, slot)) + (Wrap(first) != Wrap(second) ? 1 : 0);
            Assert.True(differing >= 3, $"The two {first.Root.Name} differ in {differing} parts: {first.Look} / {second.Look}");
            Assert.NotEqual(first.Paint, second.Paint);
        }

        static Texture? Wrap(CarVisual car) => car.Body.OverridesOf("paint").GetTexture(Material.BaseMap);

        // Part names have the form "slot:key". The colon stops a slot from matching a longer slot
        // name that begins the same way; null means that the slot shows nothing.
        static string? PartIn(CarVisual car, string slot) => car.Parts.Find(part => part.StartsWith(slot + ":"));
    }

    /// <summary>Washing also cleans the windows, whose tab some tuning opens later.</summary>
    [Fact]
    public void Behind_the_closed_tabs_of_a_washed_car_waits_nothing_that_no_chest_has_brought()
    {
        using var game = GameHost.Bare();
        for (var id = 1; id <= LevelDatabaseSO.CarsOnTheRoad; id++)
        {
            var level = game.Get<ILevelDatabaseProvider>().GetLevelDataByID(id)!;
            var steps = game.Modifications.GetSelectedCarTuningItems(level).TuningItemList;
            game.Modifications.CompleteTuning(level, steps.Single(step => step.Type == BodyRust));
            // All steps are examined after only the rust step is done, so an item that this step
            // handed to any other tab would be found here.
            Assert.DoesNotContain(steps, step => game.Modifications.GetWaitingItems(level, step.Type).Count > 0);
        }
    }

    [Fact]
    public void Two_levels_with_one_body_keep_their_own_looks_over_a_restart()
    {
        using var game = GameHost.Bare();
        var first = game.ShowCar(1);
        // Must run while level 1 is current. After the next ShowCar it would complete the tunings
        // of level 14 instead.
        EventManager.CompleteAllTunings!();
        var second = game.ShowCar(14);
        game.Buy(game.Step(Hood));
        game.Run(3);
        string[] looks = [first.Look, second.Look];

        using var next = game.Kill();

        Assert.Equal(looks, new[] { next.ShowCar(1).Look, next.ShowCar(14).Look });
        // Each pair reads as steps in all, then steps done: level 1 has completed 6 of 6, and
        // level 14 has only its hood, 1 of 8.
        Assert.Equal((6, 6), next.Modifications.GetTuningCountsWithLevelID(1));
        Assert.Equal((8, 1), next.Modifications.GetTuningCountsWithLevelID(14));
        // The key joins level number, car type and variant, which is what keeps two levels with
        // one body apart.
        Assert.True(Preferences.HasKey("14PS_001_Variant2_CustomizationEquipped"));
    }

    /// <summary>As happens where a remote value asks for another order of the cars.</summary>
    [Fact]
    public void Parts_that_do_not_fit_another_body_wait_for_the_one_that_they_fit()
    {
        using var game = GameHost.Bare();
        var fitting = game.Modifications.GetSelectedCarCustomization(CarType.PS_001)!;
        var other = new CarCustomizationSO(CarType.PS_002, []);
        var spoiler = fitting.GetItemsByType(Spoiler).Last();
        // Every state opened here uses the same variant and the same "car" key, so each one loads
        // what the one before it saved, whichever body it is for.
        CarCustomizationState Open(CarCustomizationSO body)
        {
            CarCustomizationState state = new(body, CarVariantType.Variant1, "car");
            state.Load();
            return state;
        }

        var first = Open(fitting);
        first.UnlockItem(spoiler);
        first.Save();
        // This catalogue is empty and cannot recognise the spoiler. Loading and saving must still
        // carry the unknown entry along, or the fitting body would lose it.
        Open(other).Save();

        // Asks a newly loaded state, so the answer comes from the saved data and not from the
        // memory of the first state.
        Assert.True(Open(fitting).IsUnlocked(spoiler));
    }

    [Fact]
    public void What_is_only_tried_on_goes_when_the_panel_changes_and_is_never_saved()
    {
        using var game = GameHost.Bare();
        var car = game.ShowCar(2);
        var (look, paint) = (car.Look, car.Paint);

        // With false as the second argument the item is put on the car but not kept.
        EventManager.ApplyCustomization!(car.Item(Spoiler, "wing"), false);
        EventManager.ApplyCustomization(car.Item(BodyPaint, "violet"), false);
        Assert.Contains("spoiler:wing", car.Parts);
        Assert.NotEqual(paint, car.Paint);
        // Saves at the worst moment, while the wing and the violet paint are on the car. What is
        // written must still be the look from before them.
        game.Modifications.SaveCustomizationData(car.Loader.LevelData!);
        EventManager.OnPanelChanged!(PanelType.Upgrade);
        game.Frame();

        Assert.Equal(look, car.Look);
        using var next = game.Kill();
        Assert.Equal(look, next.ShowCar(2).Look);
    }

    /// <summary>The step brings a blue besides, for another day.</summary>
    [Fact]
    public void A_paint_job_turns_the_old_paint_into_the_new_one_and_shows_no_third()
    {
        using var game = GameHost.Bare();
        var car = game.ShowCar(2);
        EventManager.SkipTuningAnimation = true;
        // Rust has to go first, because a new paint is not shown on a rusty car. The old colour is
        // therefore read after this step.
        game.Buy(game.Step(BodyRust));
        game.Run(2);
        var old = car.Paint;

        game.Buy(game.Step(BodyPaint));
        // Samples the blue channel in every frame of the change. A blend of two colours never has
        // more blue than the bluer of them, so with 0.3 before and 0.1 after, a frame at 0.5 would
        // betray a third paint.
        List<float> blue = [];
        for (var frame = 0; frame < 90; frame++)
        {
            game.Frame();
            blue.Add(car.Paint.B);
        }
        Assert.Equal(((PaintCustomizationBase)car.Item(BodyPaint, "poppy")).Color, car.Paint);
        Assert.InRange(blue.Max(), 0, MathF.Max(old.B, car.Paint.B));
    }

    [Fact]
    public void New_paint_waits_for_the_rust_to_go_and_then_covers_parts_fitted_later()
    {
        using var game = GameHost.Bare();
        var car = game.ShowCar(1);
        var old = car.Paint;
        EventManager.SkipTuningAnimation = true;

        game.Buy(game.Step(BodyPaint));
        game.Run(2);
        // The paint is already paid for here, yet the car keeps its old colour until the rust step
        // is bought.
        Assert.Equal(old, car.Paint);

        game.Buy(game.Step(BodyRust));
        game.Buy(game.Step(RearBumper));
        game.Run(2);
        var bumper = car.Root.GetAllInChildren<MeshRenderer>().Single(renderer => renderer.Name == "rear_bumper:sport");
        Assert.Equal(((PaintCustomizationBase)car.Item(BodyPaint, "mint")).Color, car.Paint);
        // The bumper was bought after the paint, so it must receive the colour and the absence of
        // rust when it is fitted. The renderer has its own overrides and is checked apart from the
        // body.
        Assert.Equal(car.Paint, bumper.OverridesOf("paint").GetColor(Material.BaseColor));
        Assert.Equal(0, bumper.OverridesOf("paint").GetFloat(Material.Rust));
    }

    [Fact]
    public void Exhausts_and_plates_move_to_a_new_bumper_and_wheels_out_under_wide_fenders()
    {
        using var game = GameHost.Bare();
        var car = game.ShowCar(1);
        // The same transform is measured again at the end, so the fenders have to move this wheel
        // and not put another in its place.
        var tyre = car.Root.FindDeep("tyre_rl")!.Transform;
        // Measured in the car's own space, since ShowCar places the car away from the origin and
        // at a slant.
        var track = car.Root.Transform.InverseTransformPoint(tyre.Position).X;
        Assert.Equal(1, car.Parts.Count(part => part == "exhaust:thin"));

        EventManager.ApplyCustomization!(car.Item(RearBumper, "sport"), false);
        EventManager.ApplyCustomization(car.Item(Fender, "wide"), false);

        Assert.Equal(2, car.Parts.Count(part => part == "exhaust:thin"));
        Assert.Equal(2, car.Parts.Count(part => part == "plate:plate"));
        // The rear left wheel lies on the negative side, so outwards means a smaller X: -0.80
        // would become -0.85.
        Assert.Equal(track - 0.05, car.Root.Transform.InverseTransformPoint(tyre.Position).X, 0.001);
    }

    [Fact]
    public void A_part_fitted_to_a_rusty_car_rusts_like_the_rest_of_it()
    {
        using var game = GameHost.Bare();
        var car = game.ShowCar(1);

        EventManager.ApplyCustomization!(car.Item(Spoiler, "wing"), false);

        var wing = car.Root.GetAllInChildren<MeshRenderer>().Single(renderer => renderer.Name == "spoiler:wing");
        // Checked first because two missing textures would also pass the comparison on the next
        // line.
        Assert.NotNull(wing.Overrides.GetTexture(Material.RustMap));
        Assert.Equal(car.Body.Overrides.GetTexture(Material.RustMap), wing.Overrides.GetTexture(Material.RustMap));
        Assert.Equal(car.Body.OverridesOf("paint").GetFloat(Material.Rust), wing.OverridesOf("paint").GetFloat(Material.Rust));
    }

    [Fact]
    public void A_part_stands_beside_its_place_as_its_item_says_and_a_rim_only_turns()
    {
        using var game = GameHost.Bare();
        var car = game.ShowCar(1);
        var turn = Rotation.Euler(0, 30, 0);

        var wing = Apply(Spoiler, "wing");
        Assert.Equal(wing.Stock + new Vector3(0, 0.1f, 0), wing.Moved.LocalPosition);
        Assert.Equal((turn, new Vector3(2)), (wing.Moved.LocalRotation, wing.Moved.LocalScale));
        var rim = Apply(Rim, "five");
        // The item asks for a shift, a turn and double size, but a rim takes only the turn; its
        // position and scale stay as they were.
        Assert.Equal((rim.Stock, turn, Vector3.One), (rim.Moved.LocalPosition, rim.Moved.LocalRotation, rim.Moved.LocalScale));

        (Vector3 Stock, Transform Moved) Apply(CustomizationType slot, string key)
        {
            var handler = (PartCustomizationHandler)car.Loader.CustomizationController.Handlers[slot];
            var item = (ObjectCustomizationItemBase)car.Item(slot, key);
            // The catalogue's own item goes on first to learn where the part stands before any
            // shift.
            handler.Apply(item);
            var stock = handler.GetInstances()[0].Transform.LocalPosition;
            // A copy with the same ID, key and Build that differs in its placement, so any change
            // comes from Position, Rotation and Scale. The instance is fetched again afterwards to
            // get the one now in place.
            handler.Apply(new ObjectCustomizationItemBase
            {
                ID = item.ID, CustomizationType = slot, Key = key, Build = item.Build, Position = new(0, 0.1f, 0), Rotation = turn, Scale = new(2),
            });
            return (stock, handler.GetInstances()[0].Transform);
        }
    }

    [Fact]
    public void Camber_leans_every_wheel_inwards_however_far_it_has_rolled()
    {
        using var game = GameHost.Bare();
        var car = game.ShowCar(1);
        EventManager.ApplyCustomization!(car.Item(Camber, "stance"), false);

        foreach (var (index, wheel) in car.Wheels.Index())
        {
            // Gives each wheel another roll and steering angle: the first stays at 0 and 0, the
            // third gets 140 and 30 degrees. The lean must not depend on either.
            wheel.Transform.LocalRotation = Rotation.Euler(70 * index, 15 * index, 0);
            game.Frame();

            // The sign of the wheel's X turns its right-hand axis away from the car on both sides,
            // so one expected angle serves all wheels.
            var outwards = wheel.Children[0].Transform.Right * MathF.Sign(wheel.Transform.LocalPosition.X);
            // An upright wheel has its axle at 90 degrees to the car's up direction. When the top
            // leans in by 8, the outer end of the axle rises and the angle shrinks to 82.
            Assert.Equal(90 - 8, Maths.Angle(outwards, car.Root.Transform.Up), 0.01);
        }
    }

    [Fact]
    public void A_chest_holds_only_what_the_car_can_put_on_and_neither_comes_with_nor_earns()
    {
        using var game = GameHost.Bare();
        foreach (var level in game.Get<ILevelDatabaseProvider>().GetMainFunnelLevelDataList())
        {
            var catalogue = game.Modifications.GetSelectedCarCustomization(level.CarType)!;
            var steps = game.Modifications.GetSelectedCarTuningItems(level).TuningItemList;
            foreach (var tier in Enum.GetValues<CustomizationTierType>().Except([CustomizationTierType.None]))
            {
                var slots = catalogue.GetAvailableCustomizationTypes(tier, level.CarVariantType);
                // Assert.Subset takes the allowed set first: every slot that a chest can serve
                // needs a step that opens its tab.
                Assert.Subset(steps.Where(step => step.UnlockTab).Select(step => step.Type).ToHashSet(), slots.ToHashSet());
                var items = slots.SelectMany(slot => catalogue.GetCustomization(slot)!.GetItemsByTier(tier, level.CarVariantType)).ToList();
                Assert.Empty(items.Intersect(catalogue.GetDefaultItems(level)));
                // Only the last reward of each step is kept out of chests; a step's other rewards
                // are not checked.
                Assert.Empty(items.Intersect(steps.Select(step => game.Modifications.GetTuningRewards(level, step)[^1])));
            }
        }
    }

    [Fact]
    public void A_draw_among_locked_items_ends_when_the_car_has_them_all()
    {
        using var game = GameHost.Bare();
        var state = game.ShowCar(1).Loader.CustomizationController.State!;
        List<string> drawn = [];
        // Each drawn item is unlocked before the next draw. Without that the draw would never run
        // out, and the loop ends only when null comes back.
        while (state.GetRandomLockedItemByTier(BodyPaint, CustomizationTierType.Rare) is { } item)
        {
            state.UnlockItem(item);
            drawn.Add(item.Key);
        }
        Assert.NotEmpty(drawn);
        Assert.Distinct(drawn);
        // The drawn items must all be among the unlocked ones, which may also include paints that
        // the car had from the start.
        Assert.Superset(drawn.ToHashSet(), state.GetUnlockedItemsByType(BodyPaint).Select(item => item.Key).ToHashSet());
    }

    [Fact]
    public void What_is_tried_on_leaves_every_copy_of_the_car()
    {
        using var game = GameHost.Bare();
        // Two separate visuals of one level, as when a car is on the road and in the garage at
        // once.
        var (onTheRoad, inTheGarage) = (game.ShowCar(2), game.ShowCar(2));
        var look = onTheRoad.Look;

        EventManager.ApplyCustomization!(onTheRoad.Item(Spoiler, "wing"), false);
        Assert.Equal(inTheGarage.Look, onTheRoad.Look);
        Assert.NotEqual(look, onTheRoad.Look);
        EventManager.OnGarageClosed!();
        game.Frame();

        Assert.Equal((look, look), (onTheRoad.Look, inTheGarage.Look));
    }

    [Fact]
    public void A_rival_is_whole_and_clean_and_leaves_the_players_car_alone()
    {
        using var game = GameHost.Bare();
        var own = game.ShowCar(1);
        var look = own.Look;
        var rival = new CarVisual(CarType.PS_001);
        Scene.Persistent.Add(rival.Root);
        // The rival shares the player's level data but is never initialised as the player's car
        // is. The given items must dress it without touching the state of that level.
        rival.Loader.LevelData = own.Loader.LevelData;

        rival.Loader.ApplyOpponentCustomizations([own.Item(Spoiler, "wing"), own.Item(BodyRust, "rusty"), own.Item(BodyPaint, "violet")]);
        EventManager.StartGame!();

        Assert.False(rival.IsRusty);
        Assert.Contains("spoiler:wing", rival.Parts);
        // The rival has all that the player's car has plus the wing, so parts that were not in the
        // given list are fitted as well.
        Assert.Equal(own.Parts.Count + 1, rival.Parts.Count);
        Assert.Equal(look, own.Look);
    }

    [Theory]
    [InlineData("Unlocked")]
    [InlineData("Equipped")]
    [InlineData("Unlocked", "Equipped")]
    public void Parts_that_were_paid_for_come_back_when_their_lists_are_damaged(params string[] lists)
    {
        using var game = GameHost.Bare();
        var car = game.ShowCar(1);
        EventManager.CompleteAllTunings!();
        game.Run(2);
        var look = car.Look;
        // Overwrites the chosen lists of level 1 with text that is not valid JSON. The record of
        // completed tunings is left alone, so it can still tell which parts were paid for.
        foreach (var list in lists) Preferences.SetString($"1PS_001_Variant1_Customization{list}", "{broken");

        using var next = game.Restart();

        Assert.Equal(look, next.ShowCar(1).Look);
    }

    [Fact]
    public void A_new_mountain_makes_every_car_rusty_again()
    {
        using var game = GameHost.Bare();
        var fresh = game.ShowCar(3).Look;
        EventManager.CompleteAllTunings!();

        game.Modifications.ResetAllCustomizationAndTuningData();

        Assert.Equal(fresh, game.ShowCar(3).Look);
        Assert.Equal(0, game.Modifications.GetTuningStatUpgradeLevel(CarUpgradeCondition_A.POWER));
        // Looks at the stored keys too, since a leftover entry could bring old parts or marks back
        // later without showing in the look now.
        Assert.DoesNotContain(Preferences.Keys, key => key.EndsWith("_Tuning") || key.Contains("_Customization") || key.StartsWith("Notify"));
    }

    [Fact]
    public void A_weekend_that_starts_over_forgets_its_own_progress_and_nothing_else()
    {
        using var game = GameHost.Bare();
        EventManager.LoadParameterAssets!();
        GenericParameter<int> Number(string name) => game.Get<GenericParameter<int>>(name);
        var weekendCar = new LevelData { LevelID = 2, CarType = CarType.PS_014, EventTypes = EventTypes.TokyoStreets };
        // Parameter name, level 2, car type and variant joined together. The level data sets no
        // variant, so its default has to lead to Variant1.
        var weekendKey = "PowerUpgradeLevel2PS_014_Variant1";
        Preferences.SetString(weekendKey, "9");
        (Number("ReachedMaxEventLevelID").Value, Number("PowerUpgradeLevel").Value, Number("MilestoneId").Value) = (3, 7, 5);

        game.Get<ICarModificationProvider>().DeleteWeekendEventLevelDataSave(weekendCar);

        // Only the highest event level falls back, from 3 to 1. The plain PowerUpgradeLevel keeps
        // its 7 although its name begins the weekend car's key.
        Assert.Equal((1, 7, 5), (Number("ReachedMaxEventLevelID").Value, Number("PowerUpgradeLevel").Value, Number("MilestoneId").Value));
        Assert.False(Preferences.HasKey(weekendKey));
    }
}
