using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What covers the game while it waits for a connection or for a store.</summary>
static class WaitScreens
{
    [Screen(ScreenType.Connection, IsPopup = true)]
    static SceneObject Connection()
    {
        var icon = Icon(Box.Fill.TopPart(280), "connection");
        var tryAgain = Button(Box.Fill.BottomPart(160).Inset(90, 0), "Connection/TryAgain", Theme.Yellow, "retry");
        var popup = Popup(920, 820, "Connection/Title");
        popup.Close.Hidden();
        popup.Room.Holding(icon, Paragraph(Box.Fill.WithoutTop(290).WithoutBottom(180), "Connection/Text", Theme.Number), tryAgain);
        return Screen(new ConnectionScreen { TryAgainButton = tryAgain, NoConnectionIcon = icon }, "Connection", Sorting.OverPopup, popup);
    }

    [Screen(ScreenType.ShopLoading, IsPopup = true)]
    static SceneObject ShopLoading()
    {
        static Image Disc(float size, Color color) => Shape(Box.Sized(size, size), new Plate(Theme.Round, color));

        var fill = Disc(320, Color.White);
        var background = Disc(320, Color.White);
        var inner = Disc(216, Color.White);
        fill.FillMethod = FillMethod.Clockwise;
        background.FillMethod = FillMethod.Anticlockwise;
        var screen = new ShopLoadingScreen
        {
            FillImage = fill,
            BackgroundImage = background,
            InnerImage = inner,
            FillerColor = Theme.Yellow.Top,
            BgColor = Theme.Blue.Bottom,
            InnerMinColor = Theme.Light.Top,
        };
        var cart = Icon(Box.Sized(150, 150), "shop");
        return Screen(
            screen, "ShopLoading", Sorting.OverPopup, Dim(), Disc(340, Theme.Ink), background, fill, Disc(236, Theme.Ink), inner, cart);
    }
}
