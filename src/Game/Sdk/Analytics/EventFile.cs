using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>
/// Where analytics events end: a line of JSON each in the data folder. Nothing leaves the machine. Lines are written in batches beside
/// the frames; a full file replaces the one before it. Who wants none says so in the settings.
/// </summary>
[Order(-950)]
public sealed class EventFile : Component
{
    public const string FileName = "events.jsonl";

    const double SecondsPerBatch = 10;
    const long LargestFile = 1 << 20;

    [Inject] SDKConfiguration _configuration = null!;

    readonly string _path = Path.Combine(Application.DataFolder, FileName);
    List<object> _batch = [];
    Task _writing = Task.CompletedTask;
    double _nextWrite = SecondsPerBatch;

    protected override void Enabled() => VelloranAPI.OnEventTrack += Note;

    protected override void Disabled()
    {
        VelloranAPI.OnEventTrack -= Note;
        _writing.Wait();
        Append(_batch);
        _batch.Clear();
    }

    protected override void Frame()
    {
        if (_batch.Count == 0 || Time.Unscaled < _nextWrite || !_writing.IsCompleted) return;
        _nextWrite = Time.Unscaled + SecondsPerBatch;
        Write(_batch);
        _batch = [];
    }

    void Note(TrackedEventLog tracked)
    {
        if (!_configuration.KeepsEvents) return;
        _batch.Add(new { time = Time.DeviceUtcNow, name = tracked.EventName, parameters = tracked.Parameters });
    }

    void Write(List<object> batch) => _writing = Task.Run(() => Append(batch));

    void Append(List<object> batch)
    {
        if (batch.Count == 0) return;
        try
        {
            if (new FileInfo(_path) is { Exists: true, Length: > LargestFile }) File.Move(_path, _path + ".old", overwrite: true);
            File.AppendAllLines(_path, batch.Select(JsonConvert.SerializeObject));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Statistics are not worth troubling the player; a folder that can't be written is reported by the saved game.
        }
    }
}
