namespace Hairpin.Engine;

/// <summary>A place that keeps copied text for other programs.</summary>
public interface IClipboard
{
    string Text { get; set; }
}

/// <summary>The clipboard of the system, once the window has given it; until then one of the game's own.</summary>
public static class Clipboard
{
    [field: ThreadStatic]
    public static IClipboard Device { get => field ??= new OwnClipboard(); set; }

    public static string Text
    {
        get => Device.Text;
        set => Device.Text = value;
    }

    sealed class OwnClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }
}
