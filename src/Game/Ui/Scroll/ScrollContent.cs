namespace Hairpin.Game;

/// <summary>
/// The entries of a <see cref="RecyclingScrollRect"/>, laid out in lines: rows in a list that scrolls up and down, else columns. Only the
/// lines in sight, and a few more, have views.
/// </summary>
public sealed class ScrollContent : Component
{
    const int SpareLines = 4;

    /// <summary>In use, in the order of their entries.</summary>
    readonly List<ScrollItem> _activatedItems = [];

    readonly Queue<ScrollItem> _deactivatedItems = [];

    /// <summary>From one entry to the next, in a line and from line to line.</summary>
    Vector2 _step;

    /// <summary>The size of the list for which the entries have been laid out.</summary>
    Vector2 _room;

    /// <summary>Makes a view, <see cref="ItemSize"/> large.</summary>
    public required Func<ScrollItem> ReferenceItem { get; init; }

    public required Vector2 ItemSize { get; init; }

    /// <summary>Between columns, and between rows.</summary>
    public Vector2 Spacing { get; init; }

    /// <summary>As many entries in a line as fit, instead of <see cref="FixedItemCount"/>, spread over its whole length.</summary>
    public bool FillContent { get; init; }

    /// <summary>The entries in a line.</summary>
    public int FixedItemCount { get; set; } = 1;

    /// <summary>Entries in a single column are as wide as the list.</summary>
    public bool FillsWidth { get; init; }

    public IReadOnlyList<ScrollItemData> Datum { get; private set; } = [];

    public Action<ScrollItem>? OnItemActivated;
    public Action<ScrollItem>? OnItemDeactivated;

    public RecyclingScrollRect RecyclingScrollRect => field ??= GetInParents<RecyclingScrollRect>()!;

    /// <summary>From one line to the next.</summary>
    internal float LineLength => Axis(ItemSize + Spacing);

    internal float ItemLength => Axis(ItemSize);

    bool IsVertical => !RecyclingScrollRect.Horizontal;

    public void InitScrollContent(IReadOnlyList<ScrollItemData> contentDatum)
    {
        Datum = contentDatum;
        _room = RecyclingScrollRect.RectTransform.Rect.Size;
        _step = ItemSize + Spacing;
        if (FillContent) FillLines();
        FixedItemCount = Math.Max(1, FixedItemCount);
        Measure();
        var count = ((int)(Axis(_room) / LineLength) + SpareLines) * FixedItemCount;
        for (var i = 0; i < Math.Min(count, Datum.Count); i++) Activate(i);
    }

    /// <summary>Shows other entries, from the first one on.</summary>
    public void RefreshContent(IReadOnlyList<ScrollItemData> newDatum)
    {
        // Back at its start, a list that still has views would ask for old entries, which nobody knows any more.
        ClearContent();
        RecyclingScrollRect.ResetContent();
        InitScrollContent(newDatum);
    }

    public void ClearContent()
    {
        while (_activatedItems.Count > 0) Deactivate(_activatedItems[^1]);
    }

    public bool CanAddNewItemIntoTail() => _activatedItems is [.., var last] && last.Index < Datum.Count - 1;

    public bool CanAddNewItemIntoHead() => _activatedItems is [{ Index: > 0 }, ..];

    /// <summary>Where the first view lies in the list; at its start if there is none.</summary>
    public Vector2 GetFirstItemPos() => _activatedItems is [var first, ..] ? first.RectTransform.AnchoredPosition : Vector2.Zero;

    /// <summary>The same for the last view.</summary>
    public Vector2 GetLastItemPos() => _activatedItems is [.., var last] ? last.RectTransform.AnchoredPosition : Vector2.Zero;

    public void AddIntoTail()
    {
        for (var i = 0; i < FixedItemCount && CanAddNewItemIntoTail(); i++) Activate(_activatedItems[^1].Index + 1);
    }

    public void AddIntoHead()
    {
        for (var i = 0; i < FixedItemCount && CanAddNewItemIntoHead(); i++) Activate(_activatedItems[0].Index - 1);
    }

    public void DeleteFromHead() => DeleteLine(_activatedItems[0].Index / FixedItemCount);

    public void DeleteFromTail() => DeleteLine(_activatedItems[^1].Index / FixedItemCount);

    /// <summary>Whether it lies in the last line of all.</summary>
    public bool AtTheEndOfContent(ScrollItem item) =>
        !CanAddNewItemIntoTail() && Axis(item.RectTransform.AnchoredPosition) == Axis(GetLastItemPos());

    /// <summary>How far an entry lies from the start of the list.</summary>
    internal float OffsetOf(int index) => index / FixedItemCount * LineLength;

    /// <summary>A window of another shape may have room for more entries, or for fewer. What was in the middle stays there.</summary>
    protected override void Frame()
    {
        if (_activatedItems.Count == 0 || RecyclingScrollRect.RectTransform.Rect.Size == _room) return;
        var middle = RecyclingScrollRect.MiddleLineOf(Axis(_room)) * FixedItemCount;
        RefreshContent(Datum);
        if (middle > 0) RecyclingScrollRect.CenterOn(Math.Min(middle, Datum.Count - 1));
    }

    /// <summary>What keeps a line from the list's edge at its start does so at its end.</summary>
    void FillLines()
    {
        var length = Across(_room) - 2 * Math.Abs(Across(this.RectTransform.AnchoredPosition));
        FixedItemCount = (int)((length + Across(Spacing)) / Across(_step));
        if (FixedItemCount < 2) return;
        var step = (length - Across(ItemSize)) / (FixedItemCount - 1);
        _step = IsVertical ? _step with { X = step } : _step with { Y = step };
    }

    float Axis(Vector2 size) => IsVertical ? size.Y : size.X;

    float Across(Vector2 size) => IsVertical ? size.X : size.Y;

    /// <summary>It is as large as all its lines would be.</summary>
    void Measure()
    {
        var lines = (Datum.Count + FixedItemCount - 1) / FixedItemCount;
        var rect = this.RectTransform;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.UnitY, Vector2.UnitY, Vector2.UnitY);
        rect.SizeDelta = _step * (IsVertical ? new Vector2(FixedItemCount, lines) : new Vector2(lines, FixedItemCount));
        Widen(rect);
    }

    void DeleteLine(int line)
    {
        for (var i = _activatedItems.Count - 1; i >= 0; i--)
        {
            if (_activatedItems[i].Index / FixedItemCount == line) Deactivate(_activatedItems[i]);
        }
    }

    void Activate(int index)
    {
        var (line, place) = Math.DivRem(index, FixedItemCount);
        Vector2 cell = IsVertical ? new(place, line) : new(line, place);
        if (!_deactivatedItems.TryDequeue(out var item)) item = NewItem();
        item.RectTransform.AnchoredPosition = cell * _step * new Vector2(1, -1);
        item.InitItem(index, cell, Datum[index]);
        var isFirst = _activatedItems.Count == 0 || index < _activatedItems[0].Index;
        _activatedItems.Insert(isFirst ? 0 : _activatedItems.Count, item);
        item.Activated();
        OnItemActivated?.Invoke(item);
    }

    ScrollItem NewItem()
    {
        var item = ReferenceItem();
        var rect = item.RectTransform;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) = (Vector2.UnitY, Vector2.UnitY, Vector2.UnitY, ItemSize);
        Widen(rect);
        SceneObject.Add(item.SceneObject);
        return item;
    }

    void Widen(RectTransform rect)
    {
        if (FillsWidth) (rect.AnchorMax, rect.SizeDelta) = (Vector2.One, rect.SizeDelta with { X = 0 });
    }

    void Deactivate(ScrollItem item)
    {
        _activatedItems.Remove(item);
        _deactivatedItems.Enqueue(item);
        item.Deactivated();
        OnItemDeactivated?.Invoke(item);
    }
}
