namespace Hairpin.Game;

/// <summary>Red and blue lamps that flash in turns. On a car that drives itself they do so while it chases somebody.</summary>
public sealed class DVK_PoliceSiren : DVK_Core
{
    const float FlashRate = 50, FadeRate = 10;
    const int TicksPerSecond = 20, TicksPerFlash = 3;

    DVK_AICarController? AI;

    public enum SirenMode { Off, On }

    public SirenMode sirenMode { get; private set; }
    public required Light[] redLights { get; init; }
    public required Light[] blueLights { get; init; }

    /// <summary>For a car with a driver of flesh and blood.</summary>
    public void SetSiren(SirenMode mode) => sirenMode = mode;

    protected override void Created() => AI = GetInParents<DVK_AICarController>();

    protected override void Frame()
    {
        if (AI is not null) sirenMode = AI.targetChase is null ? SirenMode.Off : SirenMode.On;

        if (sirenMode == SirenMode.Off)
        {
            Fade(redLights, 0, FlashRate);
            Fade(blueLights, 0, FlashRate);
            return;
        }

        var flashes = (int)(Time.Now * TicksPerSecond) % TicksPerFlash == 0;
        if (flashes && (int)Time.Now % 2 == 0)
        {
            Fade(redLights, 1, FlashRate);
            return;
        }

        Fade(redLights, 0, FadeRate);
        Fade(blueLights, flashes ? 1 : 0, flashes ? FlashRate : FadeRate);
    }

    static void Fade(Light[] lamps, float target, float rate)
    {
        foreach (var lamp in lamps) lamp.Intensity = Maths.Lerp(lamp.Intensity, target, Time.Delta * rate);
    }
}
