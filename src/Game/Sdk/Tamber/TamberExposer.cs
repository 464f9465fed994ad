using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Hairpin.Game;

/// <summary>
/// The plug-in that carries events to the service: it queues them, sends them in batches with what is known of the device, and tries
/// again later when that fails. Without a service it only counts the sessions.
/// </summary>
public sealed class TamberExposer(string service)
{
    const int MostInABatch = 50;
    const double AnswerLimitSeconds = 10;
    const double LongestPause = 300;

    const string SessionKey = "Tamber_SessionCount";

    readonly EventQueue _queue = new();
    string _projectNumber = "";
    JToken? _metadata, _mmpInformation;
    Task _sending = Task.CompletedTask;
    bool _isPaused, _isUrgent;
    double _playtime, _oldestSince, _playtimeSentAt, _nextTry;
    int _failures;

    public string AppIdentifier { get; set; } = "";
    public string DeviceId { get; set; } = "";
    public bool? UserExistBeforeSDK { get; set; }
    public int TamberQueueSize { get; set; } = 5;
    public int TamberQueueTimer { get; set; } = 15;

    /// <summary>Every so many seconds of play the service is told how long it has been; 0 for never.</summary>
    public int PlaytimeSendInterval { get; set; }

    public TamberEndpointType EndpointType { get; set; } = TamberEndpointType.LB;
    public TamberEnvironment EnvironmentType { get; set; } = TamberEnvironment.Production;

    /// <summary>How often the game has been opened, with this time.</summary>
    public int SessionCount { get; private set; }

    /// <summary>Seconds in this session, without those in the background.</summary>
    public int SessionPlaytime => (int)_playtime;

    /// <summary>How many events the service hasn't had yet.</summary>
    public int WaitingCount => _queue.Count;

    bool IsDue => _queue.Count > 0 && (_isUrgent || _queue.Count >= TamberQueueSize || Time.Unscaled >= _oldestSince + TamberQueueTimer)
        || (PlaytimeSendInterval > 0 && _playtime >= _playtimeSentAt + PlaytimeSendInterval);

    public void Initialize(string projectNumber, Action success, Action deviceCheck)
    {
        _projectNumber = projectNumber;
        SessionCount = Preferences.GetInt(SessionKey) + 1;
        Preferences.SetInt(SessionKey, SessionCount);
        success();
        deviceCheck();
    }

    public void SetMetadata(string encoded) => _metadata = JToken.Parse(TamberData.Decode(encoded));

    public void EnqueueTamber(string encoded)
    {
        if (service == "") return;
        if (_queue.Count == 0) _oldestSince = Time.Unscaled;
        var record = JObject.Parse(TamberData.Decode(encoded));
        record["time"] = Time.DeviceUtcNow;
        record["session"] = SessionCount;
        _queue.Add(record.ToString(Formatting.None));
    }

    /// <summary>Sends it with the next frame, and all that waited with it.</summary>
    public void ImmediateTamber(string encoded)
    {
        EnqueueTamber(encoded);
        _isUrgent = true;
    }

    /// <summary>Goes along with every batch from now on.</summary>
    public void MMPInformationTamber(string payload) =>
        _mmpInformation = JToken.Parse(TamberData.Decode(JsonConvert.DeserializeObject<TamberAdjustInformationPayload>(payload)!.Data));

    public void OnEnginePause() => _isPaused = true;

    public void OnEngineResume() => _isPaused = false;

    /// <summary>The player may be leaving: what waits goes now.</summary>
    public void OnEngineLostFocus() => _isUrgent = true;

    /// <summary>The player is back, and the network may be too: what waits is sent at once.</summary>
    public void OnEngineGainFocus() => _nextTry = 0;

    /// <summary>Nobody would hear the answer any more, and the events would be sent a second time.</summary>
    public void OnEngineQuit() => _nextTry = double.MaxValue;

    public void OnEngineFrame()
    {
        if (!_isPaused) _playtime += Time.UnscaledDelta;
        if (service == "" || !_sending.IsCompleted || Time.Unscaled < _nextTry || !IsDue) return;
        _sending = Send();
        _sending.Forget();
    }

    /// <summary>A damaged event is lost alone; the batch goes on without it.</summary>
    static JObject? TryParse(string text)
    {
        try
        {
            return JObject.Parse(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    async Task Send()
    {
        // Whatever goes wrong from here on, the next try waits, and each time longer.
        _nextTry = Time.Unscaled + Math.Min(LongestPause, TamberQueueTimer * Math.Pow(2, _failures++));
        _isUrgent &= _queue.Count > MostInABatch;
        _playtimeSentAt = _playtime;
        var end = _queue.First + Math.Min(MostInABatch, _queue.Count);
        var batch = new
        {
            project = _projectNumber,
            appId = AppIdentifier,
            deviceId = DeviceId,
            environment = $"{EnvironmentType}",
            endpoint = $"{EndpointType}",
            userExistedBeforeSdk = UserExistBeforeSDK,
            session = SessionCount,
            playtime = SessionPlaytime,
            first = _queue.First,
            metadata = _metadata,
            mmp = _mmpInformation,
            events = _queue.Oldest(MostInABatch).Select(TryParse).OfType<JObject>().ToList(),
        };
        var url = WebService.AddressOf(service, "general/events");
        var answer = await WebService.Send(url, batch, AnswerLimitSeconds, TamberBootStrap.Instance.Token);
        if (WebService.IsTaken(ref answer))
        {
            _queue.RemoveUntil(end);
            (_failures, _nextTry, _oldestSince) = (0, 0, Time.Unscaled);
        }
        else
        {
            TamberLogger.Log($"{_queue.Count} events go on waiting: {answer.Error}");
        }
    }
}
