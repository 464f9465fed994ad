using System.Buffers.Binary;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

// A process has one window.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Hairpin.Desktop.Tests;

/// <summary>A test of the real window. Without the tools for a virtual screen it is skipped, except in CI, where it fails.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute([CallerFilePath] string? file = null, [CallerLineNumber] int line = -1) : base(file, line)
    {
        var folders = Environment.GetEnvironmentVariable("PATH")?.Split(Path.PathSeparator) ?? [];
        bool Has(string tool) => folders.Any(folder => File.Exists(Path.Combine(folder, tool)));
        if (Environment.GetEnvironmentVariable("CI") != "true" && !(OperatingSystem.IsLinux() && Has("Xvfb") && Has("xdotool")))
            Skip = "The window is tested on a virtual screen: this needs Linux with Xvfb and xdotool.";
    }
}

/// <summary>An X server of its own on which this process opens its window; it can be photographed and clicked on.</summary>
sealed class VirtualScreen : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("hairpin-screen-");
    readonly Process _server;

    public VirtualScreen(WindowSize size)
    {
        Size = size;
        var start = new ProcessStartInfo("Xvfb", $"-displayfd 1 -screen 0 {size}x24 -nolisten tcp -noreset -fbdir {_folder.FullName}");
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        _server = Process.Start(start)!;
        Display = $":{_server.StandardOutput.ReadLine()}";

        // The runtime keeps its own copy of the environment, which native code doesn't see.
        Assert.Equal(0, setenv("DISPLAY", Display, overwrite: 1));
    }

    public WindowSize Size { get; }
    public string Display { get; }

    /// <summary>Runs xdotool, waits for it, and gives its answer.</summary>
    public string Do(string commands)
    {
        var start = new ProcessStartInfo("xdotool", commands) { Environment = { ["DISPLAY"] = Display }, RedirectStandardOutput = true };
        using var tool = Process.Start(start)!;
        var answer = tool.StandardOutput.ReadToEnd();
        tool.WaitForExit();
        Assert.Equal(0, tool.ExitCode);
        return answer;
    }

    /// <summary>Tells the game's window what a window manager would; this screen has none.</summary>
    public void SetMinimised(bool isMinimised)
    {
        const int Normal = 1, Iconic = 3;
        var window = nint.Parse(Do("search --name Hairpin"), CultureInfo.InvariantCulture);
        var connection = XOpenDisplay(Display);
        var state = XInternAtom(connection, "WM_STATE", onlyIfItExists: 0);
        XChangeProperty(connection, window, state, type: state, bits: 32, mode: 0, [isMinimised ? Iconic : Normal, 0], count: 2);
        XCloseDisplay(connection);
    }

    /// <summary>Red, green and blue of every pixel, from 0 to 1, the top row first.</summary>
    public Vector3[] Photograph()
    {
        Do("getmouselocation");     // once the server has answered, it has also shown what was sent before
        var file = File.ReadAllBytes(Path.Combine(_folder.FullName, "Xvfb_screen0"));
        int Header(int offset) => BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(offset));
        int first = Header(0) + Header(76) * 12, bytesPerRow = Header(48);
        return
        [
            .. Enumerable.Range(0, Size.Width * Size.Height)
                .Select(pixel => first + pixel / Size.Width * bytesPerRow + pixel % Size.Width * 4)
                .Select(at => new Vector3(file[at + 2], file[at + 1], file[at]) / 255),
        ];
    }

    public void Dispose()
    {
        // Asked to end, the server removes its socket; killed, it would leave it behind.
        const int Terminate = 15;
        Assert.Equal(0, kill(_server.Id, Terminate));
        _server.WaitForExit();
        _server.Dispose();
        _folder.Delete(recursive: true);
    }

    [DllImport("libc")]
    static extern int setenv(string name, string value, int overwrite);

    [DllImport("libc")]
    static extern int kill(int process, int signal);

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(string name);

    [DllImport("libX11.so.6")]
    static extern nint XInternAtom(nint display, string name, int onlyIfItExists);

    [DllImport("libX11.so.6")]
    static extern void XChangeProperty(nint display, nint window, nint property, nint type, int bits, int mode, nint[] values, int count);

    [DllImport("libX11.so.6")]
    static extern void XCloseDisplay(nint display);
}
