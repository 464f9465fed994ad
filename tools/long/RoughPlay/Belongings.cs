namespace Hairpin.RoughPlay;

/// <summary>Everything that a player expects to find again, exactly, when the game comes back.</summary>
public sealed record Belongings(
    int Mountain, int Level, string Car, double Money, double Gold, int Keys, (int Stamina, int Power, int Income) Upgrades, string Parts,
    (string Language, bool Mph, float Sound, float Music, bool Vibration) Settings)
{
    public static Belongings In(GameHost game)
    {
        T Value<T>(string name) => game.Get<GenericParameter<T>>(name).Value;

        var tuning = game.Get<ICarModificationProvider>();
        return new(
            Value<int>("CurrentMountain") + 1,
            Value<int>("CurrentLevelID"),
            DVK_GameInputProvider.CurrentCarController?.Name.Replace("Vehicle_", "") ?? "none",
            // As many digits as are saved.
            double.Parse($"{EventManager.GetSoftCurrency():G15}"),
            Math.Round(EventManager.GetHardCurrency(), 6),
            Value<int>("KeyMultiplierAmount"),
            (Value<int>("StaminaUpgradeLevel"), Value<int>("PowerUpgradeLevel"), Value<int>("IncomeUpgradeLevel")),
            string.Join(' ', tuning.GetSelectedCarCompletedTuningItems(tuning.GetCurrentLevelData()!).Select(step => step.ID).Order()),
            (Localization.LanguageCode, Value<bool>("Mph"), Value<float>("SoundFX"), Value<float>("Music"), Value<bool>("Vibration")));
    }
}
