namespace Hairpin.Content;

/// <summary>A part of the shop: a heading, and its goods below it.</summary>
sealed class ShopShelf : Component
{
    public required GridLayout Goods { get; init; }

    /// <summary>What isn't for sale now is not seen.</summary>
    public Func<bool>? IsOpen { get; init; }
}

/// <summary>Puts shelves one after another like words: side by side as long as their goods have room, and each such line in the middle.</summary>
sealed class ShopShelves : Component, ILayoutPart
{
    const float Between = 24;

    IReadOnlyList<ShopShelf> _order = [];

    public required IReadOnlyList<ShopShelf> Shelves
    {
        get;
        init => _order = field = value;
    }

    /// <summary>Puts a shelf right behind the first one, so that both are seen at once; without one all are in their usual order.</summary>
    public void BringForward(ShopShelf? wanted)
    {
        _order = wanted is null || wanted == Shelves[0] ? Shelves : [Shelves[0], wanted, .. Shelves.Skip(1).Where(shelf => shelf != wanted)];
        Layouts.Rebuild(SceneObject);
    }

    public void Measure()
    {
        var (room, top) = (this.RectTransform.Size.X, 0f);
        for (int first = 0, next; first < _order.Count; first = next)
        {
            var length = LengthOf(_order[first], room);
            for (next = first + 1; next < _order.Count && length + LengthOf(_order[next], room) <= room + Between; next++)
                length += LengthOf(_order[next], room);
            top += PlaceLine(first, next, (room - length + Between) / 2, top, room);
        }
        this.RectTransform.Size = this.RectTransform.Size with { Y = top };
    }

    /// <summary>With the space after it.</summary>
    static float LengthOf(ShopShelf shelf, float room)
    {
        if (shelf.IsOpen is { } isOpen) shelf.SceneObject.Active = isOpen();
        return shelf.SceneObject.Active ? MathF.Min(room, shelf.Goods.RowLength) + Between : 0;
    }

    /// <summary>Gives the height of the line, with the space below it.</summary>
    float PlaceLine(int first, int next, float left, float top, float room)
    {
        var height = 0f;
        for (var index = first; index < next; index++)
        {
            var (shelf, length) = (_order[index], LengthOf(_order[index], room));
            if (length == 0) continue;
            var rect = shelf.RectTransform;
            var isNew = MathF.Abs(rect.Size.X - length + Between) > 0.5f;
            rect.Place(new Box(left, top, length - Between, rect.Size.Y));
            if (isNew) Layouts.Rebuild(shelf.SceneObject);
            left += length;
            height = MathF.Max(height, rect.Size.Y + Between);
        }
        return height;
    }
}
