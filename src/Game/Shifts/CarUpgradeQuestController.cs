namespace Hairpin.Game;

/// <summary>The list of the current car's income upgrades. Its first row is free while the lesson about it plays.</summary>
public sealed class CarUpgradeQuestController : Component, IInitializable
{
    [Inject] ICarUpgradeQuestHolderProvider _carUpgradeQuestHolderProvider = null!;
    [Inject("ParameterAssetsLoaded")] GenericParameter<bool> _loaded = null!;

    bool _addedTutorial;

    public required Func<SceneObject> QuestSectionPrefab { get; init; }

    /// <summary>Holds the rows.</summary>
    public required SceneObject Content { get; init; }

    public required Button CloseButton { get; init; }

    /// <summary>Makes room for so many rows.</summary>
    public Action<int>? Resize { get; init; }

    public void Initialize()
    {
        foreach (var old in Content.Children.ToList()) old.Destroy();
        var quests = _carUpgradeQuestHolderProvider.GetCurrentLevelQuests();
        Resize?.Invoke(quests.Count);
        foreach (var quest in quests)
        {
            var section = Content.Add(QuestSectionPrefab()).Require<QuestSection>();
            if (!_addedTutorial) Teach(section);
            section.Initialize(quest);
        }
        OnQuestCompleted();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnUpgradeQuestCompleted, OnQuestCompleted);
        wires.On(ref _loaded.OnValueUpdated, RefillIfOpen);
        wires.On(ref CloseButton.Clicked, CloseButtonAction);
    }

    /// <summary>The panel stays where it is, invisible, and the upgrades take its place.</summary>
    static void CloseButtonAction() => EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);

    void Teach(QuestSection section)
    {
        _addedTutorial = section.IsTutorialSection = true;
        GameUtilities.AddTutorial(
            section.SceneObject, TutorialType.FirstUpgrade, section.Button, section.SceneObject,
            buttonID: 1, section.TutorialHighlightObject).SecondsToSee = 1.2f;
    }

    void OnQuestCompleted() => CloseButton.SceneObject.Active = true;

    /// <summary>Another car has other upgrades.</summary>
    void RefillIfOpen()
    {
        if (EventManager.CurrentPanelType == PanelType.Quest) Initialize();
    }
}
