using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>The countries that have a flag, by the two letters of their region in either case.</summary>
public static class CountryCodeMapper
{
    public static bool TryGetCountryName(string? code, [NotNullWhen(true)] out string? name)
    {
        name = CountryFlagSO.Instance.CountryInfos
            .FirstOrDefault(country => country.Code.Equals(code, StringComparison.OrdinalIgnoreCase))?.CountryName;
        return name is not null;
    }
}

/// <summary>Finds the player's own country from the region of his device.</summary>
public static class PlayerCountryBinder
{
    public const string DefaultCountryName = "United States";

    public static string GetISORegionCode() =>
        LocalizationHelpers.DeviceCulture.Split('-') is [_, .., { Length: 2 } region] ? region : "US";

    public static string GetPlayerCountryName() =>
        CountryCodeMapper.TryGetCountryName(GetISORegionCode(), out var name) ? name : DefaultCountryName;
}
