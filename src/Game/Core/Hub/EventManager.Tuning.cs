namespace Hairpin.Game;

// A car's parts and its tuning steps.
public static partial class EventManager
{
    [ThreadStatic, Transient] static bool? _isTuningCameraResetted;

    /// <summary>Asks for a part to be fitted.</summary>
    [ThreadStatic] public static Action<CustomizationItemBase, bool>? ApplyCustomization;

    /// <summary>A part has been fitted.</summary>
    [ThreadStatic] public static Action<CustomizationItemBase>? OnCustomizationApplied;

    /// <summary>Takes off the parts that were only being tried.</summary>
    [ThreadStatic] public static Action? ResetPreviews;

    /// <summary>The car's tuning steps are loaded.</summary>
    [ThreadStatic] public static Action? TuningsLoaded;

    /// <summary>Asks for a tuning step to be fitted.</summary>
    [ThreadStatic] public static Action<TuningItem>? ApplyTuning;

    /// <summary>A tuning step has been fitted.</summary>
    [ThreadStatic] public static Action<TuningItem>? OnTuningApplied;

    /// <summary>Hides the tuning buttons while a step is fitted.</summary>
    [ThreadStatic] public static Action? HideTuningButtons;

    /// <summary>The tuning camera has finished its move.</summary>
    [ThreadStatic] public static Action? TuningActionCompleted;

    /// <summary>The player leaves the road: the tuning camera must be back at once, without its flight.</summary>
    [ThreadStatic] public static Action? TuningCameraCutNeeded;

    /// <summary>A tuning step is being fitted.</summary>
    [ThreadStatic, Transient] public static bool ApplyingTuning;

    /// <summary>The tuning camera is at rest.</summary>
    public static bool IsTuningCameraResetted
    {
        get => _isTuningCameraResetted ?? true;
        set => _isTuningCameraResetted = value;
    }

    /// <summary>Tuning steps are fitted without their show.</summary>
    [ThreadStatic, Transient] public static bool SkipTuningAnimation;

    /// <summary>Developer: fits the next tuning step.</summary>
    [ThreadStatic] public static Action? CompleteTuning;

    /// <summary>Developer: fits every tuning step.</summary>
    [ThreadStatic] public static Action? CompleteAllTunings;

    /// <summary>The car's tuning and parts are loaded.</summary>
    [ThreadStatic] public static Action? OnTuningDataLoaded;
}
