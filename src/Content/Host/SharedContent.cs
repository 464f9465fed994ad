namespace Hairpin.Content;

/// <summary>What every start needs and all games of the process share.</summary>
static class SharedContent
{
    /// <summary>
    /// Reads it on other threads, while the main one opens the window. Whoever asks for a part gets it as soon as it is there, and hears of
    /// its faults.
    /// </summary>
    public static void ReadAhead()
    {
        // The first data asset and the first record take long, because their code is compiled then. It happens here, beside the start.
        Task.Run(() =>
        {
            // First of all: the main thread waits for them.
            var sheets = GameSheets.Data;
            ExcelDataLoader.Discover().LoadData(sheets);
        });
        List<SerializableProgressData> records = [new(ProgressType.None, 0)];
        Task.Run(() => RecordJson.Read<List<SerializableProgressData>>(RecordJson.Write(records)));
        Task.Run(BootScreens.Poster.Unpack);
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
