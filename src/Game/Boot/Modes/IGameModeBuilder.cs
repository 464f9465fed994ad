namespace Hairpin.Game;

/// <summary>Something that tidies up before its mode is left.</summary>
public interface ITeardownable
{
    /// <summary>Called once, before the mode's objects are destroyed. A failure here never stops that.</summary>
    Task TearDownAsync(CancellationToken token);
}

/// <summary>The component on the root of a mode's template. One instance serves one visit to its mode.</summary>
public interface IGameModeBuilder : ITeardownable
{
    /// <summary>The token ends when the mode is torn down.</summary>
    Task PrepareAsync(CancellationToken token);

    /// <summary>Starts the real build and returns at once.</summary>
    void Build();
}
