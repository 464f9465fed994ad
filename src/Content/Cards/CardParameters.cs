using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>What analytics tell of the cards.</summary>
static class CardParameters
{
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() =>
        [.. All(0, Saved.Never, "bsBarLvl", "bsCardNewLvl", "bsUnlCardCount"), P("bsCardName", "")];
}
