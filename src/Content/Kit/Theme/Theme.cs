namespace Hairpin.Content;

/// <summary>All measures and colours of the interface. Lengths are canvas units.</summary>
public static class Theme
{
    /// <summary>Nothing but backgrounds comes nearer to the edge.</summary>
    public const float Margin = 32;

    public const float Gap = 20;
    public const float SmallGap = 12;

    /// <summary>The ink line around everything solid.</summary>
    public const float Edge = 6;

    /// <summary>The thickness of a button, seen from above.</summary>
    public const float Lip = 14;

    public const float PopupCorner = 56;
    public const float ButtonCorner = 44;
    public const float CardCorner = 40;
    public const float RowCorner = 28;

    /// <summary>A corner that makes both ends half circles, whatever the height.</summary>
    public const float Round = 1000;

    /// <summary>On a wide page a list flows into as many columns of this width as it has room for.</summary>
    public const float ColumnWidth = 1040;

    /// <summary>
    /// A full screen folds on a wide page: its head and its foot stand at the left, as wide as ever, and the <see cref="Rest"/> at the right.
    /// </summary>
    public static readonly Box Folded = Box.Fill.OnWide(Box.Fill.LeftPart(Canvas.TallPage.X));

    /// <summary>The buttons at the foot of a full screen.</summary>
    public static readonly Box BottomBar = Folded.Inset(Margin).BottomPart(152);

    /// <summary>What is above them. A list fills it from below the title: <c>Theme.Rest(260)</c>.</summary>
    public static readonly Box Page = Folded.Inset(Margin, 0).WithoutBottom(210);

    /// <summary>As high as a tall page, from the top of any page.</summary>
    public static readonly Box UpperPart = Box.Fill.OnWide(Box.Fill.TopPart(Canvas.TallPage.Y));

    /// <summary>The same from its bottom.</summary>
    public static readonly Box LowerPart = Box.Fill.OnWide(Box.Fill.BottomPart(Canvas.TallPage.Y));

    /// <summary>What belongs to the car on the road and not to an edge of the window.</summary>
    public static readonly Box OverTheRoad = Box.Fill.OnWide(Box.Fill.Middle(Canvas.TallPage.X, Canvas.TallPage.Y));

    public static readonly Box TopBar = Page.Strip(30, 92);

    /// <summary>Where a full screen without a foot is closed.</summary>
    public static readonly Box Corner = Box.Fill.Inset(40).TopRight(104, 104);

    /// <summary>As wide as a tall page, in the middle of any page.</summary>
    public static readonly Box InTheMiddle = Box.Fill.OnWide(Box.Fill.Across(0.5f, 0.5f).Inset(-Canvas.TallPage.X / 2, 0));

    /// <summary>The same as <see cref="BottomBar"/>, for a screen that doesn't fold.</summary>
    public static readonly Box MiddleBar = InTheMiddle.Inset(Margin).BottomPart(152);

    /// <summary>The right part of a wide page, as wide as a tall one. The scene stands at the left.</summary>
    public static readonly Box BesideTheScene = Box.Fill.OnWide(Box.Fill.RightPart(Canvas.TallPage.X));

    /// <summary>A popup too high for a wide page folds there as a full screen does: the left half of its room is its head and its foot.</summary>
    public static readonly Box PopupHead = Box.Fill.OnWide(Box.Fill.Across(0, 0.5f).WithoutRight(16));

    /// <summary>What lies over the drive is a little wider than a page.</summary>
    public static readonly Box Hud = Box.Fill.Inset(Gap, 0);

    /// <summary>The page from this height on. A wide one shows it beside its head, from the top to the bottom.</summary>
    public static Box Rest(float from) =>
        Page.WithoutTop(from).OnWide(Box.Fill.WithoutLeft(Canvas.TallPage.X).WithoutRight(Margin).Inset(0, Margin));

    /// <summary>The room of such a popup from this height on, and its right half on a wide page.</summary>
    public static Box PopupRest(float from, float foot = 0) =>
        Box.Fill.WithoutTop(from).WithoutBottom(foot).OnWide(Box.Fill.Across(0.5f, 1).WithoutLeft(16));

    /// <summary>A popup that folds is twice as wide there, so that either half is as wide as its room.</summary>
    public static Box Folding(float width, float height, float down, float wideHeight) =>
        Box.Fill.Middle(width, height).Move(0, down).OnWide(Box.Fill.Middle(2 * width - 48, wideHeight).Move(0, 28));

    public static readonly Color Ink = Color.Hex(0x241D45);
    public static readonly Color DarkText = Color.Hex(0x2E2760);
    public static readonly Color FaintText = Color.Hex(0x7A80A6);
    public static readonly Color Unaffordable = Color.Hex(0xFFDADA);
    public static readonly Color Dim = Color.Hex(0x0B1238, 0.72f);
    public static readonly Color Shade = Color.Hex(0x0A1A40, 0.33f);

    /// <summary>The tint of a car that the player doesn't know yet.</summary>
    public static readonly Color Unknown = Color.Hex(0x3A3F96);

    /// <summary>THE next action: one on a screen.</summary>
    public static readonly Paint Yellow = new(0xFFE45C, 0xFF9A12, 0xC25A00);

    /// <summary>Buy, collect, yes.</summary>
    public static readonly Paint Green = new(0xB6F56A, 0x3DB82B, 0x1F7A18);

    /// <summary>Cards, tools, ordinary buttons.</summary>
    public static readonly Paint Blue = new(0x63C4FF, 0x2A86F2, 0x1559B8);

    /// <summary>Held or selected.</summary>
    public static readonly Paint BrightBlue = new(0x9BE6FF, 0x46AEFF, 0x1F6FD0);

    /// <summary>Ways to other screens; free for a clip.</summary>
    public static readonly Paint Purple = new(0xC79BFF, 0x8A4DF0, 0x5A27B0);

    /// <summary>Close, stop, lost.</summary>
    public static readonly Paint Red = new(0xFF9A8A, 0xE8384F, 0x9C1830);

    /// <summary>Not now.</summary>
    public static readonly Paint Grey = new(0xC3C8D8, 0x8A91A8, 0x646B84);

    /// <summary>Not yet.</summary>
    public static readonly Paint Dark = new(0x7077A8, 0x4C5288, 0x363B68);

    public static readonly Paint Light = new(0xFFFFFF, 0xE3ECFF, 0x9DB6DE);

    /// <summary>The player's own row or choice.</summary>
    public static readonly Paint Own = new(0xFFF3B0, 0xFFD04A, 0xC98A00);

    public static readonly Paint Navy = new(0x5A63C8, 0x363A92, 0x23265F);
    public static readonly Paint Hollow = new(0x2E2760, 0x453C85, 0x241D45);
    public static readonly Paint PopupBlue = new(0x5B9BF6, 0x2A5FD0, 0x1A3F98);
    public static readonly Paint PopupPurple = new(0x9A6CF0, 0x5B34C0, 0x3A1F88);
    public static readonly Paint PopupRed = new(0xF0687A, 0xB02A50, 0x741636);

    // A bar or a gain of a kind has that kind's colour.
    public static readonly Paint Keys = Purple;
    public static readonly Paint Income = Green;
    public static readonly Paint Stamina = new(0xFFE03A, 0xFF7A22, 0xB84A00);
    public static readonly Paint Power = new(0xFF9FB0, 0xF0456A, 0xA01E42);
    public static readonly Paint Xp = new(0xA8F4FF, 0x1FB6E8, 0x0E7FB0);

    /// <summary>The colour of what a car's upgrades and parts raise; none stands for the multiplier that keys bring.</summary>
    public static Paint Of(CarUpgradeCondition_A? stat) => stat switch
    {
        CarUpgradeCondition_A.STAMINA => Stamina,
        CarUpgradeCondition_A.POWER => Power,
        CarUpgradeCondition_A.INCOME => Income,
        _ => Keys,
    };

    // White with an ink outline, for colour and for the road.
    public static readonly TextStyle Huge = Outlined(112, 10, 8);
    public static readonly TextStyle Title = Outlined(66, 8, 5);
    public static readonly TextStyle Button = Outlined(52, 7, 4);
    public static readonly TextStyle Number = Outlined(44, 5, 3);
    public static readonly TextStyle Price = Outlined(40, 5, 2);
    public static readonly TextStyle Small = Outlined(33, 4.5f, 2);
    public static readonly TextStyle Tiny = Outlined(28, 4, 2);

    // Without an outline, for light rows.
    public static readonly TextStyle Body = new(38, DarkText) { Highlight = Color.Hex(0xD8480C) };
    public static readonly TextStyle Note = Body.Sized(32).In(FaintText);
    public static readonly TextStyle Tag = new(32, Color.Hex(0x4A2A00));

    static TextStyle Outlined(float size, float outline, float drop) =>
        new(size, Color.White) { Outline = outline, Drop = drop, OutlineColor = Ink, Highlight = Yellow.Top };
}
