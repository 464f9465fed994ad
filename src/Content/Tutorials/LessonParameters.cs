using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>What analytics tell of a lesson.</summary>
static class LessonParameters
{
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() => [P("tutorialId", 0), .. All("", Saved.Never, "tutorialName", "tutorialStatus")];
}
