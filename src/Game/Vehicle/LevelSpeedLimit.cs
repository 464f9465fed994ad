namespace Hairpin.Game;

/// <summary>
/// Holds its car to the speed of the level, and on the road lets it go faster with each horsepower that the player has added to the car.
/// In a race it has no more than the rival.
/// </summary>
/// <remarks>One body serves several levels, so the limit can't be part of its preset.</remarks>
public sealed class LevelSpeedLimit : DVK_Core
{
    const float KmhPerHorsepower = 0.05f;

    /// <summary>Of the level's speed: no power goes beyond it.</summary>
    const float LargestShare = 1.2f;

    [Inject] ILevelSettingsProvider _stats = null!;

    float _applied;

    protected override void Frame()
    {
        if (_stats.LevelSettings is not { } level) return;

        // A new preset takes the limit away.
        var limit = EventManager.RaceModeLoaded ? level.IdleSpeed : LimitOnTheRoad(level);
        if (limit == _applied && CarController.limitMaxSpeed) return;

        _applied = limit;
        CarController.SetSpeedLimit(limit);
    }

    float LimitOnTheRoad(LevelSettings level)
    {
        var added = MathF.Max(_stats.GetFinalPower() - _stats.GetFirstPower(level), 0);
        return MathF.Min(level.IdleSpeed + added * KmhPerHorsepower, level.IdleSpeed * LargestShare);
    }
}
