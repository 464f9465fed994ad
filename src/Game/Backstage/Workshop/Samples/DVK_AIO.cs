namespace Hairpin.Game;

/// <summary>The demo menu. There is one, and it outlives the scenes that it opens.</summary>
public sealed class DVK_AIO : DVK_Core
{
    [ThreadStatic] static DVK_AIO? instance;

    DemoScenes.Loading? async;

    /// <summary>The list of scenes, and the button that leads back to it.</summary>
    public required SceneObject levels { get; init; }

    public required SceneObject back { get; init; }

    // Two more lists: what they lead to isn't there yet
    public IReadOnlyList<Control> sharedLevels { get; init; } = [];
    public IReadOnlyList<Control> onlineLevels { get; init; } = [];

    /// <summary>How far the next scene has come.</summary>
    public required Slider slider { get; init; }

    public void LoadLevel(string levelName) => async = DemoScenes.Load(levelName);

    /// <summary>Shows a menu in place of the list.</summary>
    public void ToggleMenu(SceneObject menu)
    {
        levels.Active = back.Active = false;
        menu.Active = true;
    }

    public void Quit() => Application.Quit();

    protected override void Started()
    {
        if (instance.Lives())
        {
            SceneObject.Destroy();
            return;
        }

        instance = this;
        Scene.Persistent.Add(SceneObject.Root);
        foreach (var level in sharedLevels.Concat(onlineLevels)) level.Interactable = false;
    }

    protected override void Frame()
    {
        var isLoading = async is { IsDone: false };
        slider.SceneObject.Active = isLoading;
        if (isLoading) slider.SetValueWithoutNotify(async!.Progress);
    }
}
