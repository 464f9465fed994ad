namespace Hairpin.Content;

/// <summary>Throws sparks out of its object, which fall and fade. It runs on the clock when a picture is laid out.</summary>
sealed class SparkBurst : Component, ILayoutPart
{
    const int Count = 36;
    const float Seconds = 1.1f;
    const float Gravity = 2600;

    readonly (Image Spark, Vector2 Speed, float Spin)[] _sparks = new (Image, Vector2, float)[Count];
    double _startedAt = double.MinValue;

    public IReadOnlyList<Paint> Colours { get; init; } = [Theme.Yellow, Theme.Green, Theme.BrightBlue, Theme.Purple, Theme.Red];

    /// <returns>Ends with the last spark.</returns>
    public Tween Play()
    {
        _startedAt = Time.Unscaled;
        return Tween.Delay(Seconds, () => { }).SetUnscaled();
    }

    public void Measure()
    {
        var time = (float)Math.Min(Seconds, Time.Unscaled - _startedAt);
        foreach (var (spark, speed, spin) in _sparks)
        {
            spark.IsEnabled = time < Seconds;
            spark.RectTransform.AnchoredPosition = speed * time - new Vector2(0, Gravity * time * time / 2);
            spark.Transform.LocalEulerAngles = new(0, 0, spin * time);
            spark.Alpha = Math.Min(1, 3 * (1 - time / Seconds));
        }
    }

    protected override void Created()
    {
        for (var i = 0; i < Count; i++)
        {
            // The golden angle spreads them without dice: what is seen must not move the game's own.
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            float strength = 700 + 900 * (i * 7 % Count) / Count;
            var spark = Kit.Shape(Box.Sized(26 + i % 4 * 8, 20), new Plate(6, Colours[i % Colours.Count].Top));
            SceneObject.Add(spark.SceneObject);
            _sparks[i] = (spark, new Vector2(cos, sin) * strength + new Vector2(0, 700), 360 * (i % 2 * 2 - 1) * (1 + i % 3));
        }
    }
}
