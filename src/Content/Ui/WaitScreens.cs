using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What covers the game while it waits for a store.</summary>
static class WaitScreens
{
    [Screen(ScreenType.ShopLoading, IsPopup = true)]
    static SceneObject ShopLoading()
    {
        static Image Disc(float size, Color color) => Shape(Box.Sized(size, size), new Plate(Theme.Round, color));

        var (fill, background, inner) = (Disc(320, Color.White), Disc(320, Color.White), Disc(216, Color.White));
        (fill.FillMethod, background.FillMethod) = (FillMethod.Clockwise, FillMethod.Anticlockwise);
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
