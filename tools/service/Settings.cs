namespace Hairpin.Service;

public static class Settings
{
    /// <summary>What a data folder's VelloranConfigurations.json says to send all of the game's questions to one address.</summary>
    public static string PointingAt(string address) => $$"""
        {
          "generalService": "{{address}}",
          "parameterService": "{{address}}",
          "tagService": "{{address}}",
          "countryService": "{{address}}",
          "packService": "{{address}}"
        }
        """;
}
