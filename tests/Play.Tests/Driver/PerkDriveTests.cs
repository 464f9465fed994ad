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

    public static TheoryData<string> Ways => ["race", "garage"];

    [Theory, MemberData(nameof(Ways))]
    public void A_perk_that_acts_ends_on_the_way_off_the_road(string way)
    {
        using var game = OnTheRoad.Start(level: 6);
        foreach (var perk in (StaticAttributeType[])[StaticAttributeType.FreezeStamina, StaticAttributeType.InstantGrip, StaticAttributeType.TopSpeedBoost])
            Fire(perk);
        Assert.True(game.Parameter<bool>("FreezeStamina").Value);
        List<StaticAttributeType> over = [];
        AttributesTriggerManager.OnAttributeExpired += over.Add;

        if (way == "race") EventManager.BuildRace!();
        else EventManager.ChangeSceneAdditive!(SceneType.Garage);
        game.Run(3);

        Assert.Equal(3, over.Count);
        Assert.False(game.Parameter<bool>("FreezeStamina").Value);
        Assert.DoesNotContain(Scene.FindAll<MeshRenderer>(), shown => shown.SceneObject.Name == "Grip tyre");
    }

    /// <summary>As if he wore something that always does so.</summary>
    static void Fire(StaticAttributeType perk)
    {
        InventoryEventManager.GetPlayerEquipedItemsStaticAttributes = () => [new StaticAttribute(perk, 100, 60)];
        InventoryEventManager.OnAttributesUpdated!();
        AttributesTriggerManager.TriggerAttribute(perk, ItemTierUtils.GetStaticAttributeTriggerCondition(perk));
    }
}
