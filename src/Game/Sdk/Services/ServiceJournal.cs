namespace Hairpin.Game;

/// <summary>Something that an outside service was told.</summary>
public readonly record struct ServiceCall(double Time, SdkType Service, string What);

/// <summary>
/// What the outside services would have been told. Nothing leaves the machine: our providers only write their calls down here, for the
/// developer's page and for tests.
/// </summary>
public sealed class ServiceJournal
{
    const int MostKept = 300;

    readonly Queue<ServiceCall> _calls = [];

    /// <summary>The latest ones, the oldest first.</summary>
    public IReadOnlyCollection<ServiceCall> Calls => _calls;

    public void Note(SdkType service, string what)
    {
        if (_calls.Count == MostKept) _calls.Dequeue();
        _calls.Enqueue(new(Time.Unscaled, service, what));
    }
}
