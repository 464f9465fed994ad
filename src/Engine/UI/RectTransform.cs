namespace Hairpin.Engine;

/// <summary>
/// Where an object lies on a canvas: y up, anchors and pivot from 0 to 1. Nothing is cached, so every answer is up to date.
/// Its scale and its turn about z are those of the object's <see cref="Component.Transform"/>, whose position doesn't count.
/// </summary>
public sealed class RectTransform(Box box) : Component
{
    /// <summary>One that fills its parent.</summary>
    public RectTransform() : this(Box.Fill)
    {
    }

    public Vector2 AnchorMin { get; set; } = new(box.Left.Share, 1 - box.Bottom.Share);
    public Vector2 AnchorMax { get; set; } = new(box.Right.Share, 1 - box.Top.Share);
    public Vector2 Pivot { get; set; } = new(0.5f);

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get; set; } = new Vector2(box.Left.Units + box.Right.Units, -box.Top.Units - box.Bottom.Units) / 2;

    /// <summary>How much larger it is than the rectangle between its anchors.</summary>
    public Vector2 SizeDelta { get; set; } = new(box.Right.Units - box.Left.Units, box.Bottom.Units - box.Top.Units);

    public Vector2 Size
    {
        get => ParentRect.Size * (AnchorMax - AnchorMin) + SizeDelta;
        set => SizeDelta = value - ParentRect.Size * (AnchorMax - AnchorMin);
    }

    /// <summary>Its rectangle in its own space, whose origin is the pivot.</summary>
    public Rect Rect => RectIn(ParentRect);

    /// <summary>From its own space to the canvas, where the <see cref="Pointer"/> is.</summary>
    public Matrix3x2 ToCanvas => MatrixIn(ParentRect) * (Parent?.ToCanvas ?? Matrix3x2.Identity);

    public Rect CanvasRect => Rect.Transformed(ToCanvas);

    /// <summary>Its middle on the canvas. Setting it moves the object there, whatever its parents are.</summary>
    public Vector2 CanvasPosition
    {
        get => CanvasRect.Center;
        set => AnchoredPosition += Parent is { } parent ? parent.ToLocal(value) - parent.ToLocal(CanvasPosition) : value - CanvasPosition;
    }

    public RectTransform? Parent => SceneObject.Parent?.GetInParents<RectTransform>();

    internal Rect ParentRect => Parent?.Rect ?? GetInParents<Canvas>()?.Area ?? new Rect(Vector2.Zero, Canvas.Size);

    /// <summary>A point of the canvas in its own space.</summary>
    public Vector2 ToLocal(Vector2 canvasPoint) =>
        Matrix3x2.Invert(ToCanvas, out var inverse) ? Vector2.Transform(canvasPoint, inverse) : Vector2.Zero;

    public void Place(Box place)
    {
        var placed = new RectTransform(place);
        (AnchorMin, AnchorMax, SizeDelta) = (placed.AnchorMin, placed.AnchorMax, placed.SizeDelta);
        AnchoredPosition = placed.AnchoredPosition + (Pivot - placed.Pivot) * SizeDelta;
    }

    /// <summary>Moves the pivot and leaves the rectangle where it is. It grows, scales and turns about its pivot.</summary>
    public void PivotAt(float x, float y)
    {
        AnchoredPosition += (new Vector2(x, y) - Pivot) * SizeDelta;
        Pivot = new(x, y);
    }

    internal Rect RectIn(in Rect parent)
    {
        var size = parent.Size * (AnchorMax - AnchorMin) + SizeDelta;
        return new Rect(-size * Pivot, size * (Vector2.One - Pivot));
    }

    internal Matrix3x2 MatrixIn(in Rect parent)
    {
        var matrix = Matrix3x2.CreateScale(Transform.LocalScale.AsVector2());
        var turn = Transform.LocalRotation;
        if (turn.Z != 0)
            matrix *= Matrix3x2.CreateRotation(2 * MathF.Atan2(turn.Z, turn.W));
        matrix.Translation = parent.Min + parent.Size * (AnchorMin + (AnchorMax - AnchorMin) * Pivot) + AnchoredPosition;
        return matrix;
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
