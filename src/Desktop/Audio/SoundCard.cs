using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Lets the sound card listen to the game. Without one, or when it vanishes, the log says so once and the game goes on.</summary>
sealed unsafe class SoundCard : IDisposable
{
    const int SampleRate = 48_000;

    /// <summary>Some cards take two seconds to ask for their first samples.</summary>
    const double GoneAfterSeconds = 5;

    // A callback without a user pointer can reach nothing but statics.
    static readonly Mixer Mixer = new(SampleRate);
    static volatile bool _hasAsked;

    readonly Task _opening;
    double _lastAsked;
    bool _isOpen, _isGone;

    public SoundCard()
    {
        // Raylib's small buffer runs dry whenever a busy machine keeps its thread waiting. PulseAudio can be asked for more.
        if (Environment.GetEnvironmentVariable("PULSE_LATENCY_MSEC") is null) AddVariable("PULSE_LATENCY_MSEC=80");

        // The libraries' own complaints would only repeat ours, at length.
        SilenceAlsa();

        // A sound server that hangs takes half a minute to fail. The game doesn't wait for it.
        _opening = Task.Run(() => RaylibLog.Silenced(Raylib.InitAudioDevice));
    }

    /// <summary>Call it in every frame.</summary>
    public void Watch()
    {
        if (!_isOpen)
        {
            if (!_opening.IsCompleted) return;
            _isOpen = true;
            Play();
        }
        if (_hasAsked || _lastAsked == 0) (_hasAsked, _lastAsked, _isGone) = (false, Time.Unscaled, false);
        if (!Audio.IsHeard || _isGone || Time.Unscaled < _lastAsked + GoneAfterSeconds) return;

        _isGone = true;
        Log.Warning("The sound card is gone; the game goes on without sound.");
    }

    public void Dispose()
    {
        if (!_opening.IsCompleted || !Raylib.IsAudioDeviceReady()) return;

        Audio.Output = null;

        // Closing a card that has vanished never returns, and the game must still end.
        var closing = new Thread(Raylib.CloseAudioDevice) { IsBackground = true };
        closing.Start();
        closing.Join(TimeSpan.FromSeconds(1));
    }

    static void Play()
    {
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Warning("There is no sound card; the game runs without sound.");
            return;
        }

        var stream = Raylib.LoadAudioStream(SampleRate, sampleSize: 32, channels: 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        Audio.Output = Mixer;
    }

    static void SilenceAlsa()
    {
        if (!NativeLibrary.TryLoad("libasound.so.2", out var alsa)) return;

        var setHandler = (delegate* unmanaged<delegate* unmanaged<void>, int>)NativeLibrary.GetExport(alsa, "snd_lib_error_set_handler");
        setHandler(&Ignore);
    }

    /// <summary>
    /// For the libraries in this process: PulseAudio's reads nothing else. setenv may free the list of variables while another thread is in it. So
    /// a longer list takes its place and the old one stays. It is known to be safe with the GNU C library, and only done there.
    /// </summary>
    static void AddVariable(string variable)
    {
        var process = NativeLibrary.GetMainProgramHandle();
        if (!NativeLibrary.TryGetExport(process, "gnu_get_libc_version", out _)) return;

        var environment = (nint**)NativeLibrary.GetExport(process, "environ");
        var old = *environment;
        var length = 1;     // with the zero at its end
        while (old[length - 1] != 0) length++;
        var list = (nint*)NativeMemory.Alloc((nuint)length + 1, (nuint)sizeof(nint));
        list[0] = Marshal.StringToCoTaskMemUTF8(variable);
        new ReadOnlySpan<nint>(old, length).CopyTo(new(list + 1, length));
        Volatile.Write(ref *(nint*)environment, (nint)list);
    }

    [UnmanagedCallersOnly]
    static void Ignore()
    {
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        Mixer.Render(new Span<float>(buffer, 2 * (int)frames));
        _hasAsked = true;
    }
}
