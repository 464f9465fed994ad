/*
 * Reads three sliders into one opaque colour on every frame. While the player has a vehicle,
 * oldColor follows color; without one it keeps its last value.
 */
namespace Hairpin.Game;

/// <summary>A colour, mixed with three sliders.</summary>
public sealed class DVK_ColorPickerBySliders : DVK_Core
{
    public enum ColorType { WheelSmoke, Headlights }

    /// <summary>What the colour is for.</summary>
    public ColorType colorType { get; init; }

    public Color color { get; set; }

    /// <summary>The last one that was taken over.</summary>
    public Color oldColor { get; private set; }

    public required Slider redSlider { get; init; }
    public required Slider greenSlider { get; init; }
    public required Slider blueSlider { get; init; }

    protected override void Enabled()
    {
        _ = DVKSceneManager;
        oldColor = color;
        // The sliders take over the stored colour here without raising their change events;
        // otherwise the next Frame would overwrite it with their old positions.
        redSlider.SetValueWithoutNotify(color.R);
        greenSlider.SetValueWithoutNotify(color.G);
        blueSlider.SetValueWithoutNotify(color.B);
    }

    protected override void Frame()
    {
        color = new(redSlider.Value, greenSlider.Value, blueSlider.Value, 1);
        if (DVKSceneManager.ActivePlayerVehicle is not null) oldColor = color;
    }
}
