namespace Hairpin.Engine;

/// <summary>
/// Where an object lies on a canvas: y up, anchors and pivot from 0 to 1. Nothing is cached, so every answer is up to date.
/// Its scale and its turn about z are those of the object's <see cref="Component.Transform"/>, whose position doesn't count.
/// </summary>
public sealed class RectTransform : Component
{
    /// <summary>By how much its numbers are others on a wide page. They themselves are those of a tall one, whatever the window's shape.</summary>
    Numbers? _wide;

    public RectTransform(Box box) => Place(box);

    /// <summary>One that fills its parent.</summary>
    public RectTransform() : this(Box.Fill)
    {
    }

    public Vector2 AnchorMin { get; set; }
    public Vector2 AnchorMax { get; set; }
    public Vector2 Pivot { get; set; } = new(0.5f);

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get; set; }

    /// <summary>How much larger it is than the rectangle between its anchors.</summary>
    public Vector2 SizeDelta { get; set; }

    public Vector2 Size
    {
        get => SizeIn(ParentRect);
        set => SizeDelta += value - SizeIn(ParentRect);
    }

    /// <summary>Its rectangle in its own space, whose origin is the pivot.</summary>
    public Rect Rect => RectIn(ParentRect);

    /// <summary>From its own space to the canvas, where the <see cref="Pointer"/> is.</summary>
    public Matrix3x2 ToCanvas => MatrixIn(ParentRect) * (Parent?.ToCanvas ?? GetInParents<Canvas>()?.ToPage ?? Matrix3x2.Identity);

    public Rect CanvasRect => Rect.Transformed(ToCanvas);

    /// <summary>Its middle on the canvas. Setting it moves the object there, whatever its parents are.</summary>
    public Vector2 CanvasPosition
    {
        get => CanvasRect.Center;
        set => AnchoredPosition += Parent is { } parent ? parent.ToLocal(value) - parent.ToLocal(CanvasPosition) : value - CanvasPosition;
    }

    public RectTransform? Parent => SceneObject.Parent?.GetInParents<RectTransform>();

    internal Rect ParentRect => Parent?.Rect ?? GetInParents<Canvas>()?.Area ?? new Rect(Vector2.Zero, Canvas.Size);

    /// <summary>The part of its parent that it takes for the whole: a list may stand in columns.</summary>
    internal Column Column { get; set; } = new(0, 1, 0);

    /// <summary>A point of the canvas in its own space.</summary>
    public Vector2 ToLocal(Vector2 canvasPoint) =>
        Matrix3x2.Invert(ToCanvas, out var inverse) ? Vector2.Transform(canvasPoint, inverse) : Vector2.Zero;

    public void Place(Box place)
    {
        var (tall, wide) = (Numbers.Of(place, 0), Numbers.Of(place, 1));
        (AnchorMin, AnchorMax, SizeDelta) = (tall.AnchorMin, tall.AnchorMax, tall.SizeDelta);
        AnchoredPosition = tall.PositionOf(Pivot);
        _wide = wide == tall ? null : wide - tall;
    }

    /// <summary>Moves the pivot and leaves the rectangle where it is. It grows, scales and turns about its pivot.</summary>
    public void PivotAt(float x, float y)
    {
        AnchoredPosition += (new Vector2(x, y) - Pivot) * SizeDelta;
        Pivot = new(x, y);
    }

    internal Rect RectIn(in Rect parent)
    {
        var size = SizeIn(parent);
        return new Rect(-size * Pivot, size * (Vector2.One - Pivot));
    }

    internal Matrix3x2 MatrixIn(in Rect parent)
    {
        var matrix = Matrix3x2.CreateScale(Transform.LocalScale.AsVector2());
        var turn = Transform.LocalRotation;
        if (turn.Z != 0) matrix *= Matrix3x2.CreateRotation(2 * MathF.Atan2(turn.Z, turn.W));
        var (wide, whole) = (Wide, Column.Of(parent));
        var (from, to) = (AnchorMin + wide.AnchorMin, AnchorMax + wide.AnchorMax);
        matrix.Translation = whole.Min + whole.Size * (from + (to - from) * Pivot) + AnchoredPosition + wide.PositionOf(Pivot);
        return matrix;
    }

    /// <summary>How long it wants to be in a row or column.</summary>
    internal float LengthAlong(int axis) => SizeDelta[axis] + Wide.SizeDelta[axis];

    /// <summary>Gives it a length and a distance from its parent's left edge or top.</summary>
    internal void PutAlong(int axis, float start, float length)
    {
        var wide = Wide;
        var pivot = axis == 0 ? start + length * Pivot.X : -start - length * (1 - Pivot.Y);
        AnchorMin = AnchorMin.WithElement(axis, axis - wide.AnchorMin[axis]);
        AnchorMax = AnchorMax.WithElement(axis, axis - wide.AnchorMax[axis]);
        SizeDelta = SizeDelta.WithElement(axis, length - wide.SizeDelta[axis]);
        AnchoredPosition = AnchoredPosition.WithElement(axis, pivot - wide.PositionOf(Pivot)[axis]);
    }

    Vector2 SizeIn(in Rect parent)
    {
        var wide = Wide;
        return Column.Of(parent).Size * (AnchorMax - AnchorMin + (wide.AnchorMax - wide.AnchorMin)) + SizeDelta + wide.SizeDelta;
    }

    Numbers Wide =>
        _wide is { } wide && Canvas.IsWide && GetInParents<Canvas>() is not { IsLaidOutWide: false } ? wide : default;

    readonly record struct Numbers(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Middle, Vector2 SizeDelta)
    {
        /// <summary>From the anchors to a pivot.</summary>
        public Vector2 PositionOf(Vector2 pivot) => Middle + (pivot - new Vector2(0.5f)) * SizeDelta;

        public static Numbers operator -(Numbers a, Numbers b) =>
            new(a.AnchorMin - b.AnchorMin, a.AnchorMax - b.AnchorMax, a.Middle - b.Middle, a.SizeDelta - b.SizeDelta);

        public static Numbers Of(in Box box, int page) => new(
            new(box.Left.Share[page], 1 - box.Bottom.Share[page]),
            new(box.Right.Share[page], 1 - box.Top.Share[page]),
            new Vector2(box.Left.Units[page] + box.Right.Units[page], -box.Top.Units[page] - box.Bottom.Units[page]) / 2,
            new(box.Right.Units[page] - box.Left.Units[page], box.Bottom.Units[page] - box.Top.Units[page]));
    }
}

/// <summary>One of some equal columns of a rectangle.</summary>
readonly record struct Column(int Index, int Count, float Gap)
{
    public Rect Of(in Rect whole)
    {
        if (Count == 1) return whole;
        var step = (whole.Width + Gap) / Count;
        var left = whole.Min.X + Index * step;
        return new(whole.Min with { X = left }, whole.Max with { X = left + step - Gap });
    }
}

/// <summary>Gives every object and component of the interface its <see cref="RectTransform"/> as a property.</summary>
public static class RectTransforms
{
    extension(SceneObject sceneObject)
    {
        public RectTransform RectTransform => sceneObject.Require<RectTransform>();
    }

    extension(Component component)
    {
        public RectTransform RectTransform => component.SceneObject.Require<RectTransform>();
    }
}
