using static System.FormattableString;

namespace Hairpin.Game;

/// <summary>
/// The red dots that lead to what is new in the garage: one for each level's way in, one for each tab of its car. They are saved, and go
/// with all else that is saved of the car.
/// </summary>
public static class GarageDots
{
    public static string KeyOfDoor(int levelID) => Invariant($"NotifyGarageButton{levelID}");

    public static string KeyOfTab(int levelID, CustomizationType tab, CarType car) => Invariant($"NotifyTab{levelID}{tab}{car}");

    public static void Forget(LevelData level)
    {
        Preferences.DeleteKey(KeyOfDoor(level.LevelID));
        foreach (var tab in Enum.GetValues<CustomizationType>()) Preferences.DeleteKey(KeyOfTab(level.LevelID, tab, level.CarType));
    }
}
