namespace Hairpin.Game;

/// <summary>
/// Puts the hub into the state of a load that is about to begin. Every game starts from a cleared hub, so only the values that differ
/// from their defaults need setting.
/// </summary>
[Order(-1000)]
public sealed class StaticBooleanSetter : Component
{
    protected override void Created()
    {
        EventManager.IsStartupLoading = true;
        EventManager.QuestPanelActivity = false;
    }
}
