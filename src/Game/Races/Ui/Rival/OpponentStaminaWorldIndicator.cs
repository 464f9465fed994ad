/*
 * Keeps a stamina bar in step with one driver. Frame reads visibility, fill and colour anew, while
 * the four-wheel-drive part is redrawn only by Initialize and the driver's event. Until Initialize
 * has supplied a driver, the bar is transparent.
 */
namespace Hairpin.Game;

/// <summary>The bar over a rival's car: how tired its driver is, and what four-wheel drive costs him.</summary>
public sealed class OpponentStaminaWorldIndicator : Component
{
    DVK_OpponentInputProvider? _driver;

    public required Image StaminaFiller { get; init; }
    public required Func<float, Color> GradientColor { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }
    public required RectTransform StaminaUpperRow { get; init; }
    public required SceneObject AllWheelDriveBlocked { get; init; }

    /// <summary>The bar only appears when the rival is off.</summary>
    public bool HideUntilEngineStarted { get; init; } = true;

    bool IsVisible => _driver is { } driver && (driver.IsEngineStarted || !HideUntilEngineStarted);

    /// <summary>Shows another driver from now on.</summary>
    public void Initialize(DVK_OpponentInputProvider driver)
    {
        // Must come before the field is replaced, or the former driver's event would go on
        // redrawing this bar.
        LetGo();
        _driver = driver;
        driver.OnFourWheelDriveChanged += ShowDriveMode;
        // The event only tells of later changes, so the present mode is drawn by hand.
        ShowDriveMode(driver.UsesFourWheelDrive);
        Frame();
    }

    protected override void Frame()
    {
        // Hidden by alpha alone, so Frame can bring the bar back once the engine starts.
        CanvasGroup.Alpha = IsVisible ? 1 : 0;
        if (_driver is not { } driver) return;
        StaminaFiller.FillAmount = driver.StaminaNormalized;
        StaminaFiller.Color = GradientColor(driver.StaminaNormalized);
    }

    protected override void Destroyed() => LetGo();

    void LetGo() => _driver?.OnFourWheelDriveChanged -= ShowDriveMode;

    void ShowDriveMode(bool isFourWheelDrive)
    {
        AllWheelDriveBlocked.Active = isFourWheelDrive;
        StaminaBarUpperSegmentLayout.Refresh(
            StaminaUpperRow, isFourWheelDrive, _driver!.AwdBlockerDecreasePercent, penaltyRatio: 0, penaltyIsOnAwd: false);
    }
}
