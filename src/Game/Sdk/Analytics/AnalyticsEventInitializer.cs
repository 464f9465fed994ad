namespace Hairpin.Game;

/// <summary>Reports the first car as unlocked, once in the life of an installation: no car switch ever does.</summary>
public sealed class AnalyticsEventInitializer : Component
{
    const string FirstBootKey = "FirstBootFAE";

    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;

    protected override void Started()
    {
        if (Preferences.GetInt(FirstBootKey, 1) != 1 || _currentLevelID.Value != 1) return;
        Preferences.SetInt(FirstBootKey, 0);
        VelloranAPI.TrackEvent("carUnl");
    }
}
