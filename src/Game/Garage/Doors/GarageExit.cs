namespace Hairpin.Game;

/// <summary>The way from the garage to the road.</summary>
public static class GarageExit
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

    /// <summary>For another garage that opens at once: the road stays where it is.</summary>
    public static async Task CloseBehindTransition(CancellationToken token)
    {
        EventManager.ChangeScreen?.Invoke(ScreenType.Transition);
        await Wait.Until(() => !EventManager.Transitioning, token);
        Leave();
    }

    /// <param name="state">Leaving, if the road has to make a new car first.</param>
    public static void Close(GarageVisit state = GarageVisit.None)
    {
        Leave(state);
        EventManager.ChangeSceneAdditive?.Invoke(SceneType.Main);
        EventManager.ResumeGame?.Invoke();
    }

    static void Leave(GarageVisit state = GarageVisit.None)
    {
        EventManager.OnGarageClosed?.Invoke();
        EventManager.Place.Garage = state;
    }
}
