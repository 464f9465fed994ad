namespace Hairpin.Content;

/// <summary>A bar, and the words on or beside it.</summary>
public sealed class BarView : Component
{
    public required BarFill Fill { get; init; }
    public required Text Label { get; init; }
}
