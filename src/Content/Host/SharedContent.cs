namespace Hairpin.Content;

/// <summary>What every start needs and all games of the process share.</summary>
static class SharedContent
{
    /// <summary>
    /// Reads it on two threads, while the main one opens the window. Whoever asks for a part gets it as soon as it is there, and hears of
    /// its faults.
    /// </summary>
    public static void ReadAhead()
    {
        Task.Run(() => GameSheets.Data);
        Task.Run(() =>
        {
            _ = CarCatalogue.Shared;
            _ = Localization.LanguageCodes;
            _ = Environments.Evening;
            _ = RoadProps.Library;
            _ = Environments.Horizons;
        });
    }
}
