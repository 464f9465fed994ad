namespace Hairpin.Game;

/// <summary>One kind of advertisement: guards it with the game's conditions, and passes on what becomes of each request.</summary>
public class AdChannel(AdKind kind, IAdProvider provider, Func<string> unit)
{
    /// <summary>An advertisement is shown only while all of these hold.</summary>
    public List<Func<bool>?> Conditions { get; } = [];

    public bool IsAllowed => Conditions.TrueForAll(condition => condition?.Invoke() != false);

    /// <summary>The latest one that was seen.</summary>
    public VelloranAPI.AdRevenue? LastRevenue { get; private set; }

    /// <summary>Where the next one comes from. Without a unit there is none.</summary>
    public string Unit => unit();

    protected AdCallbacks Callbacks { get; private set; } = [];
    protected AdKind Kind => kind;
    protected IAdProvider Provider => provider;

    /// <summary>For an advertisement that loads by itself. Whoever asks before it has loaded is told too.</summary>
    public void Load(Action? loaded, Action? loadFailed)
    {
        if (Unit == "") return;
        Callbacks[AdMoment.Loaded] = Callbacks.GetValueOrDefault(AdMoment.Loaded) + loaded;
        Callbacks[AdMoment.LoadFailed] = Callbacks.GetValueOrDefault(AdMoment.LoadFailed) + loadFailed;
        provider.Load(kind, Unit);
    }

    /// <summary>Shows what is loaded; the callbacks of an earlier request are forgotten. A dismissed request changes nothing.</summary>
    public void Show(AdCallbacks callbacks, Action? dismiss = null)
    {
        if (!MayShow())
        {
            dismiss?.Invoke();
            return;
        }
        Prepare(callbacks);
        Callbacks = callbacks;
        if (provider.IsInitialized)
        {
            provider.Show(kind, Unit);
            return;
        }
        Errors.MediationSdkNotFound();
        Hear(new(kind, AdMoment.DisplayFailed));
    }

    public virtual void Hear(AdReport report) => Callbacks.Call(report.Moment);

    /// <summary>It was seen, and has brought in something.</summary>
    public virtual void Pay(VelloranAPI.AdRevenue paid)
    {
        LastRevenue = paid;
        Action? first = Callbacks.Paid is { } told ? () => told(paid) : null;
        Callbacks.Paid = null;
        Callbacks[AdMoment.RevenuePaid] = first + Callbacks.GetValueOrDefault(AdMoment.RevenuePaid);
        Callbacks.Call(AdMoment.RevenuePaid);
    }

    protected virtual bool MayShow()
    {
        if (IsAllowed) return true;
        var what = kind == AdKind.Banner ? "show banner" : kind.ToString().ToLowerInvariant();
        VelloranAPI.WriteLine($"Not all conditions are true, dismissing {what} request");
        return false;
    }

    /// <summary>Adds what has to follow, whatever the game wants to hear.</summary>
    protected virtual void Prepare(AdCallbacks callbacks) { }
}
