namespace Hairpin.Engine;

// One game at a time.
sealed partial class PreferenceStore
{
    const int PatienceMilliseconds = 2000;

    /// <summary>False once the folder was deleted: a claim goes with its file.</summary>
    public static bool IsClaimed(string folder) => File.Exists(ClaimIn(folder));

    /// <summary>
    /// Two games on one store would overwrite each other's progress. The system drops the claim when a process dies, which may take a
    /// moment.
    /// </summary>
    public static IDisposable Claim(string folder)
    {
        var path = ClaimIn(folder);
        var deadline = Environment.TickCount64 + PatienceMilliseconds;
        var access = FileAccess.Write;
        while (true)
        {
            try
            {
                Directory.CreateDirectory(folder);
                return new FileStream(path, FileMode.OpenOrCreate, access, FileShare.None);
            }
            catch (UnauthorizedAccessException) when (access == FileAccess.Write && File.Exists(path))
            {
                // An administrator's game has made it. To claim it, it is enough to read it.
                access = FileAccess.Read;
            }
            catch (IOException error) when (IsHeld(error))
            {
                if (Environment.TickCount64 > deadline)
                {
                    throw new SaveException("Boot/InUse", folder,
                        $"The saved game in {folder} is in use: close the other window of the game, or choose another folder with --data.", error);
                }
                Thread.Sleep(50);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                throw Explain(path, error);
            }
        }
    }

    /// <summary>Another process has the file open. The numbers are those of Linux, macOS and Windows.</summary>
    static bool IsHeld(IOException error) => error.HResult is 11 or 35 or unchecked((int)0x80070020);

    /// <summary>Beside the file itself: another folder may have a link to it, too.</summary>
    static string ClaimIn(string folder) =>
        Path.Combine(PathIn(folder) is var path && File.Exists(path) ? Path.GetDirectoryName(path)! : folder, "preferences.lock");
}
