namespace Hairpin.Play.Tests;

public sealed class PerkDriveTests
{
    [Fact]
    public void Grip_tyres_climb_the_wall_that_has_stopped_the_car()
    {
        using var game = OnTheRoad.Start();
        game.Finger.Down();
        var stalledAt = 0f;
        Assert.True(game.RunUntil(() =>
        {
            var before = stalledAt;
            game.Run(5);
            stalledAt = game.Get<IHillDistanceParameters>().Max.Value;
            return stalledAt > 20 && stalledAt - before < 0.5f;
        }, limitSeconds: 300), "a new car meets a wall that it can't climb");

        Fire(StaticAttributeType.InstantGrip);
        game.Run(4);

        Assert.True(OnTheRoad.CarPosition.X > stalledAt + 8, $"It stood at {stalledAt} m, and with grip came to {OnTheRoad.CarPosition.X} m.");
        Assert.Equal(4, Scene.FindAll<MeshRenderer>().Count(shown => shown.SceneObject.Name == "Grip tyre"));
    }

    public static TheoryData<string> Ways => ["race", "garage", "weekend"];

    [Theory, MemberData(nameof(Ways))]
    public void A_perk_that_acts_ends_on_the_way_off_the_road(string way)
    {
        using var game = OnTheRoad.Start(level: 6, date: OnAWeekend.Friday);
        foreach (var perk in (StaticAttributeType[])[StaticAttributeType.FreezeStamina, StaticAttributeType.InstantGrip, StaticAttributeType.TopSpeedBoost])
            Fire(perk);
        Assert.True(game.Parameter<bool>("FreezeStamina").Value);
        List<StaticAttributeType> over = [];
        AttributesTriggerManager.OnAttributeExpired += over.Add;

        if (way == "race") EventManager.BuildRace!();
        else if (way == "weekend") game.Get<WeekendGate>().Enter();
        else EventManager.ChangeSceneAdditive!(SceneType.Garage);
        game.Run(3);

        Assert.Equal(3, over.Count);
        Assert.False(game.Parameter<bool>("FreezeStamina").Value);
        Assert.DoesNotContain(Scene.FindAll<MeshRenderer>(), shown => shown.SceneObject.Name == "Grip tyre");
    }

    [Theory]
    [InlineData(StaticAttributeType.FreezeStamina, CarUpgradeCondition_A.STAMINA)]
    [InlineData(StaticAttributeType.DriveIncome, CarUpgradeCondition_A.INCOME)]
    [InlineData(StaticAttributeType.InstantGrip, CarUpgradeCondition_A.POWER)]
    [InlineData(StaticAttributeType.TopSpeedIncrease, null)]
    public void A_perk_marks_the_upgrade_that_it_helps_and_what_all_clothes_do_marks_none(StaticAttributeType perk, CarUpgradeCondition_A? upgrade)
    {
        using var game = OnTheRoad.Start();
        Fire(perk);
        game.Run(0.2);
        Assert.Equal(upgrade, Scene.FindAll<UpgradeButtonPerkFx>().Find(card => card.Mark.Active)?.Condition);
    }

    [Fact]
    public void With_six_mythic_items_the_car_is_faster_and_stays_on_the_road_and_in_the_picture()
    {
        var plain = Drive(isDressed: false);
        var dressed = Drive(isDressed: true);
        Assert.True(dressed > plain + 10, $"{plain} km/h without, {dressed} km/h with them.");
    }

    /// <summary>Drives a late car for 40 seconds, with all the power there is.</summary>
    static float Drive(bool isDressed)
    {
        using var game = OnTheRoad.Start(level: 20);
        foreach (var tab in isDressed ? Enum.GetValues<ItemType>() : [])
        {
            InventoryEventManager.UnlockTab!(tab);
            var item = InventoryEventManager.GetBaseItems!(tab)!.Values.First(item => item.Tier == ItemTierType.MYTHIC);
            InventoryEventManager.AddItem!(tab, item.SpecificItemType);
            InventoryEventManager.EquipItem!(tab, InventoryEventManager.GetAvailableInstances!(item.SpecificItemType)[0]);
        }
        OnTheRoad.ForcePower(10);
        game.Finger.Down();
        game.Run(3);
        float fastest = 0;
        for (var moment = 0; moment < 80; moment++)
        {
            game.Run(0.5);
            fastest = MathF.Max(fastest, OnTheRoad.Car.speed);
            Assert.InRange(OnTheRoad.LaneOffset, -3.4f, 3.4f);
            var point = Camera.Current!.OnTallPage(OnTheRoad.Car.Transform.Position);
            Assert.InRange(point.X, 0, 1080);
            Assert.InRange(point.Y, 380, 1300);
        }
        return fastest;
    }

    /// <summary>As if he wore something that always does so.</summary>
    static void Fire(StaticAttributeType perk)
    {
        InventoryEventManager.GetPlayerEquipedItemsStaticAttributes = () => [new StaticAttribute(perk, 100, 60)];
        InventoryEventManager.OnAttributesUpdated!();
        AttributesTriggerManager.TriggerAttribute(perk, ItemTierUtils.GetStaticAttributeTriggerCondition(perk));
    }
}
