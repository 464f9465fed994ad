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

    /// <summary>The buttons at the foot of a full screen.</summary>
    public static readonly Box BottomBar = Box.Fill.Inset(Margin).BottomPart(152);

    /// <summary>What is above them. A list fills it from below the title: <c>Theme.Page.WithoutTop(260)</c>.</summary>
    public static readonly Box Page = Box.Fill.Inset(Margin, 0).WithoutBottom(210);

    public static readonly Box TopBar = Page.Strip(30, 92);

    /// <summary>Where a full screen without a foot is closed.</summary>
    public static readonly Box Corner = Box.Fill.Inset(40).TopRight(104, 104);

    /// <summary>What lies over the drive is a little wider than a page.</summary>
    public static readonly Box Hud = Box.Fill.Inset(Gap, 0);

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
