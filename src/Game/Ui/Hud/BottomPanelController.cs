namespace Hairpin.Game;

/// <summary>Opens the upgrade panel whenever the driving screen comes back, once no tuning step is being shown.</summary>
public sealed class BottomPanelController : Component
{
    /// <summary>Whoever leads to the road may have another panel opened there, once.</summary>
    [ThreadStatic] public static PanelType Next;

    protected override void Enabled() => OpenUpgrades(WhileEnabled).Forget();

    static async Task OpenUpgrades(CancellationToken token)
    {
        await Wait.Frame(token);
        await Wait.Until(() => !EventManager.ApplyingTuning, token);
        EventManager.OnPanelChanged?.Invoke(Next);
        Next = PanelType.Upgrade;
    }
}
