namespace Hairpin.Game;

/// <summary>A stretch of road, along x, beside which the land falls away: the side view rises there and looks down into the valley.</summary>
public sealed class Lookout : Component
{
    [field: ThreadStatic] static List<Lookout> All => field ??= [];

    public required float Length { get; init; }

    public static bool IsAt(float x) => WayTo(x) == 0;

    /// <summary>In metres, back or ahead, to the nearest one that stands.</summary>
    public static float WayTo(float x)
    {
        var way = float.PositiveInfinity;
        foreach (var lookout in All)
        {
            var start = lookout.Transform.Position.X;
            way = MathF.Min(way, MathF.Max(0, MathF.Max(start - x, x - start - lookout.Length)));
        }
        return way;
    }

    protected override void Enabled() => All.Add(this);

    protected override void Disabled() => All.Remove(this);
}
