using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>What the player sets.</summary>
static class SettingsParameters
{
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() =>
    [
        .. All(100f, Saved.Common, Limits.Between(0, 100), "SoundFX", "Music"),
        P("Vibration", true, Saved.Common), P("Mph", false, Saved.Common), P("AutoBot", false, Saved.Common),
    ];
}
