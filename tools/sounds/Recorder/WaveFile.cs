using System.Runtime.InteropServices;

/// <summary>A stereo file that grows as long as it is recorded.</summary>
sealed class WaveFile : IDisposable
{
    const short FloatFormat = 3, Channels = 2, BytesASample = sizeof(float);
    const int HeadBytes = 44;

    readonly BinaryWriter _writer;
    readonly int _sampleRate;

    public WaveFile(string path, int sampleRate)
    {
        (_writer, _sampleRate) = (new(File.Create(path)), sampleRate);
        WriteHead();
    }

    public void Write(ReadOnlySpan<float> stereo) => _writer.Write(MemoryMarshal.AsBytes(stereo));

    /// <summary>Only now is its length known.</summary>
    public void Dispose()
    {
        _writer.BaseStream.Position = 0;
        WriteHead();
        _writer.Dispose();
    }

    void WriteHead()
    {
        var dataBytes = Math.Max((int)_writer.BaseStream.Length - HeadBytes, 0);
        _writer.Write("RIFF"u8);
        _writer.Write(HeadBytes - 8 + dataBytes);
        _writer.Write("WAVEfmt "u8);
        _writer.Write(16);
        _writer.Write(FloatFormat);
        _writer.Write(Channels);
        _writer.Write(_sampleRate);
        _writer.Write(_sampleRate * Channels * BytesASample);
        _writer.Write((short)(Channels * BytesASample));
        _writer.Write((short)(8 * BytesASample));
        _writer.Write("data"u8);
        _writer.Write(dataBytes);
    }
}
