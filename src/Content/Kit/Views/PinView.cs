namespace Hairpin.Content;

/// <summary>A reward on a track.</summary>
public sealed class PinView : QVButton
{
    public required AmountView Reward { get; init; }

    /// <summary>How far the track must be filled.</summary>
    public required Text Needs { get; init; }

    public required SceneObject Dot { get; init; }
}
