namespace Hairpin.Game;

/// <summary>Opens the upgrade panel whenever the driving screen comes back, once no tuning step is being shown.</summary>
public sealed class BottomPanelController : Component
{
    protected override void Enabled() => OpenUpgrades(WhileEnabled).Forget();

    static async Task OpenUpgrades(CancellationToken token)
    {
        await Wait.Frame(token);
        await Wait.Until(() => !EventManager.ApplyingTuning, token);
        EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
    }
}
