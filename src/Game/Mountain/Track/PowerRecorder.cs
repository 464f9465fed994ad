namespace Hairpin.Game;

/// <summary>For developers: notes the car's power at every metre of its hill, to lay it beside the hill's difficulty.</summary>
public sealed class PowerRecorder : Component
{
    const float Interval = 1;

    HeightDifficultySO? _hill;
    float _lastDistance;

    protected override void Disabled() => _hill?.EndPowerRecording();

    protected override void Frame()
    {
        if (EventManager.MountainManager is not { } mountain || mountain.GetCurrentHeightDifficulty() is not { } hill) return;
        if (hill != _hill)
        {
            _hill?.EndPowerRecording();
            (_hill, _lastDistance) = (hill, -Interval);
            hill.StartPowerRecording();
        }
        var distance = MathF.Round(mountain.GetSegmentRelativeDistance(mountain.CurrentDistance) / Interval) * Interval;
        if (distance < _lastDistance + Interval || Scene.Find<DVK_GameInputProvider>() is not { } input) return;
        hill.RecordPowerData(distance, input.CurrentPower);
        _lastDistance = distance;
    }
}
