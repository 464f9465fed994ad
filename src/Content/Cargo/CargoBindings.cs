namespace Hairpin.Content;

/// <summary>What the rules of cargo need, and what opens for it by itself.</summary>
static class CargoBindings
{
    /// <summary>After the parameters and the remote values.</summary>
    [Bindings(order: 50)]
    static void Bind(Container container)
    {
        container.BindAll<RoadQuestHelper>();
        container.BindAll<RoadQuestWeekendHelper>();
        container.BindAll<RoadQuestMode>();
        container.BindAll<RoadQuestReward>();
        container.Resolve<RoadQuestHelper>().LoadPersistedProximityOnBoot();
    }

    [DataAssets]
    static IEnumerable<IExcelDataSO> Texts() => [new RoadQuestTextSO()];

    [Resident(Home.Drive)]
    public static SceneObject Cargoes() => new("Cargoes") { Components = { new RoadQuestSpawner() } };

    /// <summary>A reward that a restart has left unclaimed.</summary>
    [Resident(Home.Road)]
    static SceneObject WaitingReward()
    {
        var road = Container.Current.Resolve<RoadQuestHelper>();
        return new("Waiting cargo reward")
        {
            Components =
            {
                new Interruption
                {
                    Turn = InterruptionTurn.CargoReward,
                    IsDue = () => RoadQuestReward.IsPending,
                    Open = () => EventManager.ChangeScreen?.Invoke(ScreenType.RoadQuestCompletePopup),
                    KeepsOthersAway = () => road.IsNearTriggerZone && !UnpaidWin.Exists,     // else a won race could be entered again
                },
            },
        };
    }
}
