/*
 * Shows the panels that fit the display type and fills the gauges and warning lamps of the
 * player's car. Frame switches the panels by displayType, which SetDisplayType changes, so a
 * change shows at the next Frame. LateFrame writes the figures: most come from the
 * DVK_DashboardInputs on the same object, while heat, fuel and the rev warning are read from the
 * vehicle directly. Both sources must be there, or labels and lamps keep what they last showed.
 */
using System.Globalization;

namespace Hairpin.Game;

/// <summary>The instruments on the screen: which panels there are, the figures and the warning lamps.</summary>
public sealed class DVK_UI_DashboardDisplay : DVK_Core
{
    static readonly Color Red = new(1, 0, 0, 1), DarkRed = new(0.1f, 0, 0, 1), Green = new(0, 1, 0, 1);
    static readonly Color Orange = new(1, 0.5f, 0, 1), DarkOrange = new(0.5f, 0.25f, 0, 1);

    public enum DisplayType { Full, Customization, TopButtonsOnly, Off }

    /// <summary>
    /// Looked up at first use and then kept. The component is required on the same object.
    /// </summary>
    public DVK_DashboardInputs inputs => field ??= SceneObject.Require<DVK_DashboardInputs>();

    public DisplayType displayType { get; set; }
    public DVK_CarControllerV4? vehicle { get; set; }

    /// <summary>Follows the player from car to car.</summary>
    public bool findPlayerVehicleAuto { get; init; } = true;

    public SceneObject? controllerButtons { get; init; }
    public SceneObject? gauges { get; init; }
    public SceneObject? customizationMenu { get; init; }

    public required Text RPMLabel { get; init; }
    public required Text KMHLabel { get; init; }
    public required Text GearLabel { get; init; }

    public required Graphic ABS { get; init; }
    public required Graphic ESP { get; init; }
    public required Graphic Park { get; init; }
    public required Graphic Headlights { get; init; }
    public required Graphic leftIndicator { get; init; }
    public required Graphic rightIndicator { get; init; }
    public required Graphic heatIndicator { get; init; }
    public required Graphic fuelIndicator { get; init; }
    public required Graphic rpmIndicator { get; init; }
    public Color color_On { get; init; } = new(1, 235 / 255f, 4 / 255f, 1);
    public Color color_Off { get; init; } = Color.White;

    /// <summary>How the car is steered on the screen, if it is.</summary>
    public Dropdown? mobileControllersDropdown { get; init; }
    public Dropdown? carSelectionDropdown { get; init; }

    public void SetDisplayType(DisplayType type) => displayType = type;

    protected override void Created() => carSelectionDropdown?.SceneObject.Active = true;

    protected override void Frame()
    {
        mobileControllersDropdown?.Interactable = Settings.mobileControllerEnabled;
        // TopButtonsOnly and Off match none of these three tests, so both hide all three panels.
        controllerButtons?.Active = displayType == DisplayType.Full;
        gauges?.Active = displayType == DisplayType.Full;
        customizationMenu?.Active = displayType == DisplayType.Customization;
    }

    protected override void LateFrame()
    {
        if (!inputs.IsEnabled) return;
        // When the player has no car the former one is kept. With the search switched off, vehicle
        // must be set from outside.
        if (findPlayerVehicleAuto && DVKSceneManager.ActivePlayerVehicle is { } player) vehicle = player;
        // A car can be destroyed while it is still referred to here, so a test for null alone
        // wouldn't do.
        if (!vehicle.Lives()) return;

        RPMLabel.Value = InWhole(inputs.RPM);
        KMHLabel.Value = Settings.units == DVK_Settings.Units.MPH
            ? InWhole(inputs.KMH * DVK_DashboardInputs.MilesPerKilometre) + "\nMPH"
            : InWhole(inputs.KMH) + "\nKMH";
        // Gears count from 0, so gear 0 shows as 1. N also appears during a shift, and it goes
        // before R.
        GearLabel.Value = inputs.NGear || inputs.changingGear ? "N" : inputs.direction == 1 ? InWhole(inputs.Gear + 1) : "R";

        ABS.Color = inputs.ABS ? color_On : color_Off;
        ESP.Color = inputs.ESP ? color_On : color_Off;
        Park.Color = inputs.Park ? Red : color_Off;
        Headlights.Color = inputs.Headlights ? Green : color_Off;
        heatIndicator.Color = vehicle.engineHeat >= 100 ? Red : DarkRed;
        // Warns below 10, so at exactly 10 the lamp is still dark.
        fuelIndicator.Color = vehicle.fuelTank < 10 ? Red : DarkRed;
        // Lights 500 rpm before the limit: with a maximum of 7000 it comes on at 6500.
        rpmIndicator.Color = vehicle.engineRPM >= vehicle.maxEngineRPM - 500 ? Red : DarkRed;
        leftIndicator.Color = IsBlinking(DVK_CarControllerV4.IndicatorsOn.Left) ? Orange : DarkOrange;
        rightIndicator.Color = IsBlinking(DVK_CarControllerV4.IndicatorsOn.Right) ? Orange : DarkOrange;
    }

    static string InWhole(float value) => value.ToString("0", CultureInfo.InvariantCulture);

    /// <summary>
    /// Hazard lights count for both sides, so All lights both lamps.
    /// </summary>
    bool IsBlinking(DVK_CarControllerV4.IndicatorsOn side) => inputs.indicators == side || inputs.indicators == DVK_CarControllerV4.IndicatorsOn.All;
}
