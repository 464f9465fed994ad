namespace Hairpin.Game;

/// <summary>The way from the garage to the road.</summary>
static class GarageExit
{
    /// <summary>Makes the car that drove in the current one again, whichever is on show.</summary>
    public static void ChooseDrivenCar(ILevelDatabaseProvider levels)
    {
        var shown = levels.GetCurrentLevelData();
        if (levels.LastPlayedLevelData is not { } driven || driven == shown) return;

        EventManager.ResetPreviews?.Invoke();
        levels.SetCurrentLevelData(driven, shown);
        EventManager.LoadParameterAssets?.Invoke();
    }

    public static void Close()
    {
        EventManager.OnGarageClosed?.Invoke();
        EventManager.IsGarageOpened = false;
        EventManager.ChangeSceneAdditive?.Invoke(SceneType.Main);
        EventManager.ResumeGame?.Invoke();
    }
}
