namespace Hairpin.Game;

/// <summary>How a list behaves beyond its ends.</summary>
public sealed record RecyclingScrollRestrictionSettings
{
    /// <summary>How far the content can be pulled beyond an end.</summary>
    public float ContentOverflowRange { get; init; } = 125;

    /// <summary>What is left of its speed after each frame beyond an end.</summary>
    public float ContentDecelerationInOverflow { get; init; } = 0.5f;
}

/// <summary>How a list brings an entry into view.</summary>
public sealed record FocusSettings
{
    /// <summary>Between the entry and the edge.</summary>
    public float FocusOffset { get; init; }

    public float FocusDuration { get; init; } = 0.25f;
}

/// <summary>
/// A list of any length, of which only what is in sight exists. Its <see cref="ScrollContent"/> makes and reuses the views. Beyond an end
/// the content follows the finger less and less, and runs back when it is let go. All positions are distances from the list's start.
/// </summary>
public sealed class RecyclingScrollRect : ScrollRect
{
    const float RunBackSeconds = 0.25f;

    /// <summary>Canvas units a frame. Slower than that beyond an end, the content turns round.</summary>
    const float TurningSpeed = 5;

    ScrollContent? _content;
    Tween? _glide;
    bool _needRunBack;

    /// <summary>Nobody has touched the list since it was filled.</summary>
    bool _isFresh = true;

    float _contentStart, _pressedAt, _pointer;

    public RecyclingScrollRestrictionSettings RestrictionSettings { get; init; } = new();

    public FocusSettings FocusSettings { get; init; } = new();

    protected override (Vector2 Before, Vector2 After) OutOfSight
    {
        get
        {
            var (start, end) = (Position, EndOfAll - Position);
            return Horizontal ? (new(start, 0), new(end, 0)) : (new(0, end), new(0, start));
        }
    }

    ScrollContent Items => _content ??= GetInChildren<ScrollContent>(includeInactive: true)!;

    float Length => Horizontal ? this.RectTransform.Rect.Size.X : this.RectTransform.Rect.Size.Y;

    float Position
    {
        get => Horizontal ? -Content.AnchoredPosition.X : Content.AnchoredPosition.Y;
        set => SetContentPosition(Horizontal ? new(-value, 0) : new(0, value));
    }

    /// <summary>How far the first and the last line with views lie from the start.</summary>
    float FirstOffset => OffsetOf(Items.GetFirstItemPos());

    float LastOffset => OffsetOf(Items.GetLastItemPos());

    /// <summary>The position at which the last line that exists ends with the view. 0 if the view is larger than all lines.</summary>
    float End => Math.Max(0, LastOffset + Items.ItemLength - Length);

    /// <summary>The same for the last line of all, which may have no views yet.</summary>
    float EndOfAll => Math.Max(0, LengthOfAll - Length);

    float LengthOfAll => Items.OffsetOf(Items.Datum.Count - 1) + Items.ItemLength;

    /// <summary>Goes to the start, and rests there until somebody drags.</summary>
    public void ResetContent()
    {
        Stop();
        Position = 0;
        _isFresh = true;
    }

    public void StartFocus(ScrollItem focusItem) => StartFocus(focusItem.Index);

    /// <summary>Glides until an entry is in full view, whether it has a view yet or not.</summary>
    public void StartFocus(int index)
    {
        Stop();
        var margin = FocusSettings.FocusOffset;
        var (top, bottom) = (Items.OffsetOf(index), Items.OffsetOf(index) + Items.ItemLength);
        var target = top < Position ? top - margin : bottom > Position + Length ? bottom + margin - Length : Position;
        Glide(Math.Clamp(target, 0, EndOfAll), FocusSettings.FocusDuration);
    }

    /// <summary>Stands with an entry in the middle at once, or as near to it as the ends allow.</summary>
    public void CenterOn(int index)
    {
        Stop();
        MoveTo(Math.Clamp(Items.OffsetOf(index) - (Length - Items.ItemLength) / 2, 0, EndOfAll));
        _isFresh = false;
    }

    /// <summary>The line in the middle of a view of this length; the first or the last one if it is at that end.</summary>
    internal int MiddleLineOf(float length) =>
        (int)((Position <= 0 ? 0 : Position >= LengthOfAll - length - 1 ? LengthOfAll - 1 : Position + length / 2) / Items.LineLength);

    public void CancelFocus() => _glide?.Kill();

    public override void OnBeginDrag(PointerEvent finger)
    {
        Stop();
        base.OnBeginDrag(finger);
        _contentStart = Position;
        _pressedAt = _pointer = Along(finger.PressedAt);
        _needRunBack = _isFresh = false;
    }

    public override void OnDrag(PointerEvent finger)
    {
        if (!IsDragged) return;

        var pointer = Along(finger.Position);
        var (target, delta) = (_contentStart + pointer - _pressedAt, pointer - _pointer);
        _needRunBack = !IsDragValid(delta);
        if (_needRunBack)
        {
            Position = float.Lerp(target, Position, Restriction(delta));
            return;
        }
        _pointer = pointer;
        Position = target;
        UpdateItems();
    }

    public override void OnEndDrag(PointerEvent finger)
    {
        base.OnEndDrag(finger);
        if (_needRunBack) RunBack();
    }

    protected override void Created()
    {
        (Movement, Vertical) = (ScrollMovement.Unrestricted, !Horizontal);
        Scrolled += OnScrollRectValueChanged;
    }

    float OffsetOf(Vector2 place) => Horizontal ? place.X : -place.Y;

    float Along(Vector2 canvasPoint)
    {
        var point = this.RectTransform.ToLocal(canvasPoint);
        return Horizontal ? -point.X : point.Y;
    }

    /// <summary>The list moves on by itself after a fling or a turn of the wheel.</summary>
    void OnScrollRectValueChanged()
    {
        if (IsDragged || _glide is { IsActive: true }) return;

        var speed = Horizontal ? -Velocity.X : Velocity.Y;
        if (_isFresh && speed == 0) return;
        if (IsDragValid(speed))
        {
            UpdateItems();
            return;
        }
        var delta = Time.UnscaledDelta;
        Position -= speed * delta * Restriction(speed);
        Velocity *= RestrictionSettings.ContentDecelerationInOverflow;
        if (Velocity.Length() * delta < TurningSpeed) RunBack();
    }

    /// <summary>Whether there is something to see in the direction in which the content would move.</summary>
    bool IsDragValid(float delta) => delta > 0
        ? Items.CanAddNewItemIntoTail() || Position < End
        : Items.CanAddNewItemIntoHead() || Position > 0;

    /// <summary>From 0 at an end to 1 where the content stands still.</summary>
    float Restriction(float delta) => Math.Clamp((delta > 0 ? Position - End : -Position) / RestrictionSettings.ContentOverflowRange, 0, 1);

    /// <summary>Makes views for the lines that come into sight, and takes those of the lines that have gone.</summary>
    void UpdateItems()
    {
        var (position, line, item) = (Position, Items.LineLength, Items.ItemLength);
        while (Items.CanAddNewItemIntoTail() && LastOffset - position <= Length + line - item)
        {
            Items.AddIntoTail();
            if (position - FirstOffset > 2 * line) Items.DeleteFromHead();
        }
        while (Items.CanAddNewItemIntoHead() && position - FirstOffset <= line)
        {
            Items.AddIntoHead();
            if (LastOffset - position > Length + 2 * line) Items.DeleteFromTail();
        }
        while (position - FirstOffset > 2 * line && FirstOffset < LastOffset) Items.DeleteFromHead();
        while (LastOffset - position > Length + 2 * line && FirstOffset < LastOffset) Items.DeleteFromTail();
    }

    void RunBack()
    {
        Stop();
        Glide(Position < 0 ? 0 : Math.Min(Position, End), RunBackSeconds);
    }

    void Glide(float target, float seconds) =>
        _glide = Tween.Value(Position, target, seconds, MoveTo).SetEase(Ease.Linear).SetUnscaled().SetTarget(this);

    void MoveTo(float position)
    {
        Position = position;
        UpdateItems();
    }

    void Stop()
    {
        _glide?.Kill();
        StopMovement();
    }
}
