namespace Hairpin.Engine;

/// <summary>A value from 0 to 1 that follows the finger along a track.</summary>
public sealed class Slider : Control
{
    float _value;

    public event Action<float>? ValueChanged;

    /// <summary>Moves along its parent, which is the track.</summary>
    public required RectTransform Handle { get; init; }

    public Image? Fill { get; init; }

    public float Value
    {
        get => _value;
        set
        {
            float before = _value;
            SetValueWithoutNotify(value);
            if (_value != before)
                ValueChanged?.Invoke(_value);
        }
    }

    internal override bool Drags => true;

    public void SetValueWithoutNotify(float value)
    {
        _value = Maths.Clamp01(value);
        Fill?.FillAmount = _value;
        Handle.AnchorMin = Handle.AnchorMin with { X = _value };
        Handle.AnchorMax = Handle.AnchorMax with { X = _value };
    }

    internal override void OnDown(Vector2 point) => OnMove(point);

    internal override void OnMove(Vector2 point)
    {
        var track = Handle.Parent!.CanvasRect;
        if (IsUsable)
            Value = Maths.InverseLerp(track.Min.X, track.Max.X, point.X);
    }
}
