namespace Hairpin.Game;

/// <summary>
/// Events that wait for the service. Each is saved with the frame in which it happened, so that a killed game sends it next time. There
/// is an end to their number: of a player who is never online only the latest are kept.
/// </summary>
sealed class EventQueue
{
    public const int MostWaiting = 300;

    const string FirstKey = "Tamber_QueueFirst", EndKey = "Tamber_QueueEnd", Family = "Tamber_Queue_";

    int _end = Preferences.GetInt(EndKey);

    public EventQueue()
    {
        First = Preferences.GetInt(FirstKey);
        if (_end >= First && _end <= (long)First + MostWaiting) return;

        // The numbers are damaged. Nobody knows any more which events they meant.
        First = _end = 0;
        foreach (var key in Preferences.Keys.Where(key => key.StartsWith(Family, StringComparison.Ordinal)).ToList())
            Preferences.DeleteKey(key);
    }

    /// <summary>The number of the oldest one. It tells the service whether it has had a batch before.</summary>
    public int First { get; private set; }

    public int Count => _end - First;

    public void Add(string text)
    {
        Preferences.SetString(KeyOf(_end), text);
        Preferences.SetInt(EndKey, ++_end);
        if (Count > MostWaiting) RemoveUntil(_end - MostWaiting);
    }

    public IEnumerable<string> Oldest(int most) =>
        Enumerable.Range(First, Math.Min(most, Count)).Select(number => Preferences.GetString(KeyOf(number)));

    public void RemoveUntil(int number)
    {
        while (First < number) Preferences.DeleteKey(KeyOf(First++));
        Preferences.SetInt(FirstKey, First);
    }

    static string KeyOf(int number) => FormattableString.Invariant($"{Family}{number}");
}
