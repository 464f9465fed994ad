namespace Hairpin.Content;

public sealed class RowView : Component, IStateful
{
    public required SceneObject Room { get; init; }
    public ControlState State { get; set; }
}
