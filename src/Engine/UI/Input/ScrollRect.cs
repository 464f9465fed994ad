namespace Hairpin.Engine;

/// <summary>What a <see cref="ScrollRect"/> does at the ends of its content.</summary>
public enum ScrollMovement
{
    /// <summary>The content can be pulled beyond its ends, and springs back.</summary>
    Elastic,

    /// <summary>It stops there.</summary>
    Clamped,

    /// <summary>It goes on: what lies beyond the ends is a subclass's affair.</summary>
    Unrestricted,
}

/// <summary>
/// A window onto a larger child that the finger drags and flings, and the wheel rolls. Give it a <see cref="Mask"/>: its content then fades
/// out towards an edge beyond which there is more.
/// </summary>
public class ScrollRect : Control, IDragHandler, ILayoutPart
{
    /// <summary>Canvas units over which the content fades out.</summary>
    internal const float FadeLength = 56;

    /// <summary>Canvas units that an item's glow or badge may stick out across the way that the list scrolls.</summary>
    const float Overhang = 20;

    const float UnitsPerNotch = 1100;
    const float Friction = 4;
    const float SpringRate = 14;
    const float RestingSpeed = 12;

    /// <summary>How much of the finger's way beyond an end the content follows.</summary>
    const float Stretch = 0.45f;

    Vector2 _grip;
    Vector2 _before;
    bool _isMoving;
    bool _isTelling;

    /// <summary>The content was moved. A listener may move it on; that isn't announced again.</summary>
    public event Action? Scrolled;

    public required RectTransform Content { get; init; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; }
    public ScrollMovement Movement { get; set; }

    /// <summary>On a wide page, content that is too small rests in the middle.</summary>
    public bool CentersOnWide { get; init; }

    /// <summary>Of the content, in canvas units a second. It carries the content on when no finger holds it.</summary>
    public Vector2 Velocity
    {
        get;
        set
        {
            field = value;
            _isMoving |= value != Vector2.Zero;
        }
    }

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

    /// <summary>A mouse rests on it, or a finger touched it last.</summary>
    public bool IsPointedAt => this.RectTransform.Rect.Contains(this.RectTransform.ToLocal(Pointer.Position));

    /// <summary>Outside of it a <see cref="Mask"/> cuts the content off.</summary>
    internal Rect Window
    {
        get
        {
            var (view, across) = (this.RectTransform.Rect, (Vector2.One - Axes) * Overhang);
            return new(view.Min - across, view.Max + across);
        }
    }

    /// <summary>Where nothing fades. Its edges come in as content goes out of sight, and are far away where there is none.</summary>
    internal Rect Clear
    {
        get
        {
            var (view, (before, after)) = (this.RectTransform.Rect, OutOfSight);
            (before, after) = (before * Axes, after * Axes);
            return new(view.Min + new Vector2(Edge(before.X), Edge(before.Y)), view.Max - new Vector2(Edge(after.X), Edge(after.Y)));

            static float Edge(float hidden) => hidden > 0 ? MathF.Min(2 * hidden, FadeLength) : -1e5f;
        }
    }

    /// <summary>How far the content goes on to the left and below, and to the right and above.</summary>
    protected virtual (Vector2 Before, Vector2 After) OutOfSight
    {
        get
        {
            var view = this.RectTransform.Rect;
            var content = Content.RectIn(view).Transformed(Content.MatrixIn(view));
            return (view.Min - content.Min, content.Max - view.Max);
        }
    }

    protected bool IsDragged { get; private set; }

    Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>Whether the whole of something inside the content is in view.</summary>
    public bool Shows(RectTransform item)
    {
        var place = item.CanvasRect;
        return this.RectTransform.CanvasRect.Grow(1).Intersect(place) == place;
    }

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
        if (position == Content.AnchoredPosition) return;
        Content.AnchoredPosition = position;
        if (_isTelling) return;

        _isTelling = true;
        try
        {
            Scrolled?.Invoke();
        }
        finally
        {
            _isTelling = false;
        }
    }

    public void Arrange()
    {
        if (!IsDragged && !_isMoving && Movement != ScrollMovement.Unrestricted)
            SetContentPosition(Content.AnchoredPosition - Overscroll(Content.AnchoredPosition));
    }

    public virtual void OnBeginDrag(PointerEvent finger)
    {
        IsDragged = IsUsable;
        _before = Content.AnchoredPosition;
        _grip = _before - this.RectTransform.ToLocal(finger.PressedAt);
        StopMovement();
    }

    public virtual void OnDrag(PointerEvent finger)
    {
        var position = _grip + this.RectTransform.ToLocal(finger.Position);
        if (IsDragged) SetContentPosition(position - Resisted(position, 1 - Stretch));
    }

    public virtual void OnEndDrag(PointerEvent finger) => (IsDragged, _isMoving) = (false, true);

    /// <summary>How far beyond its ends the content would be at a position.</summary>
    protected Vector2 Overscroll(Vector2 position)
    {
        var (low, high) = Limits();
        return (position - Vector2.Clamp(position, low, high)) * Axes;
    }

    protected override void LateFrame()
    {
        var delta = Time.UnscaledDelta;
        if (IsDragged && delta > 0)
        {
            Velocity = Vector2.Lerp(Velocity, (Content.AnchoredPosition - _before) / delta, Maths.Approach(20, delta));
            _before = Content.AnchoredPosition;
        }
        else if (_isMoving)
        {
            var position = Content.AnchoredPosition + Velocity * delta;
            var beyond = Movement == ScrollMovement.Unrestricted ? default : Overscroll(position);
            Velocity *= 1 - Maths.Approach(beyond == Vector2.Zero ? Friction : 3 * SpringRate, delta);
            _isMoving = Velocity.Length() > RestingSpeed || beyond.Length() > 0.5f;
            SetContentPosition(position - (_isMoving ? Resisted(position, Maths.Approach(SpringRate, delta)) : beyond));
        }
    }

    protected override void Disabled() => (IsDragged, Velocity, _isMoving) = (false, Vector2.Zero, false);

    /// <summary>Further on, to the right or below, for a side of 1; back again for -1.</summary>
    internal bool HidesMore(int side)
    {
        var (before, after) = OutOfSight;
        var hidden = (side > 0 ? new Vector2(after.X, before.Y) : new(before.X, after.Y)) * Axes;
        return hidden.X > 1 || hidden.Y > 1;
    }

    internal void Roll(float notches) => Velocity += new Vector2(notches, -notches) * Axes * UnitsPerNotch;

    /// <summary>How much of the way beyond an end is taken back at once, if elastic content gives back this share of it.</summary>
    Vector2 Resisted(Vector2 position, float share) => Movement switch
    {
        ScrollMovement.Elastic => Overscroll(position) * share,
        ScrollMovement.Clamped => Overscroll(position),
        _ => Vector2.Zero,
    };

    /// <summary>The positions between which the content covers the view. Content that is too small rests at the top left.</summary>
    (Vector2 Low, Vector2 High) Limits()
    {
        var (before, after) = OutOfSight;
        var (low, high) = (Content.AnchoredPosition - after, Content.AnchoredPosition + before);
        var middle = (low + high) / 2;
        if (CentersOnWide && Canvas.IsWide) return (Vector2.Min(low, middle), Vector2.Max(high, middle));
        return (new(MathF.Min(low.X, high.X), low.Y), new(high.X, MathF.Max(low.Y, high.Y)));
    }
}
