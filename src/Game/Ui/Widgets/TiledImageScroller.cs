namespace Hairpin.Game;

/// <summary>A pattern that seems to run sideways without end: it goes through the pictures of one period.</summary>
public sealed class TiledImageScroller : Component, ILayoutPart
{
    double _start;

    public required IReadOnlyList<Sprite> Phases { get; init; }

    /// <summary>Periods a second.</summary>
    public float ScrollSpeed { get; init; } = 0.5f;

    public void Arrange() => SceneObject.Require<Image>().Sprite = Phases[(int)((Time.Now - _start) * ScrollSpeed % 1 * Phases.Count)];

    protected override void Enabled() => _start = Time.Now;
}
