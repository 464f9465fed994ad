namespace Hairpin.Game;

/// <summary>The money that a new car comes with, for those who have the card for it. Whoever pays it and whoever promises it reckon it here.</summary>
public sealed class WelcomeGift(LevelSettingsSO settings, ILevelDatabaseProvider levels, ICurrentEventProvider events)
{
    public static float Of(LevelSettings? car, float multiplier) => (car?.TopSpeedBaseCost ?? 1) * multiplier;

    /// <summary>What the next car would bring, such as "$12.5K". Without a next car it is only the factor.</summary>
    public string Promise(float multiplier)
    {
        var next = levels.GetNextLevelData();
        var car = next is null ? null : settings.GetCurrentLevelSettings(next.LevelID, events.GetCurrentEventType());
        return car is { TopSpeedBaseCost: > 0 } ? $"${CurrencyFormatter.FormatGain(Of(car, multiplier))}" : $"x{multiplier:F2}";
    }
}
