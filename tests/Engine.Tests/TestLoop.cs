/*
 * Wraps a GameLoop for the tests, which move time on by calling Frame or Run, while Add and Errors
 * go through the static Scene.Active and Log.Journal.
 */
namespace Hairpin.Engine.Tests;

/// <summary>The engine alone, in virtual time, with an empty folder of its own.</summary>
public sealed class TestLoop : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("hairpin-").FullName;

    public TestLoop() => Loop = new(new() { DataFolder = _folder, VirtualStart = DateTime.UnixEpoch, IsDev = true });

    public GameLoop Loop { get; }
    public IReadOnlyList<string> Errors => Log.Journal!.Errors;

    public SceneObject Add(SceneObject root) => Scene.Active.Add(root);

    public void Frame() => Loop.Frame(1 / 60.0);

    public void Run(double seconds, int framesASecond = 60)
    {
        for (var frames = Math.Round(seconds * framesASecond); frames > 0; frames--) Loop.Frame(1.0 / framesASecond);
    }

    public void Dispose()
    {
        // The loop has the folder as its data folder, so it has to end before the folder is
        // deleted.
        Loop.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
