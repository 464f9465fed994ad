namespace Hairpin.Game;

/// <summary>Draws the eye to a part of the interface.</summary>
public static class Emphasis
{
    /// <summary>Swells and settles. What was moving the part is finished first, so that quick punches don't add up.</summary>
    public static void Punch(this Component part, float strength, float seconds = 0.3f)
    {
        Tween.KillAll(part.Transform, complete: true);
        part.Transform.PunchScale(strength, seconds, vibrato: 2, elasticity: 0.3f);
    }
}
