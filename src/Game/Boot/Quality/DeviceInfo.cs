using System.Runtime.InteropServices;

namespace Hairpin.Game;

/// <summary>What the platform tells about the machine. Only a handheld is judged by it, so a desktop leaves its graphics unnamed.</summary>
public sealed record DeviceInfo
{
    public static DeviceInfo Desktop => new()
    {
        Model = RuntimeInformation.RuntimeIdentifier,
        MemoryMB = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20),
        Processors = Environment.ProcessorCount,
    };

    public bool IsHandheld { get; init; }
    public string Model { get; init; } = "unk";
    public int MemoryMB { get; init; }
    public int Processors { get; init; }
    public int ProcessorMHz { get; init; }
    public string GpuName { get; init; } = "unk";
    public int GraphicsMemoryMB { get; init; }
    public int ShaderLevel { get; init; }
    public bool SupportsAstc { get; init; }
    public bool SupportsInstancing { get; init; }
    public int ScreenPixels { get; init; }
}
