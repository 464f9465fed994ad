namespace Hairpin.Game;

/// <summary>One band of an engine's revolutions: its recordings, and how loud and how high they are at each clip value.</summary>
/// <param name="Clip">The beginning of the names of its two recordings, pulling and coasting. The idle has but one.</param>
public sealed record EngineLayer(string Clip, Curve Volume, Curve Pitch)
{
    /// <summary>The clip values of the lowest and the highest layer; the others lie between them in equal musical steps.</summary>
    public const float IdleValue = 950f / 7000, TopValue = 1.03f;

    const string Idle = "idle";

    static readonly string[] Names = [Idle, "idle_low", "low", "low_med", "med", "med_high", "high", "very_high"];

    public bool IsIdle => Clip == Idle;

    /// <summary>
    /// A layer for each of the bands that play together. Each was recorded at its own revolutions; at any moment the two nearest are heard,
    /// bent to the same note.
    /// </summary>
    public static EngineLayer[] Of(VehicleEngineSound.SoundLevels levels)
    {
        int[] bands = levels switch
        {
            VehicleEngineSound.SoundLevels.One => [0],
            VehicleEngineSound.SoundLevels.Three => [0, 2, 4, 7],
            _ => [.. Enumerable.Range(0, Names.Length)],
        };
        var centres = Array.ConvertAll(bands, CentreOf);
        return [.. bands.Select((band, i) => new EngineLayer(Names[band], VolumeAround(centres, i), PitchFrom(centres[i])))];
    }

    static float CentreOf(int band) => IdleValue * MathF.Pow(TopValue / IdleValue, band / (Names.Length - 1f));

    /// <summary>1 at a layer's own centre, 0 at its neighbours'. These slopes keep the loudness of a sweep most even.</summary>
    static Curve VolumeAround(float[] centres, int i)
    {
        List<Keyframe> keys = [new(centres[i], 1)];
        if (i > 0) keys.Insert(0, new(centres[i - 1], 0, OutTangent: 1 / (centres[i] - centres[i - 1])));
        if (i < centres.Length - 1) keys.Add(new(centres[i + 1], 0, InTangent: -1 / (centres[i + 1] - centres[i])));
        return new([.. keys]);
    }

    static Curve PitchFrom(float centre) => Curve.Linear(0, 0, 2, 2 / centre);
}
