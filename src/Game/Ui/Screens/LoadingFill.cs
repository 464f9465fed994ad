namespace Hairpin.Game;

/// <summary>Eases a bar after the <see cref="LoadingProgressRunner"/>.</summary>
public sealed class LoadingFill : Component, IInitializable
{
    const float AllButDone = 0.99f;
    const float LongestFrame = 0.1f;

    float _fill;
    float _velocity;

    /// <summary>Draws the bar, 0 to 1.</summary>
    public required Action<float> Draw { get; init; }

    public required float SmoothTime { get; init; }

    /// <summary>The bar jumps to its end when the progress is all but done.</summary>
    public bool SnapsToFull { get; init; }

    /// <summary>The fill that is drawn as a full bar. An eased value never quite arrives.</summary>
    public float FullAt { get; init; } = 1;

    public void Initialize()
    {
        _fill = _velocity = 0;
        Draw(0);
    }

    protected override void LateFrame()
    {
        // What is loaded waits for the game's clock, to which a long frame is a short one. The bar must not be full before.
        var elapsed = MathF.Min(Time.UnscaledDelta, LongestFrame);
        var target = LoadingProgressRunner.CurrentFillAmount;
        _fill = SnapsToFull && target >= AllButDone ? 1 : Maths.SmoothDamp(_fill, target, ref _velocity, SmoothTime, elapsed);
        Draw(MathF.Min(_fill / FullAt, 1));
    }
}
