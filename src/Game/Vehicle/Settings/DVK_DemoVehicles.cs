namespace Hairpin.Game;

/// <summary>The cars that demonstrations choose from: those that drive, and those that are only looked at.</summary>
public sealed record DVK_DemoVehicles(IReadOnlyList<Template> vehicles, IReadOnlyList<Template> dummyVehicles)
{
    [field: ThreadStatic]
    public static DVK_DemoVehicles Instance => field ??= Container.Current.Resolve<DVK_DemoVehicles>();

    /// <summary>None for an index beyond the list.</summary>
    public Template? GetVehiclePrefab(int index) => vehicles.ElementAtOrDefault(index);

    public Template? GetDummyVehiclePrefab(int index) => dummyVehicles.ElementAtOrDefault(index);
}
