namespace Hairpin.Content;

/// <summary>A popup or a bottom panel.</summary>
public class FrameView : Component
{
    public required Text Title { get; init; }

    /// <summary>Where its content goes.</summary>
    public required SceneObject Room { get; init; }
}

/// <summary>A frame with a close button.</summary>
public sealed class PopupView : FrameView
{
    /// <summary>All of it but the dark and the light around it.</summary>
    public required SceneObject Panel { get; init; }

    /// <summary>It does nothing until somebody listens to it.</summary>
    public required KitButton Close { get; init; }
}
