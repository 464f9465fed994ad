/*
 * Compares the easing functions with known values at a quarter and three quarters, and checks the
 * solver for Bezier curves and the presets loaded from JSON. The curve 0.42, 0, 0.58, 1 returns in
 * several tests, with 0.1291 at 0.25. Loaded presets and the solver's remembered answer are static
 * state in Easings, which outlives a single call.
 */
using Newtonsoft.Json;
using static Hairpin.Engine.Easings;

namespace Hairpin.Engine.Tests;

public sealed class EasingsTests
{
    [Theory]
    [InlineData(nameof(EaseInQuad), 0.0625, 0.5625)]
    [InlineData(nameof(EaseOutQuad), 0.4375, 0.9375)]
    [InlineData(nameof(EaseInOutQuad), 0.125, 0.875)]
    [InlineData(nameof(EaseInCubic), 0.0156, 0.4219)]
    [InlineData(nameof(EaseOutCubic), 0.5781, 0.9844)]
    [InlineData(nameof(EaseInOutCubic), 0.0625, 0.9375)]
    [InlineData(nameof(EaseInQuart), 0.0039, 0.3164)]
    [InlineData(nameof(EaseOutQuart), 0.6836, 0.9961)]
    [InlineData(nameof(EaseInOutQuint), 0.0156, 0.9844)]
    [InlineData(nameof(EaseInSine), 0.0761, 0.6173)]
    [InlineData(nameof(EaseOutSine), 0.3827, 0.9239)]
    [InlineData(nameof(EaseInExpo), 0.0055, 0.1768)]
    [InlineData(nameof(EaseOutExpo), 0.8232, 0.9945)]
    [InlineData(nameof(EaseInOutExpo), 0.0156, 0.9844)]
    [InlineData(nameof(EaseInBack), -0.0641, 0.1826)]
    [InlineData(nameof(EaseOutBack), 0.8174, 1.0641)]
    [InlineData(nameof(EaseInOutBack), -0.0997, 1.0997)]
    public void An_ease_passes_its_quarters_on_the_way_from_0_to_1(string name, float first, float third)
    {
        var ease = typeof(Easings).GetMethod(name)!.CreateDelegate<Func<float, float>>();

        foreach (var (x, y) in new[] { (0, 0), (0.25f, first), (0.75f, third), (1, 1) }) Assert.Equal(y, ease(x), 1e-4f);
        // Names that are also an EaseType have to give the same value through GetEase.
        if (Enum.TryParse<EaseType>(name, out var type)) Assert.Equal(first, GetEase(type, 0.25f), 1e-4f);
    }

    /// <summary>
    /// Taking x for the curve's own parameter would give 0.1563 at 0.25 instead of 0.1291.
    /// </summary>
    [Theory, InlineData(0, 0), InlineData(0.25, 0.1291), InlineData(0.5, 0.5), InlineData(1, 1)]
    public void A_bezier_ease_is_solved_for_its_x(float x, float y) => Assert.Equal(y, Evaluate(x, 0.42f, 0, 0.58f, 1), 1e-3f);

    [Fact]
    public void The_remembered_answer_is_not_given_for_another_curve()
    {
        Assert.Equal(0.1291f, SolveCubicBezier(0.25f, 0.42f, 0, 0.58f, 1), 1e-3f);
        // The same x as before, but control points on the diagonal make y equal x. An answer
        // remembered by x alone would be 0.1291 again. The next line goes past 1 and isn't
        // clamped.
        Assert.Equal(0.25f, SolveCubicBezier(0.25f, 0.3f, 0.3f, 0.6f, 0.6f), 1e-3f);
        Assert.Equal(1.2f, SolveCubicBezier(1.2f, 0.3f, 0.3f, 0.6f, 0.6f), 1e-3f);
    }

    [Fact]
    public void A_library_gives_the_first_preset_of_a_name_and_outlasts_a_broken_one()
    {
        // The first DriftLoopLong counts and its fifth number does no harm. The short one has two
        // numbers too few and stays unusable.
        LoadFromJson("""
            { "m_curvePresets": [
                { "m_presetName": "DriftLoopLong", "m_curveValue": [0.42, 0, 0.58, 1, 7] },
                { "m_presetName": "DriftLoopLong", "m_curveValue": [0, 1, 0, 1] },
                { "m_presetName": "DriftLoopShort", "m_curveValue": [0.42, 0] },
                { "m_presetName": "release", "m_curveValue": [0, 0, 1, 1] }] }
            """);
        // The failed load must leave the earlier presets in place, as the next line shows.
        Assert.ThrowsAny<JsonException>(() => LoadFromJson("{ broken"));

        Assert.Equal(0.1291f, EaseDriftLoop(longDrift: true, 0.25f), 1e-3f);
        Assert.Throws<ReadableException>(() => EaseDriftLoop(longDrift: false, 0.25f));
        Assert.Throws<ReadableException>(() => EaseReleaseCurve(0.25f));
    }
}
