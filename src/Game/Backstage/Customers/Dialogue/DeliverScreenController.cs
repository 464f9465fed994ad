/*
 * Starts the talk as soon as the screen is set up: backdrop, truck and customer move together, and
 * nothing waits for the truck to arrive.
 */
namespace Hairpin.Game;

/// <summary>A customer gets his cars.</summary>
public sealed class DeliverScreenController : CustomerDialogueController
{
    public override void Initialize()
    {
        base.Initialize();
        StartSequence();
    }

    public void StartSequence()
    {
        PlayBackgroundAnimation();
        EventManager.ActivateTruckAnimation?.Invoke();
        StartCustomerSequenceDirectly();
    }

    public override void EndConversation()
    {
        EventManager.DeliverCarsOpened = false;
        EventManager.PauseGame?.Invoke();
    }

    /// <summary>
    /// Lowers the flag also when the screen goes before the talk has ended.
    /// </summary>
    protected override void Destroyed() => EventManager.DeliverCarsOpened = false;

    protected override IEnumerable<string> LinesOf(CustomerInfo customer) => [customer.DeliverOrderMessage1, customer.DeliverOrderMessage2];
}
