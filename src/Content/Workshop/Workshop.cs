namespace Hairpin.Content;

/// <summary>The workshop: what cars can do that the mountain road never asks of them. Its menu leads to a yard for each.</summary>
static class Workshop
{
    static readonly (string Name, string Icon, Func<SceneObject> Build)[] Yards =
    [
        (CrashYard.Name, "forge", CrashYard.Build),
    ];
}
