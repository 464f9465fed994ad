/*
 * Turns a click or a lever movement into a call on the player's car, the quality settings or the
 * dashboard's display, by the ButtonType given at construction. Created finds the controls, and
 * Enabled and Disabled hook and unhook them in pairs. OnClicked handles the types that need no car
 * itself and leaves the others to Work, then recolours the face. The car is looked up at each use,
 * so one switch serves whichever car the player drives.
 */
using static Hairpin.Game.DVK_CarControllerV4;

namespace Hairpin.Game;

/// <summary>One switch of the player's car, or of what is shown of it. The switch of an aid is grey while the aid is off.</summary>
public sealed class DVK_UI_DashboardButton(DVK_UI_DashboardButton.ButtonType type) : DVK_Core
{
    static readonly Color On = Color.White, Off = new(0.25f, 0.25f, 0.25f, 1);

    Button? button;
    Slider? gearSlider;

    /// <summary>Where the gear lever was last: 0 forward, 1 neutral, 2 reverse.</summary>
    int gearDirection;

    public enum ButtonType
    {
        Start, ABS, ESP, TCS, Headlights, LeftIndicator, RightIndicator,

        /// <summary>A lever instead of a button.</summary>
        Gear,
        Low, Med, High, SH, GearUp, GearDown, HazardLights, SlowMo, Record, Replay, Neutral, ChangeCamera, CustomizeOn, CustomizeOff, Restore,
    }

    /// <summary>Coloured by whether the switch is on.</summary>
    public Graphic? Face { get; init; }

    public void OnClicked()
    {
        switch (type)
        {
            case ButtonType.Low: SetQuality(QualityLevel.LowMid); break;
            case ButtonType.Med: SetQuality(QualityLevel.MidHigh); break;
            case ButtonType.High: SetQuality(QualityLevel.High); break;
            case ButtonType.CustomizeOn: DVKSceneManager.activePlayerCanvas?.SetDisplayType(DVK_UI_DashboardDisplay.DisplayType.Customization); break;
            case ButtonType.CustomizeOff: DVKSceneManager.activePlayerCanvas?.SetDisplayType(DVK_UI_DashboardDisplay.DisplayType.Full); break;
            default:
                // Without a car such a click changes nothing.
                if (DVKSceneManager.ActivePlayerVehicle is { } car) Work(car);
                break;
        }
        UpdateImageOfButton();
    }

    public void UpdateImageOfButton()
    {
        if (Face is null || DVKSceneManager.ActivePlayerVehicle is not { } car) return;

        // Null stands for a type without an on and off state, whose face keeps the colour it has.
        bool? isOn = type switch
        {
            ButtonType.ABS => car.ABS,
            ButtonType.ESP => car.ESP,
            ButtonType.TCS => car.TCS,
            ButtonType.SH => car.steeringHelper,
            ButtonType.Headlights => car.lowBeamHeadLightsOn || car.highBeamHeadLightsOn,
            _ => null,
        };
        if (isOn is not null) Face.Color = isOn.Value ? On : Off;
    }

    /// <summary>The lever was moved. There is no reverse gear: the car refuses it.</summary>
    public void ChangeGear(float lever)
    {
        // The lever runs from 0 to 1: exactly 0 gives 0, anything up to 0.5 gives 1, and anything
        // above gives 2. So 0.3 becomes 0.6 and is rounded up to 1, neutral.
        var position = (int)MathF.Ceiling(lever * 2);
        // A slider reports each small movement, but only a new position may shift. Without a car
        // the position isn't stored either, so the next movement is tried afresh.
        if (position == gearDirection || DVKSceneManager.ActivePlayerVehicle is not { } car) return;

        gearDirection = position;
        car.semiAutomaticGear = true;
        // Neutral is a flag of its own and not a gear, so leaving it must clear the flag as well
        // as shift.
        car.NGear = position == 1;
        if (position != 1) car.GearShiftTo(position == 0 ? 0 : -1);
    }

    protected override void Created()
    {
        button = Get<Button>();
        // Only a lever has a slider; for the other types it stays null, and the hooks below skip
        // it.
        if (type == ButtonType.Gear) gearSlider = GetInChildren<Slider>();
    }

    protected override void Enabled()
    {
        button?.Clicked += OnClicked;
        gearSlider?.ValueChanged += ChangeGear;
        // The car's aids may have changed while the button was disabled.
        UpdateImageOfButton();
    }

    protected override void Disabled()
    {
        // Must mirror Enabled: a handler left behind would run twice per click after the next
        // enabling, and a toggle run twice undoes itself.
        button?.Clicked -= OnClicked;
        gearSlider?.ValueChanged -= ChangeGear;
    }

    /// <summary>
    /// The choice isn't persisted.
    /// </summary>
    static void SetQuality(QualityLevel tier) => QualityController.SetUserTierOverride(tier, persist: false);

    void Work(DVK_CarControllerV4 car)
    {
        switch (type)
        {
            case ButtonType.Start: car.KillOrStartEngine(); break;
            case ButtonType.ABS: car.ABS = !car.ABS; break;
            case ButtonType.ESP: car.ESP = !car.ESP; break;
            case ButtonType.TCS: car.TCS = !car.TCS; break;
            case ButtonType.SH: car.steeringHelper = !car.steeringHelper; break;
            case ButtonType.GearUp: car.GearShiftUp(); break;
            case ButtonType.GearDown: car.GearShiftDown(); break;
            case ButtonType.LeftIndicator: car.ToggleIndicators(IndicatorsOn.Left); break;
            case ButtonType.RightIndicator: car.ToggleIndicators(IndicatorsOn.Right); break;
            case ButtonType.HazardLights: car.ToggleIndicators(IndicatorsOn.All); break;
            // Each click goes one step round: off, low beam, low and high beam, off. High beam
            // alone also goes to off.
            case ButtonType.Headlights:
                (car.lowBeamHeadLightsOn, car.highBeamHeadLightsOn) = (car.lowBeamHeadLightsOn, car.highBeamHeadLightsOn) switch
                {
                    (false, false) => (true, false),
                    (true, false) => (true, true),
                    _ => (false, false),
                };
                break;
        }
    }
}
