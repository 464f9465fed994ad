namespace Hairpin.Engine;

/// <summary>Rain, snow, petals or sand in the air before the camera. Count, fall and colour may change from frame to frame.</summary>
public sealed record Weather
{
    public const int MaxCount = 1500;

    public required int Count { get; set; }

    /// <summary>Width and height of one, in metres. Those three times as long as wide, either way, lie along their fall.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>Metres a second.</summary>
    public required Vector3 Fall { get; set; }

    public required Color Color { get; set; }

    /// <summary>How far each drifts from side to side, in metres.</summary>
    public float Sway { get; init; }

    /// <summary>The share of the daylight that gets through.</summary>
    public float Dim { get; init; } = 1;
}
