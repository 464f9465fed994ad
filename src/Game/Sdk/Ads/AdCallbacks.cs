namespace Hairpin.Game;

/// <summary>What a request wants to hear of its advertisement. Each is called once at most.</summary>
public sealed class AdCallbacks : Dictionary<AdMoment, Action?>
{
    /// <summary>Called just before that of <see cref="AdMoment.RevenuePaid"/>.</summary>
    public Action<VelloranAPI.AdRevenue>? Paid { get; set; }

    /// <summary>Calls what waits for this moment. One that fails keeps nobody else from being called.</summary>
    public void Call(AdMoment moment)
    {
        if (!Remove(moment, out var waiting)) return;
        foreach (var callback in Delegate.EnumerateInvocationList(waiting))
        {
            try
            {
                callback();
            }
            catch (Exception error)
            {
                Log.Error($"What follows an advertisement that is {moment}", error);
            }
        }
    }
}
