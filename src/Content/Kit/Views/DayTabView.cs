namespace Hairpin.Content;

/// <summary>The tab of a day.</summary>
public sealed class DayTabView : KitButton
{
    /// <summary>The padlock, which stands in the number's place.</summary>
    public required CanvasGroup Lock { get; init; }

    public required SceneObject Done { get; init; }
    public required SceneObject Dot { get; init; }
}
