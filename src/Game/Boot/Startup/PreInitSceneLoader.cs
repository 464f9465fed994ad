namespace Hairpin.Game;

/// <summary>
/// The first step of the start: shows the loading screen, waits for the outside services, and hands over to the Init scene.
/// </summary>
public sealed class PreInitSceneLoader : Component
{
    const float CreepSeconds = 4;

    [Inject] SceneMap _scenes = null!;

    protected override void Created() => EventManager.ChangeScreen?.Invoke(ScreenType.Loading);

    protected override void Started() => LoadScene().Forget();

    async Task LoadScene()
    {
        await Wait.Frame(Lifetime);

        // The services give up by themselves when they hang; meanwhile the bar creeps, so that the game looks alive.
        var waitStart = Time.Unscaled;
        while (!VelloranAPI.IsInitialized)
        {
            LoadingProgressRunner.ReportSegmentProgress((float)(Time.Unscaled - waitStart) / CreepSeconds, 0.10f, 0.14f);
            await Wait.Frame(Lifetime);
        }
        LoadingProgressRunner.Report(0.15f);

        try
        {
            _scenes.Load(SceneType.Init);
            SceneObject.Scene!.Unload();
        }
        catch (Exception error)
        {
            Log.Error("The start", error);
            FailureNotice.Show(error, retry: () => LoadScene().Forget());
        }
    }
}
