/*
 * Drives two races from start to end through the game's events, waiting for a state wherever the
 * time it takes isn't fixed. One has a player and a rival, and uses SetDown to skip to the parts
 * of the road worth seeing; the other has a rival alone. Both start from the normal game at level
 * 2 and lead back to the road, so the order of entering and leaving matters.
 */
namespace Hairpin.Content;

/// <summary>Whole races, from the road and back.</summary>
static class RaceStages
{
    /// <summary>Both cars fight the wall, and then for the last metres. The player wins, and is back where he was.</summary>
    [Stage("WholeRace")]
    static async Task ThereAndBack(Stage stage)
    {
        await stage.StartGame(level: 2);
        EventManager.BuildRace!();
        await stage.Step("into the race", 0);
        await Wait.Until(() => EventManager.RaceLaunch);
        stage.Set("FreezeStamina", true);
        (EventManager.IsForcedPowerActive, EventManager.ForcedPower) = (true, 5);
        // The pointer is put in place before it presses, and stays down until the race is decided.
        Pointer.Move(new(540, 1000));
        Pointer.Press();
        await stage.Step("off they go", 3);

        // The road must contain this piece, or First throws.
        SetDown(EventManager.MountainManager!.RoadSetInfos.First(piece => piece.AddressableKey == "RRP_023").CumulativeStart);
        await stage.Step("at the wall", 5);
        SetDown(RaceTelemetryDistance.FinishLine!.FinishDistanceMeters - 25);
        await stage.Step("the last metres", 0);
        // The wait ends with any winner, and the check after it tells who it was, so a rival's
        // victory fails as such and not as lost time.
        await Wait.Until(() => stage.Get<RaceResult>().Winner is not null, limitSeconds: 30);
        stage.Check(stage.Get<RaceResult>().Winner == FinisherKind.Player, "the player is first over the line");
        await stage.Step("it is decided", 3);
        Pointer.Release();
        // Either result screen ends the wait.
        await Wait.Until(() => EventManager.RecentMainScreen is ScreenType.RaceWinScreen or ScreenType.RaceFailScreen, limitSeconds: 5);
        await stage.Step("the result", 2);

        EventManager.ExitRace!();
        await Wait.Until(() => !EventManager.RaceModeLoaded && EventManager.GameStarted);
        await stage.Step("on the road again", 2);
    }

    /// <summary>
    /// Puts both cars at the same distance along the road, so neither gains a lead by the jump.
    /// </summary>
    static void SetDown(float distance)
    {
        // There must be road at this distance: without a point, Value throws.
        var road = RoadPoint.At(distance)!.Value;
        var (player, rival) = (DVK_GameInputProvider.CurrentCarController!, RaceOpponentCoordinator.Current!.OpponentVehicle!);
        foreach (var car in (DVK_CarControllerV4[])[player, rival])
        {
            // Each car keeps its own Z, which keeps the two side by side, and is set 0.2 above the
            // road, facing along it.
            car.Rigid.Teleport(road.Position with { Z = car.Rigid.Position.Z } + Vector3.UnitY * 0.2f, road.Facing);
        }
    }

    /// <summary>A rival without a player.</summary>
    [Stage("RaceMechanics")]
    static async Task RivalAlone(Stage stage)
    {
        await stage.StartGame(level: 2);
        EventManager.ChangeScreen?.Invoke(ScreenType.None);      // the driving screen is about a player's car
        // The mode is switched before its scene is loaded. The way back below changes to the main
        // scene, unloads this one and only then switches the mode.
        await ModeSwitcher.Instance!.SwitchModeAsync(GameMode.RaceMechanics, transition: false, forceRebuild: true);
        EventManager.ChangeSceneAdditive!(SceneType.RaceMechanics);
        await stage.Step("a rival is built", 0);
        await Wait.Until(() => RaceOpponentCoordinator.Current?.OpponentVehicle is not null);
        var rival = RaceOpponentCoordinator.Current!.OpponentVehicle!;
        // The camera gets the rival as its target, since this mode has no player's car to follow.
        DVK_SceneManager.Instance.ActivePlayerCamera!.SetTarget(rival);
        await Wait.Until(() => RaceOpponentCoordinator.Current.IsOpponentMovementStarted);
        stage.Check(UIDragCounter.Instance is not null, "the start is counted down without a race's screen");
        await stage.Step("it drives", 8);
        // Standing at the start isn't enough: the rival must have come more than 30 metres past
        // it.
        stage.Check(rival.Transform.Position.X > RaceBuilder.RaceStartDistanceMeters + 30, "the rival needs nobody to race against");

        EventManager.ChangeSceneAdditive(SceneType.Main);
        EventManager.UnloadScene!(SceneType.RaceMechanics);
        await ModeSwitcher.Instance.SwitchModeAsync(GameMode.Idle, transition: false, forceRebuild: true);
        await stage.Step("on the road again", 2);
        stage.Check(DVK_GameInputProvider.CarOnRoad is not null, "the player has his car back");
    }
}
