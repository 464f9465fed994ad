using System.Globalization;

namespace Hairpin.Game;

/// <summary>Shows the value of the slider above it in the text below it.</summary>
public sealed class DVK_UI_SliderTextReader : DVK_Core
{
    public Slider? slider { get; set; }
    public Text? text { get; set; }

    protected override void Created()
    {
        slider ??= GetInParents<Slider>();
        text ??= GetInChildren<Text>();
    }

    protected override void Frame() => text?.Value = slider?.Value.ToString("F1", CultureInfo.InvariantCulture) ?? text.Value;
}
