namespace Hairpin.Play.Tests;

/// <summary>Copies of a game's store: one after each transaction, as a process leaves it that is killed there.</summary>
sealed class StoreCopies : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("hairpin-copies-");
    string _stored = "";

    public IEnumerable<string> Folders => _folder.GetDirectories().Select(copy => copy.FullName);

    /// <summary>Runs the game. A frame is one transaction, so each frame that has changed a value gets its copy.</summary>
    /// <param name="script">Has its turn after each frame.</param>
    public void Play(GameHost game, double seconds, Action? script = null) => game.RunUntil(
        () =>
        {
            CopyIfChanged(game);
            script?.Invoke();
            return false;
        },
        seconds);

    public void Dispose() => _folder.Delete(recursive: true);

    void CopyIfChanged(GameHost game)
    {
        var values = string.Join('\n', Preferences.Keys.Select(key => $"{key}={Preferences.GetString(key)}"));
        if (values == _stored) return;

        _stored = values;
        var copy = _folder.CreateSubdirectory($"{_folder.GetDirectories().Length}");
        foreach (var file in (string[])["preferences.db", "preferences.db-wal"])
            File.Copy(Path.Combine(game.DataFolder, file), Path.Combine(copy.FullName, file));
    }
}
