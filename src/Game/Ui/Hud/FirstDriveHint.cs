namespace Hairpin.Game;

/// <summary>Shows a new player what to do, until he has done it.</summary>
public sealed class FirstDriveHint : Component
{
    const float LearnedAfterMetres = 25;
    const float FadeSeconds = 0.25f;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedMaxLevelID = null!;

    public required CanvasGroup Hint { get; init; }

    protected override void Frame()
    {
        bool hasLearned = _reachedMaxLevelID.Value > 1 || _hillDistance.Max.Value > LearnedAfterMetres;
        bool isBusy = _throttle.Value || EventManager.CurrentPanelType == PanelType.Tuning;
        Hint.Alpha = Maths.MoveTowards(Hint.Alpha, hasLearned || isBusy ? 0 : 1, Time.UnscaledDelta / FadeSeconds);
        SceneObject.Active = !hasLearned || Hint.Alpha > 0;
    }
}
