namespace Hairpin.Game;

/// <summary>The one writer of the parameter "InputBlock": it is set while anybody holds it, so nobody can lift another's block.</summary>
public static class InputBlock
{
    [field: ThreadStatic]
    static Dictionary<Component, CancellationTokenRegistration> Holders => field ??= [];

    public static bool IsHeld => Holders.Count > 0;

    /// <summary>A loop, because somebody asks in every frame.</summary>
    public static bool IsHeldBy<T>() where T : Component
    {
        foreach (var holder in Holders.Keys)
        {
            if (holder is T) return true;
        }
        return false;
    }

    /// <summary>Keeps the player from driving until the holder releases it, is disabled or is destroyed.</summary>
    public static void Hold(Component holder)
    {
        if (!holder.IsRunning || Holders.ContainsKey(holder)) return;
        Holders[holder] = holder.WhileEnabled.Register(() => Release(holder));
        Publish();
    }

    public static void Release(Component holder)
    {
        if (!Holders.Remove(holder, out var untilDisabled)) return;
        untilDisabled.Unregister();
        Publish();
    }

    static void Publish() => Container.Current.Resolve<GenericParameter<bool>>("InputBlock").Value = IsHeld;
}
