/*
 * Buys tuning steps and follows them from the payment through the camera's flight to the changed
 * car. A test makes its own host, and those that need a car on screen call ShowCar, which selects
 * the level and returns the visual whose Look is compared before and after. While a step is being
 * applied, EventManager.ApplyingTuning is true and a close-up camera is current; afterwards the
 * main camera must return. Tests that change a saved variant, or that quit in the middle, go on in
 * the new host that Restart or Kill returns.
 */
using static Hairpin.Game.CustomizationType;

namespace Hairpin.Game.Tests;

public class TuningTests
{
    /// <summary>
    /// The cases follow the number of cars on the road, so a car added there is tested without a
    /// change here.
    /// </summary>
    public static TheoryData<int> Levels => [.. Enumerable.Range(1, LevelDatabaseSO.CarsOnTheRoad)];

    [Theory]
    [MemberData(nameof(Levels))]
    public void Every_step_appears_in_its_own_close_up_and_all_of_them_add_up_to_the_sheets_stats(int levelID)
    {
        using var game = GameHost.Bare();
        var car = game.ShowCar(levelID);
        var (shop, stats) = (game.Get<TuningShop>(), game.Get<ILevelSettingsProvider>());
        // Read before the first purchase, because the sums at the end are added to these starting
        // values.
        var (stamina, power, income) = (stats.GetFinalStamina(), stats.GetFinalPower(), stats.GetFinalIncome());
        var rows = game.Get<CrestwayData>().TuningCostData.Where(row => row.LevelID == levelID).ToList();

        while (shop.NextStep is { } step)
        {
            var before = car.Look;
            game.Buy(step);
            // Buying alone must not alter the car; the new look comes during the flight that is
            // awaited next.
            Assert.Equal(before, car.Look);

            Assert.True(game.RunUntil(() => !EventManager.ApplyingTuning, 2.5));
            // The view is measured after the step has been applied and another 1.5 s have passed,
            // while Camera.Current is still the close-up.
            game.Run(1.5);
            Assert.NotEqual(before, car.Look);
            AssertInView(car, step.Type);
            var level = car.Loader.LevelData!;
            var item = car.Loader.CustomizationController.Handlers[step.Type].Item!;
            var picture = level.PictureOf(item);
            // A step may be drawn in two ways: as a part with an existing picture of its own,
            // named after type and key, or as a word in the look of a picture of the whole car.
            Assert.True(
                picture is Picture { Exists: true } part && part.Name.EndsWith($"{item.CustomizationType}_{item.Key}")
                || picture is CarPicture { Neglect: 0 } whole && whole.Look.Split(' ').Contains($"{item}"),
                $"{item} is shown by {picture}");
        }

        // The return is awaited after the last step, since each purchase in the loop sends the
        // camera to another close-up.
        Assert.True(game.RunUntil(() => Camera.Current == EventManager.MainGameCamera, 5));
        Assert.Equal(rows.Count, game.Modifications.CompletedTuningsCount());
        var sheet = stats.LevelSettings!;
        Assert.Equal(stamina + sheet.StaminaIncreaseRate * Sum(CarUpgradeCondition_A.STAMINA), stats.GetFinalStamina(), 0.001);
        Assert.Equal(power + sheet.TopSpeedIncreaseRate * Sum(CarUpgradeCondition_A.POWER), stats.GetFinalPower(), 0.001);
        // Income is compared as a ratio, so the tolerance is relative and holds for large and
        // small incomes alike.
        Assert.Equal(1, (income + sheet.IncomeIncreaseRate * Sum(CarUpgradeCondition_A.INCOME)) / stats.GetFinalIncome(), 1e-6);
        Assert.Empty(game.Log.Errors);

        int Sum(CarUpgradeCondition_A stat) => rows.Where(row => row.StatType == stat).Sum(row => row.StatAmount);
    }

    [Fact]
    public void Quitting_in_mid_flight_loses_neither_the_step_nor_its_part()
    {
        using var game = GameHost.Bare();
        game.ShowCar(1);
        game.Buy(game.Step(Spoiler));
        // A single frame starts the flight without finishing it, so the kill falls between the
        // payment and the fitting of the part.
        game.Frame();
        Assert.True(EventManager.ApplyingTuning);

        using var next = game.Kill();

        Assert.Contains("spoiler:big_wing", next.ShowCar(1).Parts);
        Assert.True(next.Modifications.IsTuningCompleted(Spoiler));
        // The money stays spent: the step is kept, not refunded.
        Assert.Equal(0, EventManager.GetSoftCurrency());
    }

    [Fact]
    public void A_step_is_sold_once_for_its_full_price_and_only_to_its_own_car()
    {
        using var game = GameHost.Bare();
        var shop = game.Get<TuningShop>();
        game.GoToLevel(2);
        // NextStep belongs to the current level, so the other car's step has to be fetched before
        // going back to level 1.
        var foreign = shop.NextStep!;
        game.GoToLevel(1);
        var step = shop.NextStep!;
        EventManager.AddSoftCurrency!(shop.PriceOf(step) - 1);
        Assert.False(game.Modifications.IsAnyTuningAvailable());
        Assert.False(shop.TryBuy(step));

        // The balance was one short of the price, so 1001 more makes it the price plus 1000. The
        // 1000 left at the end shows that the two refused purchases cost nothing.
        EventManager.AddSoftCurrency(1001);
        Assert.True(game.Modifications.IsFirstTuningAvailable());
        Assert.False(shop.TryBuy(foreign));
        Assert.True(shop.TryBuy(step));
        Assert.False(shop.TryBuy(step));

        Assert.Equal(1000, EventManager.GetSoftCurrency());
        Assert.True(EventManager.IsTutorialCompleted(TutorialType.TabDependentTuning));
        Assert.Single(game.Get<ServiceJournal>().Calls, call => call.What == "a review was asked for");
        Assert.False(game.Modifications.IsFirstTuningAvailable());
        Assert.True(game.Modifications.IsAnyTuningAvailable());
    }

    /// <summary>
    /// Of 5 keys, A charges 2 and leaves 3, B charges 4 and leaves 1. A raises the car's stats,
    /// while B leaves them and adds its 0.5 to the multiplier, 1 + 0.5 = 1.5.
    /// </summary>
    [Theory]
    [InlineData(KeyTuningVariant.A, 3, true, 1.0)]
    [InlineData(KeyTuningVariant.B, 1, false, 1.5)]
    public void Key_variants_charge_keys_and_do_not_give_away_a_step_without_a_price(
        KeyTuningVariant variant, double keysLeft, bool raisesStats, double multiplier)
    {
        using var game = GameHost.Bare();
        // The variant is saved first and takes effect in the restarted game.
        Preferences.SetInt("KeyTuningActiveHillVariant", (int)variant);
        using var next = game.Restart();
        next.Get<TuningCostHolderSO>().LoadFromRawData(next.Get<CrestwayData>() with
        {
            TuningKeyCostData_A = [new() { LevelID = 1, TuningID = 1, Cost = 2 }],
            TuningKeyCostData_B = [new() { LevelID = 1, TuningID = 1, Cost = 4, MultiplierAmount = 0.5 }],
        });
        next.ShowCar(1);
        var shop = next.Get<TuningShop>();
        EventManager.AddKeyCurrency!(5);

        Assert.True(shop.TryBuy(shop.NextStep!));
        Assert.False(shop.TryBuy(shop.NextStep!));
        next.Run(3);

        Assert.Equal(keysLeft, EventManager.GetKeyCurrency());
        Assert.Equal(raisesStats, Enum.GetValues<CarUpgradeCondition_A>().Sum(next.Modifications.GetTuningStatUpgradeLevel) > 0);
        Assert.Equal(multiplier, BoostManager.TotalMultiplier);
    }

    [Theory]
    [InlineData(KeyTuningVariant.A)]
    [InlineData(KeyTuningVariant.B)]
    public void In_a_key_variant_the_keys_that_a_car_earns_pay_for_all_its_steps(KeyTuningVariant variant)
    {
        using var first = GameHost.Bare();
        Preferences.SetInt("KeyTuningActiveHillVariant", (int)variant);
        using var game = first.Restart();
        var settings = game.Get<IGameSettingsProvider>();
        var cycle = new UpgradeCycle(settings.GetCycleMaxLevel(), settings.GetMaxKeysPerButtonB());
        // Three stats run through the same cycle, and each gives a key at the levels that
        // GivesKeyAt names.
        var keysOfCycles = 3 * Enumerable.Range(1, cycle.MaxLevel).Count(cycle.GivesKeyAt);

        for (var id = 1; id <= LevelDatabaseSO.CarsOnTheRoad; id++)
        {
            var steps = game.Modifications.GetSelectedCarTuningItems(game.GoToLevel(id)).TuningItemList;
            // In B the keys are the same for each car; in A they are asked for again after
            // GoToLevel has selected the car.
            var keys = variant == KeyTuningVariant.B
                ? keysOfCycles
                : game.Get<ILevelUpgradeSettingsProvider>().GetRemainingWrenchAmountFromUpgrades();
            // The lower bound, one key per step on average, catches prices that are missing and
            // count as 0.
            Assert.InRange(steps.Sum(game.Get<TuningShop>().PriceOf), steps.Count, keys);
        }
    }

    [Theory]
    [InlineData("the panel closes")]
    [InlineData("a second step is bought")]
    [InlineData("the car goes")]
    [InlineData("the car goes while the camera returns")]
    [InlineData("the next car comes")]
    public void Whatever_happens_in_mid_flight_the_driving_camera_comes_back(string what)
    {
        using var game = GameHost.Bare();
        // Car 2 is shown first so that its look can be recorded and car 1 is the current one when
        // the step is bought.
        var next = game.ShowCar(2);
        var car = game.ShowCar(1);
        var nextLook = next.Look;
        var applied = new List<CustomizationType>();
        EventManager.OnTuningApplied += step => applied.Add(step.Type);
        game.Buy(game.Step(Spoiler));
        // After 0.3 s the flight is under way, and the interruption below hits it before the step
        // is applied.
        game.Run(0.3);

        if (what is "the panel closes" or "the car goes while the camera returns") EventManager.OnPanelChanged!(PanelType.Upgrade);
        // The prefix matches two cases. In the longer one the panel change has just sent the
        // camera back, so the car vanishes during the return.
        if (what.StartsWith("the car goes")) car.Root.Destroy();
        if (what is "a second step is bought") game.Buy(game.Step(Luggage));
        if (what is "the next car comes") game.GoToLevel(2);
        game.Run(8);

        Assert.Same(EventManager.MainGameCamera, Camera.Current);
        Assert.Empty(EventManager.MainGameCamera!.SceneObject.Children);
        Assert.True(EventManager.IsTuningCameraResetted);
        Assert.False(EventManager.ApplyingTuning);
        // The spoiler is reported once even if its car is gone or a second step follows. When the
        // next car comes it is not reported, and that car's look must stay as it was.
        Assert.Equal(what is "the next car comes" ? 0 : 1, applied.Count(type => type == Spoiler));
        Assert.Equal(nextLook, next.Look);
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>What has changed lies between the counters and the panel, and is no speck.</summary>
    static void AssertInView(CarVisual car, CustomizationType type)
    {
        var camera = Camera.Current!;
        // Some types change no part of their own but the look of another one, so the rim or the
        // hood is measured for them.
        var carrier = type switch { WheelPaint or CaliperPaint or TireSponsor or Camber => Rim, HoodPaint => Hood, _ => type };
        var fitted = car.Loader.CustomizationController.Handlers[carrier] as PartCustomizationHandler;
        // If the carrier has no part handler, fitted is null and the switch picks the meshes: the
        // plates, the pennant or windscreen strip, or else the whole body.
        var copies = fitted?.GetInstances().Select(part => part.GetInChildren<MeshRenderer>()!) ?? type switch
        {
            CustomizationType.Plate => car.Root.GetAllInChildren<PlatePoint>().Select(point => point.GetInChildren<MeshRenderer>()!),
            Flag or WindowSponsor => [car.Root.FindDeep(type == Flag ? "flag:pennant" : "windscreen_strip")!.GetInChildren<MeshRenderer>()!],
            _ => [car.Body],
        };
        // A part can be fitted several times, as rims are, and the copy closest to the camera is
        // the one that has to be in view.
        var nearest = copies.MinBy(copy => Vector3.Distance(copy.Bounds.Center, camera.Transform.Position))!;
        // For mirrors, skirts and fenders just the points with X above 0 count, otherwise the box
        // would stretch across both sides of the car.
        var corners = nearest.Mesh!.CopyPositions()
            .Where(point => type is not (Mirror or Skirt or Fender) || point.X > 0)
            .Select(point => new Vector3(camera.WorldToCanvasPoint(nearest.Transform.TransformPoint(point)), 0));
        var seen = Bounds.Around([.. corners]);

        Assert.True(seen.Min is { X: > 0, Y: > 700 } && seen.Max is { X: < 1080, Y: < 1650 }, $"{type} lies in {seen}.");
        // Z is 0 for all corners, so this length is the diagonal on the canvas: 300 by 140 gives
        // about 331 and just passes.
        Assert.True(seen.Size.Length() > 330, $"{type} is only {seen.Size} large.");
    }
}
