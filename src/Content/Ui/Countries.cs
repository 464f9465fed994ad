/*
 * Binds the countries, each with its code and name, as one CountryFlagSO together with two ranges
 * over their names. The split goes by position alone, so the order of the list decides which range
 * a country falls into.
 */
namespace Hairpin.Content;

/// <summary>The countries of the leaderboards. Rivals come mostly from the first ten.</summary>
static class Countries
{
    /// <summary>
    /// A country inserted among the first ten pushes the tenth, Spain, into the second range; new
    /// ones belong at the end unless that is wanted.
    /// </summary>
    static readonly CountryInfo[] All =
    [
        new("US", "United States"), new("GB", "United Kingdom"), new("DE", "Germany"), new("FR", "France"), new("TR", "Turkey"),
        new("BR", "Brazil"), new("JP", "Japan"), new("KR", "South Korea"), new("RU", "Russia"), new("ES", "Spain"),
        new("CN", "China"), new("IN", "India"), new("CA", "Canada"), new("SA", "Saudi Arabia"), new("AU", "Australia"),
        new("BE", "Belgium"), new("SK", "Slovakia"), new("IR", "Iran"), new("PK", "Pakistan"), new("CH", "Switzerland"),
        new("NZ", "New Zealand"), new("ZA", "South Africa"), new("IT", "Italy"), new("NG", "Nigeria"), new("AE", "United Arab Emirates"),
        new("MY", "Malaysia"), new("GR", "Greece"), new("DK", "Denmark"), new("PH", "Philippines"), new("KE", "Kenya"),
        new("PA", "Panama"), new("UG", "Uganda"), new("KP", "North Korea"), new("PT", "Portugal"), new("SG", "Singapore"),
        new("TH", "Thailand"), new("SE", "Sweden"), new("IE", "Ireland"), new("LU", "Luxembourg"), new("NL", "Netherlands"),
        new("MU", "Mauritius"), new("CM", "Cameroon"),
    ];

    [Bindings]
    static void Bind(Container container)
    {
        string[] names = [.. All.Select(country => country.CountryName)];
        // The span from 0 to 70 is shared by ten names, that from 70 to 100 by the other 32.
        container.Bind(new CountryFlagSO(All, [new(0, 70, names[..10]), new(70, 100, names[10..])]));
    }
}
