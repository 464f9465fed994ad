namespace Hairpin.Game;

/// <summary>The workshop's scenes. Each is an asset by its name, and takes the place of the one that is open.</summary>
public static class DemoScenes
{
    public const string Container = "Workshop";

    /// <summary>A scene on its way.</summary>
    public sealed class Loading
    {
        /// <summary>From 0 to 1.</summary>
        public float Progress { get; internal set; }

        public bool IsDone => Progress == 1;
    }

    public static Loading Load(string name)
    {
        var loading = new Loading();
        Open(name, loading).Forget();
        return loading;
    }

    static async Task Open(string name, Loading loading)
    {
        try
        {
            loading.Progress = 0.1f;
            var template = await ProjectBuilder.LoadGameAssetAsync<Template>(Container, name)
                ?? throw new ReadableException($"There is no scene \"{name}\" in the workshop.");
            loading.Progress = 0.9f;
            await Wait.Frame();
            var root = template.Build();
            Scene.Active.Unload();
            Scene.Load(name, root);
            ProjectBuilder.ReleaseGameAsset(Container, name);
        }
        finally
        {
            loading.Progress = 1;
        }
    }
}
