namespace Hairpin.Game;

/// <summary>Counts the session and reports its start.</summary>
public sealed class Managers : Component
{
    [Inject("sessionCountKey")] GenericParameter<int> _sessionCount = null!;
    [Inject("deviceId")] GenericParameter<string> _deviceId = null!;
    [Inject("currentVersionNumber")] GenericParameter<string> _currentVersionNumber = null!;

    protected override void Started() => StartAsync().Forget();

    async Task StartAsync()
    {
        await Wait.Frames(3, Lifetime);
        _sessionCount.Value++;
        _deviceId.Value = VelloranAPI.DeviceId;
        _currentVersionNumber.Value = VersionInfoService.GetVersionInfo().BuildVersion;
        SaveSystem.SaveParameterAsset("sessionCountKey", _sessionCount);
        VelloranAPI.TrackEvent("sessStart");
    }
}
