namespace Hairpin.Content;

/// <summary>A sign on the map: a name, and a note below it.</summary>
public sealed class MapSignView : Component, IStateful
{
    public required Text Title { get; init; }
    public required Text Below { get; init; }
    public ControlState State { get; set; }
}
