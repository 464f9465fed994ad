namespace Hairpin.Game;

/// <summary>Finds the player's own country from the region of his device.</summary>
public static class PlayerCountryBinder
{
    public const string DefaultCountryName = "United States";

    public static string GetISORegionCode() =>
        LocalizationHelpers.DeviceCulture.Split('-') is [_, .., { Length: 2 } region] ? region : "US";

    public static string GetPlayerCountryName() => CountryFlagSO.Instance.CountryInfos
        .FirstOrDefault(country => country.Code.Equals(GetISORegionCode(), StringComparison.OrdinalIgnoreCase))
        ?.CountryName ?? DefaultCountryName;
}
