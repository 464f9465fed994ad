namespace Hairpin.Game;

/// <summary>A pattern that seems to run sideways without end: it goes through the pictures of one period.</summary>
public sealed class TiledImageScroller : Component, ILayoutPart
{
    public required IReadOnlyList<Sprite> Phases { get; init; }

    /// <summary>Periods a second.</summary>
    public float ScrollSpeed { get; init; } = 0.5f;

    public void Arrange() => SceneObject.Require<Image>().Sprite = Phases[(int)(Time.Now * ScrollSpeed % 1 * Phases.Count)];
}
