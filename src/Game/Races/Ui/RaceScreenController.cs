namespace Hairpin.Game;

/// <summary>The screen over a race. Whenever it comes up, its lesson looks whether it is wanted.</summary>
public sealed class RaceScreenController : Component, IInitializable
{
    public void Initialize() => GetInChildren<RaceInsideInfoTutorial>()?.RaceStarted();
}
