namespace Hairpin.Game;

/// <summary>Shows its button, and what belongs to it, with the player's first part.</summary>
public sealed class TuningDependentButtonTutorial : BaseTutorial
{
    /// <summary>The garage's button draws attention to itself when it comes.</summary>
    public bool IsGarageButton { get; init; }

    public IReadOnlyList<SceneObject> RelatedObjects { get; init; } = [];

    public override void Hide()
    {
        base.Hide();
        foreach (var related in RelatedObjects) related.Active = false;
    }

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnSpesificTutorialCompleted, OnTutorialCompleted);
    }

    void OnTutorialCompleted(TutorialType type)
    {
        if (type != TutorialType.TabDependentTuning || _gameSettingsProvider.IsTutorialSkipped()) return;
        ShowButton();
        foreach (var related in RelatedObjects) related.Active = true;
        if (IsGarageButton) HighlightObject?.Active = true;
    }
}
