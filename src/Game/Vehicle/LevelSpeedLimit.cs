namespace Hairpin.Game;

/// <summary>Holds its car to the speed of the level. One body serves several levels, so the limit can't be part of its preset.</summary>
public sealed class LevelSpeedLimit : DVK_Core
{
    [Inject] ILevelSettingsProvider _levelSettings = null!;

    LevelSettings? _applied;

    protected override void Frame()
    {
        // A new preset takes the limit away.
        if (_levelSettings.LevelSettings is not { } level || (level == _applied && CarController.limitMaxSpeed)) return;

        _applied = level;
        CarController.SetSpeedLimit(level.IdleSpeed);
    }
}
