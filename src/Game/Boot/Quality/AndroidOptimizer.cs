namespace Hairpin.Game;

/// <summary>Spares a handheld with little memory the shadows of the cars and the fog. On a desktop it stays out of the way.</summary>
public sealed class AndroidOptimizer : Component
{
    const int AmpleMemoryMB = 4500;

    [Inject] DeviceInfo _device = null!;

    /// <summary>Raise it to switch: true for high.</summary>
    [ThreadStatic] public static Action<bool>? OnQualityChanged;

    [ThreadStatic] public static Func<bool>? IsHighQuality;

    public void SetHighEndQuality() => Select(isHigh: true);

    public void SetLowQuality() => Select(isHigh: false);

    protected override void Created()
    {
        var isAmple = !_device.IsHandheld || _device.MemoryMB >= AmpleMemoryMB;
        RenderQuality.Current = RenderQuality.Current with { Fog = isAmple };
        Select(isAmple);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref OnQualityChanged, Select);
        wires.On(ref IsHighQuality, IsHigh);
    }

    void Select(bool isHigh) => RenderQuality.Current = RenderQuality.Current with { Shadows = isHigh };

    bool IsHigh() => RenderQuality.Current.Shadows;
}
