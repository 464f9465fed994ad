using static Hairpin.Game.ProjectBuilder;

namespace Hairpin.Content;

/// <summary>Fetches a content pack from the service on this machine, which <c>tools/service</c> starts, and opens the scene in it.</summary>
static class PackStage
{
    const string Pack = "village", SceneKey = "Square";

    [Stage("ContentPack")]
    static async Task ContentPack(Stage stage)
    {
        var words = Kit.Paragraph(Box.Fill.Strip(1380, 200, width: 960), "", Theme.Number);
        var bar = Kit.LoadingBar(Box.Fill.Strip(1720, 62, width: 840));
        await RenderingStages.OpenRoad(stage);
        stage.Show(Kit.Layer("Words", Sorting.Screen, words, bar));
        bar.Fill.FillAmount = 0;

        var assets = stage.Get<ProjectBuilder>();
        if (stage.Get<SDKConfiguration>().PackService.Length == 0)
        {
            await Say("No service for content packs is set. Start tools/service, and this stage with its data folder.");
            return;
        }

        await AddressableUtils.InitializeAsync();
        await CheckAndUpdateRemoteCatalogs(CancellationToken.None);
        await Fetch("a pack that doesn't exist", "nowhere", RemoteContentStatus.Error);
        using (var cancelled = new CancellationTokenSource())
            await Fetch("a pack that the player doesn't wait for", Pack, RemoteContentStatus.Cancelled, cancelled);
        await Fetch("the pack", Pack, RemoteContentStatus.Downloaded);

        var scene = await assets.LoadEnvironmentSceneAsync(SceneKey, SceneLoadMode.Additive);
        await Say($"The scene {SceneKey} from the pack", seconds: 5);
        stage.Check(scene.Roots.Count > 0, "the scene has come");
        await assets.UnloadEnvironmentSceneAsync(SceneKey);
        await Say("The scene is closed");
        stage.Check(!scene.IsLoaded, "the scene is gone");

        async Task Fetch(string what, string pack, RemoteContentStatus expected, CancellationTokenSource? cancelled = null)
        {
            var (last, size) = (RemoteContentStatus.Checking, 0f);
            bar.Fill.FillAmount = 0;
            await DownloadRemoteAssetsAsync([pack], Hear, (_, bytes) => bar.Fill.FillAmount = bytes / size, cancelled?.Token ?? default);
            await Say($"Fetching {what}: {last}");
            stage.Check(last == expected, $"it ends as {expected}");

            void Hear(RemoteContentStatus status, float megabytes)
            {
                last = status;
                if (status != RemoteContentStatus.Downloading) return;
                size = megabytes * (1 << 20);
                cancelled?.Cancel();
            }
        }

        async Task Say(string text, double seconds = 2)
        {
            words.Value = text;
            await stage.Step(text, seconds);
        }
    }
}
