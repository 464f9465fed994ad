namespace Hairpin.Game;

/// <summary>
/// Events that wait for the service. Each is saved with the frame in which it happened, so that a killed game sends it next time. There
/// is an end to their number: of a player who is never online only the latest are kept.
/// </summary>
sealed class EventQueue
{
    public const int MostWaiting = 300;

    const string FirstKey = "Tamber_QueueFirst", EndKey = "Tamber_QueueEnd";

    /// <summary>The number of the oldest one. It tells the service whether it has had a batch before.</summary>
    public int First { get; private set; } = Preferences.GetInt(FirstKey);

    public int Count => End - First;

    int End { get; set; } = Preferences.GetInt(EndKey);

    public void Add(string text)
    {
        Preferences.SetString(KeyOf(End), text);
        Preferences.SetInt(EndKey, ++End);
        if (Count > MostWaiting) RemoveUntil(End - MostWaiting);
    }

    public List<string> Oldest(int most) =>
        [.. Enumerable.Range(First, Math.Min(most, Count)).Select(number => Preferences.GetString(KeyOf(number))).Where(text => text != "")];

    public void RemoveUntil(int number)
    {
        while (First < number) Preferences.DeleteKey(KeyOf(First++));
        Preferences.SetInt(FirstKey, First);
    }

    static string KeyOf(int number) => FormattableString.Invariant($"Tamber_Queue_{number}");
}
