namespace Hairpin.Game;

/// <summary>A stretch of road, along x, beside which the land falls away: the side view rises there and looks down into the valley.</summary>
public sealed class Lookout : Component
{
    [field: ThreadStatic] static List<Lookout> All => field ??= [];

    public required float Length { get; init; }

    public static bool IsAt(float x)
    {
        foreach (var lookout in All)
        {
            if (x >= lookout.Transform.Position.X && x < lookout.Transform.Position.X + lookout.Length) return true;
        }
        return false;
    }

    protected override void Enabled() => All.Add(this);

    protected override void Disabled() => All.Remove(this);
}
