namespace Hairpin.Content;

public sealed class BarView : Component
{
    public required BarFill Fill { get; init; }
    public required Text Label { get; init; }
}
