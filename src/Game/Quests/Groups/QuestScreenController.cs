namespace Hairpin.Game;

/// <summary>The list of a group's quests: those that are done, the one that is on, and those to come.</summary>
public sealed class QuestScreenController : Component, IInitializable
{
    [Inject] IQuestDatabaseProvider _database = null!;

    readonly List<QuestView> _questViews = [];

    /// <summary>Holds the list.</summary>
    public required SceneObject Content { get; init; }
    public required Button CloseButton { get; init; }

    public void Initialize()
    {
        ReleaseViews();
        if (QuestEventManager.GetCurrentQuest?.Invoke() is not { } current) return;
        var isOver = true;      // the copies don't know what is done, but their order tells
        foreach (var quest in _database.GetQuestDatas(_database.GetGroupId(current.questID)))
        {
            var isCurrent = quest.questID == current.questID;
            isOver &= !isCurrent;
            (quest.isCompleted, quest.goCompleted, quest.levelID) = (isOver, isOver, current.levelID);
            var view = ProjectBuilder.GetObjectFromPool(nameof(QuestView), Content).Require<QuestView>();
            view.Button.Interactable = isCurrent;
            view.Initialize(isCurrent ? current : quest);
            _questViews.Add(view);
        }
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref CloseButton.Clicked, Close);
        wires.On(ref QuestEventManager.CompleteQuest, OnQuestCompleted);
    }

    protected override void Disabled() => ReleaseViews();

    static void Close() => EventManager.ChangeScreen?.Invoke(ScreenType.Idle);

    void OnQuestCompleted(QuestData quest) => Initialize();

    void ReleaseViews()
    {
        foreach (var view in _questViews) ProjectBuilder.ReleaseObjectToPool(nameof(QuestView), view.SceneObject);
        _questViews.Clear();
    }
}
