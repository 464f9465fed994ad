namespace Hairpin.Game;

/// <summary>Speeds and distances as the player wants them: km/h and metres, or mph and feet.</summary>
public static class Units
{
    const float MilesPerKilometre = 0.621371f;
    const float FeetPerMetre = 3.28084f;

    public static float Speed(float kmh, bool isMph) => isMph ? kmh * MilesPerKilometre : kmh;

    public static float Distance(float metres, bool isMph) => isMph ? metres * FeetPerMetre : metres;

    public static string DistanceTerm(bool isMph) => isMph ? "Generic/FeetAbr" : "Generic/MeterAbr";

    public static string SpeedTerm(bool isMph) => isMph ? "Generic/Mph" : "Generic/Kmh";

    /// <summary>How an amount is written everywhere, such as "5.2 s".</summary>
    public static string Write(double amount, string unitTerm, string format = "0") =>
        $"{amount.ToString(format)} {Localization.Translate(unitTerm)}";

    /// <summary>"10.15 s": the stamina, to which a level can add less than a tenth.</summary>
    public static string Seconds(double seconds) => Write(seconds, "Generic/SecondAbr", "0.0#");

    /// <summary>"38 m", or "125 ft".</summary>
    public static string Way(double metres, bool isMph) => Write(Distance((float)metres, isMph), DistanceTerm(isMph));

    /// <summary>"1.2 km", or "0.7 mi"; as <see cref="Way"/> while it is short.</summary>
    public static string LongWay(double metres, bool isMph) => Distance((float)metres, isMph) < 1000
        ? Way(metres, isMph)
        : Write(Speed((float)(metres / 1000), isMph), isMph ? "Generic/MileAbr" : "Generic/KmAbr", "0.0");
}
