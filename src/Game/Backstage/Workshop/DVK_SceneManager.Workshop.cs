using static Hairpin.Game.DVK_UI_DashboardDisplay;

namespace Hairpin.Game;

// The workshop's instruments, and its cars that drive themselves. The game has its own.
public sealed partial class DVK_SceneManager
{
    public DVK_UI_DashboardDisplay? activePlayerCanvas { get => field.OrNull() ?? (field = Scene.Find<DVK_UI_DashboardDisplay>()); set; }

    /// <summary>Shows the instruments only while there is a car that the player can drive.</summary>
    public bool disableUIWhenNoPlayerVehicle { get; set; }

    void ListenToDrivers(Wires wires)
    {
        wires.On(ref DVK_AICarController.OnDVKAISpawned, OnDriverSpawned);
        wires.On(ref DVK_AICarController.OnDVKAIDestroyed, OnDriverDestroyed);
    }

    void OnDriverSpawned(DVK_AICarController driver) => Know(driver.CarController);

    void OnDriverDestroyed(DVK_AICarController driver) => _allVehicles.Remove(driver.CarController);

    void ShowInstruments()
    {
        if (!disableUIWhenNoPlayerVehicle || activePlayerCanvas is not { } canvas) return;

        if (ActivePlayerVehicle is not { canControl: true, IsRunning: true }) canvas.SetDisplayType(DisplayType.Off);
        else if (canvas.displayType != DisplayType.Customization) canvas.SetDisplayType(DisplayType.Full);
    }
}
