using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Engine;

/// <summary>
/// The signals that a component hears. <see cref="Component.Listen"/> names each once: the one list is run to connect them when the
/// component is enabled, and again to disconnect them when it is disabled, so that none can be forgotten on the way out.
/// </summary>
public readonly struct Wires(bool isConnecting)
{
    /// <summary>
    /// Connects a handler to a signal or query that is a field of a hub. A lambda may use its component, but no local variable: it would
    /// be another one each time, and stay connected for ever.
    /// </summary>
    public void On<T>([AllowNull] ref T signal, T handler) where T : Delegate?
    {
        if (handler?.Target?.GetType().Name.Contains("DisplayClass") == true)
            Log.Error($"[Wires] A handler of {handler.Target.GetType().DeclaringType} uses a local variable and can't be disconnected.");
        signal = (T)(isConnecting ? Delegate.Combine(signal, handler) : Delegate.Remove(signal, handler))!;
    }
}
