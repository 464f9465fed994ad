namespace Hairpin.Game;

/// <summary>An icon from the pool, on its way to a counter. However its flight ends, it goes back.</summary>
public static class FlyingIcon
{
    const float ScatterSeconds = 0.15f;

    /// <summary>Jumps from a point of the canvas by <paramref name="scatter"/>, then flies to the counter.</summary>
    public static async Task Fly(
        CurrencyUIContext counter, Vector2 from, Vector2 scatter, float seconds, Ease ease, CancellationToken token)
    {
        if (CurrencyPrefabProvider.CreateInstance(counter.Type, counter.Parent) is not { } icon) return;

        var rect = icon.RectTransform;
        icon.Transform.LocalScale = new(counter.ScaleFactor);
        rect.CanvasPosition = from;

        // The counter is looked for all the way: its row may close up or open while the icon is in the air.
        var turn = from + scatter;
        void Approach(float share) => rect.CanvasPosition = Vector2.Lerp(turn, counter.Target.CanvasPosition, share);
        var flight = new Sequence()
            .Append(Tween.Value(0, 1, ScatterSeconds, share => rect.CanvasPosition = Vector2.Lerp(from, turn, share)))
            .Append(Tween.Value(0, 1, seconds, Approach).SetEase(ease))
            .Insert(0, icon.Transform.TweenScale(1, seconds + 0.1f).SetEase(Ease.OutCirc))
            .SetTarget(rect);
        try
        {
            await flight.Ended(token);
            counter.Bump();
        }
        finally
        {
            flight.Kill();
            CurrencyPrefabProvider.Release(icon);
        }
    }

    /// <summary>A ring of icons that bursts from a point and falls into the counter. The counter shows the amount as they land.</summary>
    public static async Task Burst(CurrencyUIContext counter, Vector2 from, int count, FlyingAmount amount, CancellationToken token)
    {
        const float radius = 40;
        const float seconds = 0.5f;
        const float stagger = 0.03f;

        using (amount)
        {
            await Task.WhenAll(Enumerable.Range(0, count).Select(async index =>
            {
                await Wait.Seconds(stagger * index, token);
                var (sin, cos) = MathF.SinCos(0.7f * index + MathF.Tau * index / count);
                await Fly(counter, from, radius * new Vector2(cos, sin), seconds, Ease.InCubic, token);
                amount.Landed = (index + 1f) / count;
            }));
        }
    }
}
