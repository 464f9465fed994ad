namespace Hairpin.Game;

/// <summary>Tuning on a screen of its own: after the steps comes the whole car, and the camera's flights can be skipped.</summary>
public sealed class TuningScreenController : Component, IInitializable
{
    const string SkipKey = "SkipTuningAnimation";

    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;

    bool _teachesCompleteCar;

    public required TuningList Steps { get; init; }
    public required CompleteLevelSection CompleteLevelSection { get; init; }

    /// <summary>Who has tuned a car before may skip the flights.</summary>
    public required Button SkipAnimationButton { get; init; }

    /// <summary>Seen while they are skipped.</summary>
    public required SceneObject SkippingAnimationObject { get; init; }

    public required Button CloseButton { get; init; }

    static bool SkipsAnimation
    {
        get => Preferences.GetInt(SkipKey) == 1;
        set => Preferences.SetInt(SkipKey, value ? 1 : 0);
    }

    public void Initialize()
    {
        CompleteLevelSection.SceneObject.Active = Steps.Fill(this);
        if (!CompleteLevelSection.SceneObject.Active) return;

        CompleteLevelSection.SceneObject.MoveToLast();
        CompleteLevelSection.Initialize();
        if (!_teachesCompleteCar)
        {
            _teachesCompleteCar = true;
            GameUtilities.AddTutorial(
                CompleteLevelSection.SceneObject, TutorialType.CompleteCar, CompleteLevelSection.Button, CompleteLevelSection.SceneObject,
                buttonID: 1, CompleteLevelSection.TutorialHighlightObject);
        }
        SkipAnimationButton.SceneObject.Active = _currentLevelID.Value > 1;
        ShowSkipping();
    }

    /// <summary>Makes room for the camera's flight.</summary>
    public void CloseForTuning() => SceneObject.Active = false;

    protected override void Listen(Wires wires)
    {
        wires.On(ref CloseButton.Clicked, CloseButtonAction);
        wires.On(ref CompleteLevelSection.CarCompleted, CloseButtonAction);
        wires.On(ref SkipAnimationButton.Clicked, SkipAnimationButtonAction);
    }

    protected override void Destroyed() => EventManager.SkipTuningAnimation = false;

    void CloseButtonAction()
    {
        SceneObject.Active = false;
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
    }

    void SkipAnimationButtonAction()
    {
        SkipsAnimation = !SkipsAnimation;
        ShowSkipping();
    }

    void ShowSkipping() => EventManager.SkipTuningAnimation = SkippingAnimationObject.Active = SkipsAnimation;
}
