namespace Hairpin.Game;

/// <summary>What the sheet calls the cargoes. The player reads the translated terms.</summary>
public sealed class RoadQuestTextSO : IExcelDataSO
{
    const string Unknown = "Unknown Quest";

    readonly Dictionary<RoadQuestType, RoadQuestText> _texts = [];

    public string SheetName => "RoadQuestTexts";

    public void LoadFromRawData(CrestwayData rawData)
    {
        _texts.Clear();
        foreach (var row in rawData.RoadQuestTexts) _texts[row.QuestType] = row;
    }

    public string GetQuestName(RoadQuestType type) => _texts.GetValueOrDefault(type)?.Name ?? Unknown;

    public string GetQuestDescription(RoadQuestType type) => _texts.GetValueOrDefault(type)?.Description ?? Unknown;
}
