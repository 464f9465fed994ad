/*
 * Makes white brushes that run from one alpha to another.
 */
namespace Hairpin.Content;

static class Gloss
{
    public static Brush Between(float top, float bottom) => new(Color.White.WithAlpha(top), Color.White.WithAlpha(bottom));
}
