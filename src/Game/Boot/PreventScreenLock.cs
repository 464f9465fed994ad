namespace Hairpin.Game;

/// <summary>Keeps the screen from going dark while the game runs.</summary>
public sealed class PreventScreenLock : Component
{
    protected override void Started() => Application.StaysAwake = true;
}
