using System.Runtime.InteropServices;
using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Seconds that the parts of one frame took. Where the processor draws, it fills the pixels while presenting.</summary>
readonly record struct FrameCost(double Game, double Scene, double Interface, double Present)
{
    public double Total => Game + Scene + Interface + Present;
}

/// <summary>Runs a game in a window, by the real clock.</summary>
sealed class GameWindow : IDisposable
{
    /// <summary>So many in a row without time to spare mean that the processor is too slow for the window.</summary>
    const int LateFrames = 10;

    readonly GameHost _game;
    readonly WindowInput _input;
    readonly WindowShape _shape = new();
    readonly PictureRate _rate = new();
    readonly SleepWatch _sleep = new();
    readonly InterfaceRenderer _interface;
    double _lastFrame, _nextFrame, _lastPicture, _lastShown;
    bool _isAwake, _compilesAhead, _awaitsShowing;
    int _lateFrames;

    /// <summary>Without a size it opens as the player left it.</summary>
    public GameWindow(GameHost game, WindowSize? size)
    {
        _game = game;
        KeepFreedMemory();
        Open(size);
        Log.Info($"Drawing with {Gl.Device}.");
        BlendPremultiplied();
        _input = new WindowInput();
        Renderer = new SceneRenderer();
        _interface = new InterfaceRenderer(Renderer);
    }

    /// <summary>The frame is complete and not yet shown: the moment at which it can be photographed.</summary>
    public event Action? Drawn;

    public SceneRenderer Renderer { get; }
    public bool IsOpen => !Raylib.WindowShouldClose() && !Application.WantsToQuit && !QuitSignals.HaveCome;

    /// <summary>False leaves the finger to a script.</summary>
    public bool TakesInput { get; init; } = true;

    /// <summary>False leaves the game's frames to a script, and only shows where it stands.</summary>
    public bool PlaysGame { get; init; } = true;

    bool HidesWorld => _game.IsLoading || _interface.HidesWorld;

    /// <summary>Waits for the frame's turn, then plays and shows it.</summary>
    public FrameCost Frame()
    {
        WaitForTurn();
        var start = Raylib.GetTime();
        Play(start);
        var playing = Raylib.GetTime() - start;
        var pixels = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var isSeen = !Raylib.IsWindowMinimized() && pixels is { X: >= 1, Y: >= 1 };
        return (isSeen ? Draw(pixels) : default) with { Game = playing };
    }

    public void Dispose()
    {
        _shape.Leave();
        _input.Dispose();
        _interface.Dispose();
        Fences.Free();
        Raylib.CloseWindow();
    }

    /// <summary>How long a picture may stay in the window: where nobody looks or nothing moves, drawing costs only battery.</summary>
    static double SecondsOfPicture(bool isStill) => isStill ? 0.25 : Application.HasFocus ? 0 : 0.06;

    void Open(WindowSize? asked)
    {
        var size = asked ?? WindowShape.SizeLeft ?? WindowSize.Usual;
        RaylibLog.Listen();

        // Without AlwaysRun, Raylib holds the frame while the window is minimised, before the game can hear of it and fall silent.
        // macOS counts windows in points, and Raylib there multiplies the size to draw by the screen's scale, asked for or not.
        Raylib.SetConfigFlags(
            ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | (OperatingSystem.IsMacOS() ? ConfigFlags.HighDpiWindow : 0));
        Raylib.InitWindow(size.Width, size.Height, "Hairpin");
        QuitSignals.ListenToScreen();
        Raylib.SetWindowMinSize(WindowSize.Smallest.Width, WindowSize.Smallest.Height);
        Raylib.SetExitKey(KeyboardKey.Null);
        SetIcon(Texture.Read("icons/badge_forest.png"));
        if (asked is null) _shape.Restore();
        if (!Gl.IsSoftware) Raylib.SetWindowState(ConfigFlags.VSyncHint);
    }

    // Every shader of the game multiplies its alpha in. Raylib's own switch remembers an earlier window's mode and would do nothing.
    static unsafe void BlendPremultiplied() => Gl.BlendFunc(Gl.One, Gl.OneMinusSourceAlpha);

    static unsafe void SetIcon(Texture icon)
    {
        const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
        fixed (byte* pixels = icon.Pixels)
            Raylib.SetWindowIcon(new() { Data = pixels, Width = icon.Width, Height = icon.Height, Mipmaps = 1, Format = Format });
    }

    // Software OpenGL allocates and frees megabytes a frame; the C library would hand them back to the system each time, for 4 ms. What is
    // larger than a window's pixels is a picture that is unpacked, and goes back.
    static unsafe void KeepFreedMemory()
    {
        const int TrimThreshold = -1, MapThreshold = -3;
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "mallopt", out var export))
            return;

        var tune = (delegate* unmanaged<int, int, int>)export;
        tune(TrimThreshold, 128 << 20);
        tune(MapThreshold, 12 << 20);
    }

    void Play(double now)
    {
        _sleep.Poll();
        Raylib.PollInputEvents();
        if (TakesInput) _input.Deliver();
        if (_input.AsksForFullScreen) _shape.ToggleFullScreen();
        _shape.Watch();
        if (Application.StaysAwake && !_isAwake)
        {
            _isAwake = true;
            ScreenSaver.HoldOff();
        }
        if (PlaysGame) _game.Frame(_lastFrame == 0 ? 0 : now - _lastFrame);
        _lastFrame = now;
        if (!_compilesAhead && !_game.IsLoading)
        {
            // Not earlier: it would get in the way of what the loading bar waits for.
            _compilesAhead = true;
            CodeWarmUp.Start();
        }
    }

    FrameCost Draw(Vector2 pixels)
    {
        var start = Raylib.GetTime();

        // There is time to prepare the interface while the world's pixels are being filled, unless it hid the world in the last picture.
        var mayHideWorld = HidesWorld;
        var preparing = mayHideWorld ? PrepareInterface(pixels) : 0;
        var hidesWorld = mayHideWorld && HidesWorld;
        var begun = Raylib.GetTime();
        if (Drawn is null && begun - _lastPicture < SecondsOfPicture(hidesWorld && _interface.IsStill))
        {
            ShowPicture();
            return new(0, 0, preparing, Raylib.GetTime() - begun);
        }

        _lastPicture = begun;
        if (!hidesWorld) Renderer.Draw(pixels);
        if (!mayHideWorld) preparing = PrepareInterface(pixels);
        ShowPicture();
        if (hidesWorld) Renderer.Hide(pixels);
        else Renderer.Show(pixels);
        var drawn = Raylib.GetTime();
        _interface.Draw(pixels);
        var labelled = Raylib.GetTime();
        Drawn?.Invoke();
        _awaitsShowing = true;
        if (MayFillLater()) Gl.StartOnPixels();
        else ShowPicture();
        return new(0, drawn - start - preparing, preparing + labelled - drawn, Raylib.GetTime() - labelled);
    }

    /// <summary>Returns the seconds that it took.</summary>
    double PrepareInterface(Vector2 pixels)
    {
        var start = Raylib.GetTime();
        _interface.Prepare(pixels);
        return Raylib.GetTime() - start;
    }

    /// <summary>Shows the window's last picture, if that is still to be done.</summary>
    void ShowPicture()
    {
        if (!_awaitsShowing) return;

        if (!Gl.IsSoftware) HoldPicture();
        Raylib.SwapScreenBuffer();
        _lastShown = Raylib.GetTime();
        Fences.Keep();
        _awaitsShowing = false;
    }

    /// <summary>A monitor that is quicker than the game would show it too early. Meanwhile the card fills the pixels.</summary>
    unsafe void HoldPicture()
    {
        var seconds = _rate.NextPicture(_lastShown, RenderQuality.Current.FrameRate) - Raylib.GetTime();
        if (seconds <= 0) return;

        Gl.Flush();
        Raylib.WaitTime(seconds);
    }

    /// <summary>
    /// To show a picture is to wait until its last pixel is filled. Where the processor fills them and is always late, it goes on with the next
    /// frame meanwhile: each picture comes a little later, but more of them do.
    /// </summary>
    bool MayFillLater()
    {
        var isLate = Gl.IsSoftware && Raylib.GetTime() > _nextFrame - 0.5 / RenderQuality.Current.FrameRate;
        _lateFrames = isLate ? _lateFrames + 1 : 0;
        return _lateFrames > LateFrames && Drawn is null;
    }

    void WaitForTurn()
    {
        double now = Raylib.GetTime(), period = 1.0 / RenderQuality.Current.FrameRate;
        if (!Gl.IsSoftware) _nextFrame = _rate.NextFrame(_lastFrame, RenderQuality.Current.FrameRate);
        if (_nextFrame > now) Raylib.WaitTime(_nextFrame - now);

        // The processor's frames keep their own time. One that is a little late is made up for; a long hitch is not.
        _nextFrame = Math.Max(_nextFrame, now - period / 2) + period;
    }
}
