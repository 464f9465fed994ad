namespace Hairpin.Game;

/// <summary>Speeds and distances as the player wants them: km/h and metres, or mph and feet.</summary>
public static class Units
{
    const float MilesPerKilometre = 0.621371f;
    const float FeetPerMetre = 3.28084f;

    public static float Speed(float kmh, bool isMph) => isMph ? kmh * MilesPerKilometre : kmh;

    public static float Distance(float metres, bool isMph) => isMph ? metres * FeetPerMetre : metres;

    /// <summary>In kilometres or miles.</summary>
    public static float LongDistance(double metres, bool isMph) => Speed((float)(metres / 1000), isMph);

    public static string DistanceTerm(bool isMph) => isMph ? "Generic/FeetAbr" : "Generic/MeterAbr";
}
