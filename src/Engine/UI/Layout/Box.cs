namespace Hairpin.Engine;

/// <summary>
/// A place inside a parent, written the way one reads a page: from the top left, y down. Boxes are cut from one another
/// (<c>Box.Fill.Inset(6).TopPart(44)</c>), and each edge remembers which part of the parent it hangs on, so that a box is
/// just a readable way to give a <see cref="RectTransform"/> its anchors and offsets. It may lie elsewhere on a wide page; whatever is
/// cut from it then does too.
/// </summary>
public readonly record struct Box
{
    /// <summary>The whole parent.</summary>
    public static readonly Box Fill = new(new Length(0, 0), new Length(0, 0), new Length(1, 0), new Length(1, 0));

    public Box(float x, float y, float width, float height) : this(new Length(0, x), new(0, y), new(0, x + width), new(0, y + height))
    {
    }

    Box(Length left, Length top, Length right, Length bottom) => (Left, Top, Right, Bottom) = (left, top, right, bottom);

    internal Length Left { get; private init; }
    internal Length Top { get; private init; }
    internal Length Right { get; private init; }
    internal Length Bottom { get; private init; }

    /// <summary>A box of this size, for things that a layout or a tween puts in their place.</summary>
    public static Box Sized(float width, float height) => Fill.Middle(width, height);

    public static Box Around(float x, float y, float width, float height) => new(x - width / 2, y - height / 2, width, height);

    /// <summary>This place on a tall page, and another one on a wide page.</summary>
    public Box OnWide(Box wide) => new(Left.OnWide(wide.Left), Top.OnWide(wide.Top), Right.OnWide(wide.Right), Bottom.OnWide(wide.Bottom));

    public Box Inset(float all) => Inset(all, all);

    public Box Inset(float sides, float topAndBottom) => new(Left + sides, Top + topAndBottom, Right - sides, Bottom - topAndBottom);

    public Box Move(float right, float down) => new(Left + right, Top + down, Right + right, Bottom + down);

    public Box TopPart(float height) => this with { Bottom = Top + height };

    public Box BottomPart(float height) => this with { Top = Bottom - height };

    public Box LeftPart(float width) => this with { Right = Left + width };

    public Box RightPart(float width) => this with { Left = Right - width };

    public Box WithoutTop(float height) => this with { Top = Top + height };

    public Box WithoutBottom(float height) => this with { Bottom = Bottom - height };

    public Box WithoutLeft(float width) => this with { Left = Left + width };

    public Box WithoutRight(float width) => this with { Right = Right - width };

    public Box TopLeft(float width, float height) => TopPart(height).LeftPart(width);

    public Box TopRight(float width, float height) => TopPart(height).RightPart(width);

    /// <summary>So much of its height, from so far below its top.</summary>
    public Box Strip(float top, float height) => WithoutTop(top).TopPart(height);

    /// <summary>The middle of such a strip.</summary>
    public Box Strip(float top, float height, float width) => Strip(top, height).Middle(width, height);

    /// <summary>A box of this size under the middle of this one.</summary>
    public Box Below(float gap, float width, float height) => Down(1, 1).Strip(gap, height, width);

    /// <summary>The strip between two shares of the width, 0 being the left edge.</summary>
    public Box Across(float from, float to) => this with { Left = Left.Towards(Right, from), Right = Left.Towards(Right, to) };

    /// <summary>The strip between two shares of the height, 0 being the top.</summary>
    public Box Down(float from, float to) => this with { Top = Top.Towards(Bottom, from), Bottom = Top.Towards(Bottom, to) };

    /// <summary>A box of a fixed size whose middle lies at these shares of this one: (1, 0) is the top right corner.</summary>
    public Box Spot(float across, float down, float width, float height) =>
        Across(across, across).Down(down, down).Inset(-width / 2, -height / 2);

    public Box Middle(float width, float height) => Spot(0.5f, 0.5f, width, height);

    /// <summary>One of a row of equal cells.</summary>
    public Box Column(int index, int count, float gap) =>
        Inset(-gap / 2, 0).Across((float)index / count, (index + 1f) / count).Inset(gap / 2, 0);

    /// <summary>One of a stack of equal cells.</summary>
    public Box Line(int index, int count, float gap) =>
        Inset(0, -gap / 2).Down((float)index / count, (index + 1f) / count).Inset(0, gap / 2);

    /// <summary>A share of the parent's size plus a number of canvas units, each on a tall page (X) and on a wide one (Y).</summary>
    internal readonly record struct Length(Vector2 Share, Vector2 Units)
    {
        public Length(float share, float units) : this(new Vector2(share), new(units))
        {
        }

        public static Length operator +(Length length, float units) => length with { Units = length.Units + new Vector2(units) };

        public static Length operator -(Length length, float units) => length + -units;

        public Length OnWide(Length wide) => new(Share with { Y = wide.Share.Y }, Units with { Y = wide.Units.Y });

        public Length Towards(Length other, float t) => new(Vector2.Lerp(Share, other.Share, t), Vector2.Lerp(Units, other.Units, t));
    }
}
