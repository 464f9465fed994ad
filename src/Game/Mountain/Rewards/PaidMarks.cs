namespace Hairpin.Game;

/// <summary>
/// The furthest mark of one kind that has paid on one mountain. Marks pay a little before the car reaches them, and a reset puts the
/// car back, so the distance alone can't tell what has been paid.
/// </summary>
public readonly struct PaidMarks(string kind, int mountain)
{
    readonly string _key = FormattableString.Invariant($"Paid{kind}Mark_{Slot}_{mountain}");

    static string Slot => EventManager.RaceModeLoaded ? "Race" : EventManager.WeekendEventLoaded ? "Weekend" : "Main";

    public bool Includes(float mark) => Preferences.GetInt(_key, int.MinValue) >= (int)MathF.Round(mark);

    /// <summary>Notes a mark as paid, unless it is; the note is stored with the frame, and so together with the money.</summary>
    public bool TryAdd(float mark)
    {
        if (Includes(mark))
            return false;

        Preferences.SetInt(_key, (int)MathF.Round(mark));
        return true;
    }
}
