using static Hairpin.Game.TutorialType;

namespace Hairpin.Content;

/// <summary>With which car each feature opens. 99 is never: it plays on a stage only.</summary>
static class TutorialBindings
{
    [Bindings]
    static void Bind(Container container) => container.BindAll(new TutorialConditionDataSO
    {
        ConditionValues = { [RaceButton] = 1, [RivalRaceButton] = 21, [AutoPilotButton] = 99, [EnergySystem] = 99 },
        DriverTabConditions = { [ItemType.AccessoriesTab] = 13, [ItemType.CharmsTab] = 17 },
        DisplayDependencies = { [CardUpgradeButton] = Steer, [TutorialType.Shop] = CardUpgradeButton, [EventsButton] = TutorialType.Shop },
    });
}
