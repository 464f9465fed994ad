namespace Hairpin.Engine;

/// <summary>A value from 0 to 1 that follows the finger along a track. With a long handle it is a scrollbar or a lever.</summary>
public sealed class Slider : Control
{
    float _value;

    public event Action<float>? ValueChanged;

    /// <summary>Moves along its parent, which is the track.</summary>
    public required RectTransform Handle { get; init; }

    public Image? Fill { get; init; }

    /// <summary>1 is at the top of the track instead of its right end.</summary>
    public bool IsVertical { get; init; }

    /// <summary>The share of the track that the handle covers. At 0 the handle keeps its own size, and its middle marks the value.</summary>
    public float HandleLength { get; init; }

    /// <summary>Above 1, the handle stops only at this many places, evenly from end to end: the gears of a lever.</summary>
    public int Stops { get; init; }

    public float Value
    {
        get => _value;
        set
        {
            var before = _value;
            SetValueWithoutNotify(value);
            if (_value != before) ValueChanged?.Invoke(_value);
        }
    }

    internal override bool Drags => true;

    public void SetValueWithoutNotify(float value)
    {
        _value = Maths.Clamp01(value);
        if (Stops > 1) _value = MathF.Round(_value * (Stops - 1)) / (Stops - 1);
        Fill?.FillAmount = _value;
        float start = _value * (1 - HandleLength), end = start + HandleLength;
        Handle.AnchorMin = IsVertical ? Handle.AnchorMin with { Y = start } : Handle.AnchorMin with { X = start };
        Handle.AnchorMax = IsVertical ? Handle.AnchorMax with { Y = end } : Handle.AnchorMax with { X = end };
    }

    internal override void OnDown(Vector2 point) => OnMove(point);

    internal override void OnMove(Vector2 point)
    {
        if (!IsUsable) return;

        var track = Handle.Parent!.CanvasRect;
        var axis = IsVertical ? 1 : 0;
        var margin = track.Size[axis] * HandleLength / 2;
        Value = Maths.InverseLerp(track.Min[axis] + margin, track.Max[axis] - margin, point[axis]);
    }
}
