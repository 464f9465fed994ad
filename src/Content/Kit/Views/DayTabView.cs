namespace Hairpin.Content;

/// <summary>The tab of a day.</summary>
public sealed class DayTabView : KitButton
{
    /// <summary>The padlock, in a corner of the paler number.</summary>
    public required CanvasGroup Lock { get; init; }

    public required SceneObject Done { get; init; }
    public required SceneObject Dot { get; init; }
}
