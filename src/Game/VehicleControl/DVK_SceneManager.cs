namespace Hairpin.Game;

/// <summary>Knows which car is the player's and which camera follows it.</summary>
public static class DVK_SceneManager
{
    [ThreadStatic] public static Action? OnVehicleChanged;
    [ThreadStatic] public static Action? OnBehaviorChanged;

    [field: ThreadStatic]
    public static DVK_CarControllerV4? ActivePlayerVehicle { get => field.Lives() ? field : null; private set; }

    [field: ThreadStatic]
    public static DVK_Camera? ActivePlayerCamera { get => field.Lives() ? field : null; set; }

    public static void RegisterPlayer(DVK_CarControllerV4 car)
    {
        if (car == ActivePlayerVehicle) return;
        ActivePlayerVehicle = car;
        OnVehicleChanged?.Invoke();
    }

    public static void DeRegisterPlayer()
    {
        ActivePlayerVehicle?.canControl = false;
        ActivePlayerVehicle = null;
        OnVehicleChanged?.Invoke();
    }

    /// <summary>Makes every car drive with one of the behaviours in the settings.</summary>
    public static void SetBehavior(int behaviorIndex)
    {
        DVK_Settings.Instance.overrideBehavior = true;
        DVK_Settings.Instance.behaviorSelectedIndex = behaviorIndex;
        OnBehaviorChanged?.Invoke();
    }
}
