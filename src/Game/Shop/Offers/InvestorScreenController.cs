/*
 * Shows the waiting investor's offer and passes the answer on to InvestorManager. Accepting starts
 * a clip, and the screen closes once the manager announces that the offer was accepted; declining
 * just returns to the recent main screen.
 */
namespace Hairpin.Game;

/// <summary>The investor says what he brings, and waits for an answer.</summary>
public sealed class InvestorScreenController : Component, IInitializable
{
    [Inject] InvestorManager _investors = null!;

    public required Text Amount { get; init; }

    /// <summary>For how long a boost works; hidden for money.</summary>
    public required Text Duration { get; init; }

    public required Button AcceptButton { get; init; }
    public required Button CloseButton { get; init; }

    public void Initialize()
    {
        var offer = _investors.Current!;
        // Written once for each Initialize. InvestorManager brings a money amount up to date just
        // before it asks for this screen.
        Amount.Value = _investors.WordsOf(offer);
        Duration.SceneObject.Active = offer.Type == InvestorType.Boost;
        Duration.Value = GameUtilities.FormatTime(TimeSpan.FromSeconds(EventManager.GetIncomeBoostDuration()));
        EventManager.OnInvestorScreenOpened?.Invoke();
    }

    protected override void Listen(Wires wires)
    {
        // This doesn't close the screen: after a clip that wasn't watched to its end, the investor
        // can still be asked again.
        wires.On(ref AcceptButton.Clicked, _investors.Watch);
        wires.On(ref CloseButton.Clicked, Close);
        wires.On(ref EventManager.OnInvestorOfferAccepted, Close);
    }

    protected override void Disabled() => EventManager.OnInvestorScreenClosed?.Invoke();

    static void Close() => EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);
}
