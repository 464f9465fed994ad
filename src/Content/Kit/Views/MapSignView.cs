namespace Hairpin.Content;

public sealed class MapSignView : Component, IStateful
{
    public required Text Title { get; init; }
    public required Text Below { get; init; }
    public ControlState State { get; set; }
}
