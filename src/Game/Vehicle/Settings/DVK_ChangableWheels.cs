namespace Hairpin.Game;

/// <summary>The wheels that may be put on a car while it is put together.</summary>
public sealed record DVK_ChangableWheels(IReadOnlyList<DVK_ChangableWheels.ChangableWheels> wheels)
{
    [field: ThreadStatic]
    public static DVK_ChangableWheels Instance => field ??= Container.Current.Resolve<DVK_ChangableWheels>();

    /// <summary>A wheel for the left side, with its hub in the origin.</summary>
    public sealed record ChangableWheels(Template wheel);
}
