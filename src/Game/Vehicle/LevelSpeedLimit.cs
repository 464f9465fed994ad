namespace Hairpin.Game;

/// <summary>
/// Holds its car to the speed of the level, and on the road lets it go faster with each horsepower that the player has added to the car,
/// up to its last wall. In a race it has no more than the rival.
/// </summary>
/// <remarks>One body serves several levels, so the limit can't be part of its preset.</remarks>
public sealed class LevelSpeedLimit : DVK_Core
{
    /// <summary>Of the level's speed: what all the power that the road asks for adds to it.</summary>
    const float LargestGain = 0.2f;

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
        var added = _stats.GetFinalPower() - _stats.GetFirstPower(level);
        return level.IdleSpeed * (1 + LargestGain * Maths.Clamp01(added / level.PowerToAdd));
    }
}
