namespace Hairpin.Game;

/// <summary>
/// What can go wrong with the outside services. None of it stops the game, so it is logged and not thrown; a service that can't be
/// reached is no fault, so that is a warning.
/// </summary>
static class Errors
{
    const string Prefix = "[Velloran] ERROR: ";

    public static void VelloranAlreadyInitialized() => Report("Velloran already initialized.");

    public static void SdkInitializerRunnedTwice(SdkType type) => Report($"Sdk Initializer Runned Twice. {type}");

    public static void FacebookNotInitialized() => Report("FacebookSDK couldn't initialized.");

    public static void TamberRemoteConfigNotFetched(string message) =>
        Log.Warning($"{Prefix}Tamber Remote config fetch failed. Message: {message}");

    public static void TrackMeasurementEventFailed(string text) => Report($"Event token {text} failed.");

    public static void ParametersDictionaryIsNull(string eventName) =>
        Report($"Parameter dictionary is null on event request: {eventName}");

    public static void UnknownExperimentKey(string text) => Report($"Unknown experiment key: {text}");

    public static void UserTagsParseError(string stored) => Report($"couldn't parse user tags. value: {stored}");

    public static void GetAttributionTimeout() => Log.Warning($"{Prefix}Get Attribution timed out");

    public static void MediationSdkNotFound() => Report("Mediation SDK not found");

    public static void ErrorWhileSendingBugReport(string message) => Report($"could not send bug report: {message}");

    static void Report(string text) => Log.Error(Prefix + text);
}
