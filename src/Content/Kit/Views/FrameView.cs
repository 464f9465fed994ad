namespace Hairpin.Content;

/// <summary>A popup or a bottom panel.</summary>
public class FrameView : Component
{
    public required Text Title { get; init; }

    /// <summary>Where its content goes.</summary>
    public required SceneObject Room { get; init; }
}

/// <summary>A title on a band.</summary>
public sealed class RibbonView : FrameView
{
    public required Image Band { get; init; }
    public required IReadOnlyList<Image> Ends { get; init; }

    public Paint Paint
    {
        set
        {
            Band.Sprite = new RibbonBand(value);
            foreach (var end in Ends) end.Sprite = new RibbonEnd(value);
        }
    }
}

/// <summary>A frame with a close button.</summary>
public sealed class PopupView : FrameView
{
    public required RibbonView Ribbon { get; init; }

    /// <summary>All of it but the dark and the light around it.</summary>
    public required SceneObject Panel { get; init; }

    /// <summary>It does nothing until somebody listens to it.</summary>
    public required KitButton Close { get; init; }

    /// <summary>The dark around it. Without a listener, a click there is one on <see cref="Close"/>.</summary>
    public required QVButton Outside { get; init; }
}
