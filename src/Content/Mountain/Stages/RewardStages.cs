/*
 * Flies the camera to the first milestone and then to the first pick-up, and checks the purse
 * after each. The second check compares with the first milestone's income, so the order matters.
 */
namespace Hairpin.Content;

/// <summary>What pays along the road, without a car.</summary>
static class RewardStages
{
    [Stage("Milestones")]
    static async Task Milestones(Stage stage)
    {
        var (mountain, camera) = await MountainStages.Open(stage);
        var spawner = mountain.MilestoneSpawner!;
        var furthest = stage.Get<IHillDistanceParameters>().Max;

        // Goes forward only, and stops in the first frame at or past the distance.
        async Task FlyTo(float distance, string name)
        {
            camera.Speed = 20;
            await Wait.Until(() => camera.Distance >= distance);
            camera.Speed = 0;
            await stage.Step(name, seconds: 3);
        }

        await Wait.Until(() => spawner.Milestones.Count > 0);
        var milestone = spawner.Milestones[0];
        await FlyTo(milestone.Distance - 6, "a milestone");
        milestone.ShowCurrencyGain();
        await stage.Step("it pays", seconds: 2);
        // Equality holds only if the purse was empty at the start.
        stage.Check(EventManager.GetSoftCurrency() == milestone.Income, "the money is there");

        var pickUp = (float)stage.Get<CrestwayData>().RoadRewards[0].Distance;
        await FlyTo(pickUp - 4, "a pick-up");
        // Raising the furthest distance takes the pick-up; the camera still stands about 4 metres
        // short of it.
        furthest.Value = pickUp;
        await stage.Step("it is taken");
        stage.Check(EventManager.GetSoftCurrency() > milestone.Income, "it has paid");
    }
}
