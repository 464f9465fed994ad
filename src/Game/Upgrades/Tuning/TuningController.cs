namespace Hairpin.Game;

/// <summary>Makes a show of a tuning step on its car: the camera flies to the part, and there it appears.</summary>
public sealed class TuningController : Component
{
    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] ISoundSettingsProvider _sounds = null!;

    LevelData? _levelData;

    public required TuningCameraController CameraController { get; init; }

    // The next car waits at the hill's end and the last one stays behind; both hear the hub too.
    bool IsCurrentCar => _levelData?.IsSameCar(_carModification.GetCurrentLevelData()) == true;

    public void Initialize(LevelData levelData) => _levelData = levelData;

    /// <summary>Completes a step without charging for it, and shows it.</summary>
    public void ApplyTuning(TuningItem step) => Apply(step, atOnce: EventManager.SkipTuningAnimation);

    public void CompleteAllTunings()
    {
        if (_levelData is null) Log.Warning("[TuningController] CompleteAllTunings called before Initialize.");
        while (IsCurrentCar && _carModification.GetFirstAvailableTuningItem(_levelData!) is { } step) Apply(step, atOnce: true);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.ApplyTuning, ApplyTuning);
        wires.On(ref EventManager.CompleteAllTunings, CompleteAllTunings);
    }

    void Apply(TuningItem step, bool atOnce)
    {
        if (!IsCurrentCar) return;

        // A step that comes from the shop has been completed and saved there.
        if (!_carModification.IsTuningCompleted(step.ID)) _carModification.CompleteTuning(_levelData!, step);
        if (atOnce || EventManager.ApplyingTuning) Fit(step);
        else CameraController.MoveCamera(step.Type, () => Fit(step));
    }

    void Fit(TuningItem step)
    {
        // The hill may have ended during the flight: the step is saved, but must not be fitted to the next car.
        if (!IsCurrentCar) return;

        foreach (var item in _carModification.GetTuningRewards(_levelData!, step))
        {
            EventManager.CustomizationAppliedQuest?.Invoke(item);
            EventManager.ApplyCustomization?.Invoke(item, true);
        }
        if (!step.SingleModify) EventManager.NotifyGarageButton(_levelData!.LevelID);
        if (step.UnlockTab) EventManager.NotifyTab(step.Type, _levelData!.LevelID, _levelData.CarType);

        SoundManager.PlaySound(_sounds.GetCustomizationSound(step.Type));
        EventManager.HapticPulse?.Invoke(HapticType.Light);
        EventManager.OnTuningApplied?.Invoke(step);
        EventManager.ForceRecalculateBoosts?.Invoke();
    }
}
