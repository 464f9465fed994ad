/*
 * Show raises EventManager.Transitioning and starts two tasks bound to WhileEnabled: one moves the
 * dots, the other lowers the flag after CoverSeconds. Disabled lowers it too, however early the
 * screen goes.
 */
namespace Hairpin.Game;

/// <summary>The screen that covers a change of mode. The change begins once it has stood for half a second.</summary>
public sealed class TransitionScreenController : UIScreen
{
    const float CoverSeconds = 0.5f;
    const float SecondsPerDot = 0.15f;
    const int MostDots = 3;

    public required Text LoadingText { get; init; }

    public override void Show()
    {
        base.Show();
        EventManager.Transitioning = true;
        AnimateDots(WhileEnabled).Forget();
        EndTransitioning(WhileEnabled).Forget();
    }

    protected override void Disabled()
    {
        EventManager.Transitioning = false;
        EventSystem.ShowsAnew(EventSystem.SecondsToLook);
    }

    static async Task EndTransitioning(CancellationToken token)
    {
        await Wait.Seconds(CoverSeconds, token);
        // While GarageToIdleTransitionActive is set, the flag is left for Disabled to lower.
        if (!EventManager.GarageToIdleTransitionActive) EventManager.Transitioning = false;
    }

    async Task AnimateDots(CancellationToken token)
    {
        // Shows 1, 2, 3, then (3 + 1) % 4 = 0 dots, and goes round until the token is cancelled.
        for (var count = 1; ; count = (count + 1) % (MostDots + 1))
        {
            LoadingText.SetTerm("Boot/Loading", new string('.', count));
            await Wait.Seconds(SecondsPerDot, token);
        }
    }
}
