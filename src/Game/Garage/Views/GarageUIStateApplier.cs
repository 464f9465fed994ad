namespace Hairpin.Game;

/// <summary>The views that the garage's screens may be in.</summary>
public static class GarageUIStateKeys
{
    public const string None = "None";

    /// <summary>The car on show can be unlocked.</summary>
    public const string NextLevel = "NextLevel";

    public const string NewGarage = "NewGarage";
    public const string CurrentLevel = "CurrentLevel";
    public const string CustomerGarage = "CustomerGarage";
}

/// <summary>What is shown and what is hidden in a view.</summary>
public sealed record StatePatch(IReadOnlyList<SceneObject> Show, IReadOnlyList<SceneObject> Hide)
{
    public void Apply()
    {
        foreach (var shown in Show.Where(each => each.Lives())) shown.Active = true;
        foreach (var hidden in Hide.Where(each => each.Lives())) hidden.Active = false;
    }
}

/// <summary>The patch of one view.</summary>
public sealed record StatePatchEntry(string Key, StatePatch Patch);

/// <summary>Puts a screen into one of its views. Each is a patch over the ordinary one.</summary>
public sealed class GarageUIStateApplier : Component
{
    public required StatePatch NoneView { get; init; }

    /// <summary>Of two with the same key, the later one counts.</summary>
    public IReadOnlyList<StatePatchEntry> Patches { get; init; } = [];

    public string CurrentState { get; private set; } = GarageUIStateKeys.None;

    /// <summary>A view without a patch is the ordinary one.</summary>
    public void SetState(string? key)
    {
        CurrentState = string.IsNullOrEmpty(key) ? GarageUIStateKeys.None : key;
        NoneView.Apply();
        Patches.LastOrDefault(entry => entry.Key == CurrentState)?.Patch.Apply();
    }
}
