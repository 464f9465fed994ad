/*
 * Starts Velloran as soon as the component is enabled, and hands it callbacks through which it can
 * ask for the game's values. Parameters and events are named by text, which IsDefined turns into
 * enum members before the injected AnalyticContainer is read or written. A name that it doesn't
 * know is logged as a warning, and the container is left alone.
 */
namespace Hairpin.Game;

/// <summary>Starts the outside services with the game, and tells them the game's values.</summary>
public sealed class SDKController : Component, IVelloranDelegateProvider
{
    [Inject] AnalyticContainer _analyticContainer = null!;

    public static bool IsSdksReady() => VelloranAPI.IsInitialized;

    public void StartSdks()
    {
        VelloranAPI.StartLogStoring();
        AddClockOptions();
        VelloranAPI.InitializeVelloran(new()
        {
            GetParameter = GetParameter,
            GetParametersForEvent = GetParametersForEvent,
            UserExistBeforeSDK = UserExistBeforeSDK,
        });
    }

    /// <summary>
    /// The preference counts as 1 while it is absent, so only a stored 0 gives true.
    /// </summary>
    public static bool UserExistBeforeSDK() => Preferences.GetInt("FirstPopUp", 1) == 0;

    public string? GetParameter(string paramName) =>
        IsDefined<AnalyticParameterTypeEnum>("Parameter", paramName, out var id) ? _analyticContainer.Get(id) : null;

    public void SetParameter(string paramName, string paramValue)
    {
        if (IsDefined<AnalyticParameterTypeEnum>("Parameter", paramName, out var id)) _analyticContainer.Set(id, paramValue);
    }

    /// <summary>
    /// An unknown event gives an empty dictionary, where GetParameter gives null for an unknown
    /// parameter.
    /// </summary>
    public Dictionary<string, string> GetParametersForEvent(string eventName) =>
        IsDefined<AnalyticEventTypeEnum>("Event", eventName, out var id) ? _analyticContainer.GetParametersForEvent(id) : [];

    // By now everybody who wants to hear of the first events does.
    protected override void Enabled() => StartSdks();

    static void AddClockOptions()
    {
        VelloranAPI.AddDebugMethod("Add Week", () => Quillon.AddWeek(1), "");
        VelloranAPI.AddDebugMethod("Add Day", () => Quillon.AddDay(1), "");
        VelloranAPI.AddDebugMethod("Add Hour", () => Quillon.AddHour(1), "");
        VelloranAPI.AddDebugMethod("Add Minutes", () => Quillon.AddMinutes(1), "");
        VelloranAPI.AddDebugMethod("Add Seconds", () => Quillon.AddSeconds(1), "");
        // The order of the two conditions keeps TimeFetchedFromServer from being read before
        // Quillon is initialized.
        VelloranAPI.AddDebugInfo("QuillonFetch", () => Quillon.IsInitialized && Quillon.TimeFetchedFromServer, "");
    }

    /// <summary>
    /// TryParse alone also takes a number written as text, even one that belongs to no member;
    /// Enum.IsDefined turns that away. The number of a real member still passes, and names must
    /// match in case.
    /// </summary>
    static bool IsDefined<T>(string kind, string name, out T id) where T : struct, Enum
    {
        if (Enum.TryParse(name, out id) && Enum.IsDefined(id)) return true;
        var vocabulary = typeof(T) == typeof(AnalyticEventTypeEnum) ? "AnalyticsEventTypeEnum" : "AnalyticsParameterEnum";
        Log.Warning($"{kind} {name} is not defined in {vocabulary}.");
        return false;
    }
}
