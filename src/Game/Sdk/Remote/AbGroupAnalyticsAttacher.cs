namespace Hairpin.Game;

/// <summary>Reports the player's group in the first experiment, once in each session.</summary>
public sealed class AbGroupAnalyticsAttacher : Component
{
    [Inject("abGroupName")] GenericParameter<string> _abGroupName = null!;

    protected override void Started() => Attach().Forget();

    async Task Attach()
    {
        await Wait.Until(() => VelloranAPI.IsInitialized, Lifetime);
        if (!VelloranAPI.TryGetExperiments(out var experiments) || experiments.Primary is not { } primary) return;
        _abGroupName.Value = primary.Value;
        VelloranAPI.TrackEvent("abGroup");
    }
}
