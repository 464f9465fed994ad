namespace Hairpin.Game;

/// <summary>Reports the first car as unlocked, once in the life of an installation: no car switch ever does.</summary>
public sealed class AnalyticsEventInitializer : Component
{
    const string FirstBootKey = "FirstBootFAE";

    [Inject("carID")] GenericParameter<int> _carID = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("garageID")] GenericParameter<int> _garageID = null!;

    static bool FirstBoot
    {
        get => Preferences.GetInt(FirstBootKey, 1) == 1;
        set => Preferences.SetInt(FirstBootKey, value ? 1 : 0);
    }

    protected override void Started() => Report().Forget();

    async Task Report()
    {
        await Wait.Frames(2, Lifetime);
        _carID.Value = _currentLevelID.Value;
        if (!FirstBoot || _currentLevelID.Value != 1) return;
        _garageID.Value = 1;
        FirstBoot = false;
        VelloranAPI.TrackEvent("carUnl");
    }
}
