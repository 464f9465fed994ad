namespace Hairpin.Game;

/// <summary>
/// Something that pays once a calendar day. It remembers the day that it paid and pays only on a later one, so a clock set forward
/// borrows from the days to come and never doubles one.
/// </summary>
public sealed class DailyClaim(string key)
{
    public bool IsDue
    {
        get
        {
            var last = SaveSystem.Load<DateTime>(key);
            return Quillon.IsInitialized && (Quillon.GetTime().Date > last || !Quillon.CanBeTrue(last));
        }
    }

    public bool TryClaim()
    {
        if (!IsDue) return false;
        SaveSystem.Save(key, Quillon.GetTime().Date);
        return true;
    }
}
