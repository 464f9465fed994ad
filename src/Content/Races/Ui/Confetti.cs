namespace Hairpin.Content;

/// <summary>Coloured paper that falls over its rectangle, from the moment it appears and for a while.</summary>
sealed class Confetti : Graphic
{
    const int Pieces = 180;
    const float FallSeconds = 3.2f;
    const int Falls = 3;

    static readonly Color[] Colors = [Theme.Yellow.Top, Theme.Green.Top, Theme.Blue.Top, Theme.Red.Top, Theme.Purple.Top, Color.White];

    double _shownAt;

    protected override void Enabled() => _shownAt = Time.Unscaled;

    protected override void Paint(Painter painter, Rect rect)
    {
        for (var piece = 0; piece < Pieces; piece++)
        {
            // Each piece has its own column, start and speed, the same in every picture.
            var (column, late) = (Share(piece, 0.618f), Share(piece, 0.414f));
            var fall = (float)(Time.Unscaled - _shownAt) / (FallSeconds * (0.8f + 0.4f * late)) - late;
            if (fall < 0 || fall >= Falls) continue;
            var turn = fall * 21 + piece;
            var x = rect.Min.X + rect.Width * column + 34 * MathF.Sin(turn * 0.35f);
            var y = rect.Max.Y + 40 - (rect.Height + 80) * (fall % 1);
            var size = new Vector2(8 + 14 * MathF.Abs(MathF.Cos(turn)), 24);
            painter.Draw(null, Rect.Around(new(x, y), size), Colors[piece % Colors.Length].WithAlpha(0.95f));
        }
    }

    static float Share(int piece, float step) => piece * step % 1;
}
