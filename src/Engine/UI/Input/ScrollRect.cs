namespace Hairpin.Engine;

/// <summary>A window onto a larger child that the finger drags and flings, and the wheel rolls. Give it a <see cref="Mask"/>.</summary>
public class ScrollRect : Control, ILayoutPart
{
    const float UnitsPerNotch = 1100;
    const float Friction = 4;
    const float SpringRate = 14;
    const float RestingSpeed = 12;

    /// <summary>How much of the finger's way beyond an end the content follows.</summary>
    const float Stretch = 0.45f;

    Vector2 _grip;
    Vector2 _before;
    bool _isDragged;
    bool _isMoving;

    public event Action? Scrolled;

    public required RectTransform Content { get; init; }
    public bool Horizontal { get; init; }
    public bool Vertical { get; init; }

    /// <summary>The content can be pulled beyond its ends, and springs back.</summary>
    public bool Elastic { get; init; } = true;

    public Vector2 Velocity { get; private set; }

    /// <summary>From (0, 0) with the bottom left of the content in view to (1, 1) with its top right.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var (low, high) = Limits();
            var at = Content.AnchoredPosition;
            return new(Maths.InverseLerp(high.X, low.X, at.X), Maths.InverseLerp(high.Y, low.Y, at.Y));
        }
        set
        {
            Layouts.Rebuild(Content.SceneObject);
            var (low, high) = Limits();
            StopMovement();
            SetContentPosition(Vector2.Lerp(high, low, value));
        }
    }

    internal override bool Drags => true;

    Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    public void StopMovement() => Velocity = Vector2.Zero;

    /// <summary>Brings something inside the content as near to the middle as the ends allow.</summary>
    public void CenterOn(RectTransform item)
    {
        Layouts.Rebuild(Content.SceneObject);
        var view = this.RectTransform;
        var position = Content.AnchoredPosition + view.Rect.Center - view.ToLocal(item.CanvasPosition);
        StopMovement();
        SetContentPosition(position - Overscroll(position));
    }

    public virtual void SetContentPosition(Vector2 position)
    {
        position = Vector2.Lerp(Content.AnchoredPosition, position, Axes);
        if (position == Content.AnchoredPosition)
            return;
        Content.AnchoredPosition = position;
        Scrolled?.Invoke();
    }

    public void Arrange()
    {
        if (!_isDragged && !_isMoving)
            SetContentPosition(Content.AnchoredPosition - Overscroll(Content.AnchoredPosition));
    }

    /// <summary>How far beyond its ends the content would be at a position.</summary>
    protected Vector2 Overscroll(Vector2 position)
    {
        var (low, high) = Limits();
        return (position - Vector2.Clamp(position, low, high)) * Axes;
    }

    protected override void LateFrame()
    {
        float delta = Time.UnscaledDelta;
        if (_isDragged && delta > 0)
        {
            Velocity = Vector2.Lerp(Velocity, (Content.AnchoredPosition - _before) / delta, Maths.Approach(20, delta));
            _before = Content.AnchoredPosition;
        }
        else if (_isMoving)
        {
            var position = Content.AnchoredPosition + Velocity * delta;
            var beyond = Overscroll(position);
            Velocity *= 1 - Maths.Approach(beyond == Vector2.Zero ? Friction : 3 * SpringRate, delta);
            _isMoving = Velocity.Length() > RestingSpeed || beyond.Length() > 0.5f;
            SetContentPosition(position - beyond * (Elastic && _isMoving ? Maths.Approach(SpringRate, delta) : 1));
        }
    }

    protected override void Disabled() => (_isDragged, _isMoving, Velocity) = (false, false, Vector2.Zero);

    internal void Roll(float notches)
    {
        Velocity += new Vector2(notches, -notches) * Axes * UnitsPerNotch;
        _isMoving = true;
    }

    internal override void OnDown(Vector2 point)
    {
        _isDragged = IsUsable;
        _before = Content.AnchoredPosition;
        _grip = _before - this.RectTransform.ToLocal(point);
        StopMovement();
    }

    internal override void OnMove(Vector2 point)
    {
        var position = _grip + this.RectTransform.ToLocal(point);
        if (_isDragged)
            SetContentPosition(position - Overscroll(position) * (Elastic ? 1 - Stretch : 1));
    }

    internal override void OnUp(bool over) => (_isDragged, _isMoving) = (false, true);

    /// <summary>The positions between which the content covers the view. Content that is too small rests at the top left.</summary>
    (Vector2 Low, Vector2 High) Limits()
    {
        var view = this.RectTransform.Rect;
        var content = Content.RectIn(view).Transformed(Content.MatrixIn(view));
        var low = Content.AnchoredPosition + view.Max - content.Max;
        var high = Content.AnchoredPosition + view.Min - content.Min;
        return (new(MathF.Min(low.X, high.X), low.Y), new(high.X, MathF.Max(low.Y, high.Y)));
    }
}
