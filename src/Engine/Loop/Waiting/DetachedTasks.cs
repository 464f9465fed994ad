using System.Runtime.CompilerServices;

namespace Hairpin.Engine;

/// <summary>For tasks that nobody awaits.</summary>
public static class DetachedTasks
{
    /// <summary>Lets a task run on by itself. Its error is logged, never lost; being cancelled is no error.</summary>
    public static void Forget(this Task task, [CallerFilePath] string file = "") => _ = Watch(task, file);

    static async Task Watch(Task task, string file)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error)
        {
            Log.Error($"A task of {Path.GetFileNameWithoutExtension(file)}", error);
        }
    }
}
