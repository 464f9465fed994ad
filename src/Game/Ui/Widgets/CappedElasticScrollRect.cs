/*
 * Intercepts each content position on its way to the base list and shortens the part that lies
 * beyond the ends, each axis by itself. It acts only on elastic lists with the cap enabled.
 */
namespace Hairpin.Game;

/// <summary>A list that gives way easily at its ends only up to a cap, and stiffly beyond.</summary>
public sealed class CappedElasticScrollRect : ScrollRect
{
    public bool EnableOverscrollCap { get; set; }
    public bool UseAxisSpecificCaps { get; set; }
    /// <summary>
    /// The share of movement that still gets through past the cap: lower is stiffer, and 1 cancels
    /// the cap.
    /// </summary>
    public float BeyondCapResistance { get; set => field = Maths.Clamp(value, 0.05f, 1); } = 0.2f;
    public float MaxOverscroll { get; set => field = MathF.Max(0, value); } = 48;
    public float MaxOverscrollHorizontal { get; set => field = MathF.Max(0, value); } = 48;
    public float MaxOverscrollVertical { get; set => field = MathF.Max(0, value); } = 48;

    public override void SetContentPosition(Vector2 position)
    {
        if (EnableOverscrollCap && Movement == ScrollMovement.Elastic)
        {
            var caps = UseAxisSpecificCaps ? new Vector2(MaxOverscrollHorizontal, MaxOverscrollVertical) : new Vector2(MaxOverscroll);
            var beyond = Overscroll(position);
            position += new Vector2(Capped(beyond.X, caps.X), Capped(beyond.Y, caps.Y)) - beyond;
        }
        base.SetContentPosition(position);
    }

    /// <summary>
    /// With a cap of 48 and a share of 0.2, 98 beyond becomes 48 + 0.2 * 50 = 58. A cap of 0 means
    /// no cap.
    /// </summary>
    float Capped(float beyond, float cap) => cap > 0 ? float.Lerp(Math.Clamp(beyond, -cap, cap), beyond, BeyondCapResistance) : beyond;
}
