using System.Globalization;

namespace Hairpin.Engine;

/// <summary>The log of one run: a file, and the warnings and errors in memory.</summary>
public sealed class Journal : IDisposable
{
    // A fault that repeats in every frame must fill neither the disk nor the memory.
    const int MostKept = 500;
    const long LargestFile = 8 << 20;

    readonly string? _path;
    readonly List<string> _warnings = [];
    readonly List<string> _errors = [];

    /// <summary>Until <see cref="BeginFile"/> it is in memory, and each line also at the end of the log of the run before.</summary>
    StreamWriter? _file = new(new MemoryStream()) { AutoFlush = true };

    internal Journal(string? path) => _path = path;

    public event Action<LogLevel, string>? Written;

    public IReadOnlyList<string> Warnings => _warnings;
    public IReadOnlyList<string> Errors => _errors;

    /// <summary>What has ended the game. It reaches the file also when the game has closed it.</summary>
    public void AddLastWords(string message)
    {
        Dispose();
        Append($"{message}{Environment.NewLine}");
    }

    public void Dispose()
    {
        try
        {
            _file?.Dispose();
        }
        catch (IOException)
        {
            // The disk is full: what is left unwritten has nowhere to go.
        }
        _file = null;
    }

    /// <summary>
    /// Call it when nothing can prevent the start any more. A start that fails, or takes the process with it, leaves its lines, if any, in the
    /// log of the run before, which the player may still need.
    /// </summary>
    internal void BeginFile()
    {
        var early = (MemoryStream)_file!.BaseStream;
        _file = null;
        try
        {
            // Whoever starts the game again after a crash must not wipe out what it says about that.
            if (File.Exists(_path)) File.Move(_path, Path.ChangeExtension(_path, ".old.txt"), overwrite: true);
            var stream = new FileStream(_path!, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
            _file = new(stream) { AutoFlush = true };
            early.WriteTo(stream);
            stream.Flush();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The log {_path} can't be written; the game runs without it.");
        }
    }

    internal void Add(LogLevel level, string message)
    {
        var kept = level == LogLevel.Error ? _errors : _warnings;
        if (level != LogLevel.Info && kept.Count < MostKept) kept.Add(message);
        try
        {
            var line = string.Create(CultureInfo.InvariantCulture, $"{Time.Unscaled,9:0.00} {level,-7} {message}");
            if (_file?.BaseStream is MemoryStream) Append(line + Environment.NewLine);
            _file?.WriteLine(line);
            if (_file?.BaseStream.Position > LargestFile) Dispose();
        }
        catch (IOException)
        {
            Dispose();
        }
        Written?.Invoke(level, message);
    }

    void Append(string text)
    {
        if (_path is null) return;
        try
        {
            File.AppendAllText(_path, text);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The terminal has it, too.
        }
    }
}
