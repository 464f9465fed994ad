using static Hairpin.Game.AttributesTriggerManager;

namespace Hairpin.Content;

/// <summary>Each perk that fires, as one sees it in the drive.</summary>
static class PerkStage
{
    const float Seconds = 5;

    [Stage("Perks")]
    static async Task Perks(Stage stage)
    {
        var (mountain, flight) = await MountainStages.Open(stage);
        flight.SceneObject.Destroy();
        RivalStage.LayRoad(stage, mountain, [], "RRP_Start", "RRP_003", "RRP_017", "RRP_015", "RRP_003", "RRP_Base", "RRP_017", "RRP_015");
        stage.Show(DriveRig.DrivingCamera());
        var profile = OpponentBehaviorProfileDefaults.CreateEasy();
        var driver = RivalRig.Build(stage, mountain, profile, startDistance: 15, CarType.PS_001, isPlayer: true);
        PerkDisplays.FitGrip(driver.Car, CarModel.Of(CarType.PS_001));
        stage.Show(new SceneObject("Perks").With(new AttributesManager(), new AttributesTriggerManager(), new StaminaPerks()));
        stage.Show(PerkDisplays.GoldFinds());
        var spray = driver.Car.SceneObject.GetInChildren<WheelParticleController>()!.SceneObject;
        EventManager.LoadParameterAssets?.Invoke();
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        driver.Start();
        await stage.Step("the car drives", 2);

        List<StaticAttributeType> firing =
            [.. StaticAttributesDisplayTextContainer.Instance.Sprites.Keys.Where(perk => !ItemTierUtils.IsPassiveStaticAttributeType(perk))];
        foreach (var perk in firing)
        {
            var row = PerkDisplays.Running(Box.Fill.Strip(267, 66, width: 620));
            stage.Show(Kit.Layer("Running", Sorting.Hud, row));
            row.SetAttribute(new(perk, Seconds));
            OnAttributeTriggered?.Invoke(new(perk, Seconds));
            await stage.Step($"{perk}", 1.5);
            stage.Check(spray.Active == (perk != StaticAttributeType.InstantGrip), "only grip tyres throw up no mud");
            OnAttributeExpired?.Invoke(perk);
            row.AttributeExpired();
        }
        await stage.Step("all at once", 0);
        foreach (var perk in firing) OnAttributeTriggered?.Invoke(new(perk, Seconds));
        await Wait.Unscaled(1.5);
        await stage.ReadInEveryLanguage(0.1);
        foreach (var perk in firing) OnAttributeExpired?.Invoke(perk);
        await stage.Step("all are over", 2);
        stage.Check(!Container.Current.Resolve<GenericParameter<bool>>("FreezeStamina").Value, "the car can tire again");
        driver.Stop();
    }
}
