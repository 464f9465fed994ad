using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>Which car stands in which garage.</summary>
static class GarageParameters
{
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() => All(1, Saved.Common, Limits.AtLeast(1), "carID", "garageID", "CustomerGarageLevelID");
}
