namespace Hairpin.Content;

/// <summary>What the rivals of a leaderboard are called, at most twelve letters long. All names are invented.</summary>
static class RivalNames
{
    public static readonly IReadOnlyList<BotNames> All =
    [
        // First names, as most players choose them
        new(
        [
            "Ayla", "Bruno", "Carla", "Davi", "Elif", "Femke", "Gino", "Hana", "Ivo", "Jonas", "Kaito", "Lena", "Marek", "Noor", "Olek",
            "Paula", "Quinn", "Rosa", "Sami", "Tuva", "Umut", "Vera", "Wim", "Yuki", "Zoe", "Maëlle", "Jürgen", "Ayşe", "Chidi", "Linnea",
        ]),

        // Nicknames
        new(
        [
            "GravelGoat", "MuddyMila", "TurboToast", "LastGear", "ClutchKid", "SlowSnail", "HillHopper", "RustyRita", "NoBrakes", "KnobTwister",
            "DustDevil", "SidewaysSam", "OldDiesel", "PitStopPip", "ApexAnna", "WheelieWu", "BumperBo", "TrailTilda", "RedlineRu", "CoolantCarl",
        ]),

        // With a number, for who came too late
        new(
        [
            "marta_77", "leo2011", "driver4512", "kim_88", "tomas9", "nina_x2", "racer_303", "jo64", "selin07", "pavel_1", "ana_1990", "ben42",
            "yuto55", "mia_19", "igor3000",
        ]),
    ];
}
