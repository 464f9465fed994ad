namespace Hairpin.Game;

/// <summary>One lesson, and the name under which its completion is saved.</summary>
public sealed record TutorialDataSO(TutorialType TutorialType, string SaveKey);

/// <summary>A completed lesson in the saved game.</summary>
[SavedRecord]
public sealed record SerializableTutorialData(string TutorialID, bool IsCompleted);

/// <summary>Remembers which lessons the player has been through, and answers the hub about them.</summary>
[Order(-500)]
public sealed class TutorialManager : Component
{
    const string ProgressKey = "tutorial_progress";

    [Inject] IFeatureDataProvider _features = null!;

    readonly HashSet<TutorialType> _completed = [];

    public required IReadOnlyList<TutorialDataSO> Tutorials { get; init; }

    protected override void Created() => LoadTutorialProgress();

    protected override void Enabled()
    {
        EventManager.PreStartGame += LoadTutorialProgress;
        EventManager.IsTutorialCompleted += IsTutorialCompleted;
        EventManager.CompleteSpesificTutorial += CompleteSpesificTutorial;
    }

    protected override void Disabled()
    {
        EventManager.PreStartGame -= LoadTutorialProgress;
        EventManager.IsTutorialCompleted -= IsTutorialCompleted;
        EventManager.CompleteSpesificTutorial -= CompleteSpesificTutorial;
    }

    /// <summary>A lesson whose feature is open counts as completed even if it never played.</summary>
    bool IsTutorialCompleted(TutorialType type) => _completed.Contains(type) || _features.IsFeatureUnlocked(type);

    void LoadTutorialProgress()
    {
        var saved = SaveSystem.Load<List<SerializableTutorialData>>(ProgressKey) ?? [];
        _completed.Clear();
        _completed.UnionWith(from tutorial in Tutorials where saved.Contains(new(tutorial.SaveKey, true)) select tutorial.TutorialType);

        // Reversing is taught in two halves: the first plays again until the second is done.
        if (!IsTutorialCompleted(TutorialType.ReverseFinish)) _completed.Remove(TutorialType.Reverse);
    }

    void CompleteSpesificTutorial(TutorialType type)
    {
        _completed.Add(type);
        var records = from tutorial in Tutorials
                      where _completed.Contains(tutorial.TutorialType)
                      select new SerializableTutorialData(tutorial.SaveKey, IsCompleted: true);
        SaveSystem.Save(ProgressKey, records.ToList());
        EventManager.OnSpesificTutorialCompleted?.Invoke(type);
        EventManager.IsTutorialRunning = false;
        _features.FeatureUnlocked(type);
    }
}
