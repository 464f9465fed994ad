namespace Hairpin.Content;

/// <summary>A row of a list, whose colour follows its state.</summary>
public sealed class RowView : Component, IStateful
{
    public required SceneObject Room { get; init; }
    public ControlState State { get; set; }
}
