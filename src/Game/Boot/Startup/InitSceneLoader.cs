namespace Hairpin.Game;

/// <summary>
/// The second step of the start: loads what must be there from the first moment, opens the main scene and hands over to it. It stands in
/// the Init scene, which is gone when the player drives.
/// </summary>
public sealed class InitSceneLoader : Component
{
    public const string LoadingTimer = "Loading";

    [Inject] SceneLoader _sceneLoader = null!;
    [Inject] ProjectBuilder _assets = null!;

    protected override void Started() => StartAsync().Forget();

    async Task StartAsync()
    {
        try
        {
            PerformanceTimer.Start(LoadingTimer);
            await LoadingProgressRunner.Step(0.20f, Lifetime);
            if (!_assets.IsInitialized)
                await _assets.Initialize(done => LoadingProgressRunner.ReportSegmentProgress(done, 0.20f, 0.25f), Lifetime);
            _sceneLoader.Load(SceneType.Main);
            await LoadingProgressRunner.Step(0.40f, Lifetime);
            await _sceneLoader.PrepareMainScene();
            PerformanceTimer.Stop(LoadingTimer);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error("The start", error);
            FailureNotice.Show(error, retry: () => StartAsync().Forget());
        }
    }
}
