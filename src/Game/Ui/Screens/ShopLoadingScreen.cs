/*
 * Sweeps two images against each other, pass after pass, while a third pulses between two colours.
 * The base Show reaches this through Initialize, and the OpenLoadingScreen event restarts it from
 * the first pass. Each finished pass starts the next until Disabled kills the tweens, and a
 * published purchase state leads back to the recent main screen.
 */
namespace Hairpin.Game;

/// <summary>Covers the game while a purchase is under way, and leaves with its outcome, whatever that is.</summary>
public sealed class ShopLoadingScreen : UIScreen, IInitializable
{
    const float PassSeconds = 1.6f;

    bool _isSwapped;

    /// <summary>The parts that move.</summary>
    public enum TweenType { All, Inner, Fill, Background }

    public required Image FillImage { get; init; }
    public required Image BackgroundImage { get; init; }
    public required Image InnerImage { get; init; }
    public required Color FillerColor { get; init; }
    public required Color BgColor { get; init; }
    public required Color InnerMinColor { get; init; }

    public void Initialize() => OpenLoadingScreen();

    public void OpenLoadingScreen()
    {
        // The inner pulse loops forever and LoadingAnimation leaves it alone, so without this a
        // second call would lay another pulse over the first.
        KillTweens(TweenType.All);
        _isSwapped = false;
        LoadingAnimation();
        InnerImage.Color = InnerMinColor;
        InnerImage.TweenColor(FillerColor, PassSeconds).SetEase(Ease.OutCubic).SetLoops(Tween.Forever, yoyo: true).SetUnscaled();
    }

    /// <summary>One colour drives out the other, and then they swap, so that the ring never jumps back.</summary>
    public void LoadingAnimation()
    {
        KillTweens(TweenType.Fill);
        KillTweens(TweenType.Background);
        (FillImage.Color, BackgroundImage.Color) = _isSwapped ? (BgColor, FillerColor) : (FillerColor, BgColor);
        Sweep(BackgroundImage, from: 1, to: 0);
        Sweep(FillImage, from: 0, to: 1).OnComplete(() =>
        {
            // A first pass ends with FillImage at 1 in FillerColor. After the swap BackgroundImage
            // starts at 1 in FillerColor and FillImage at 0 in BgColor, which looks the same.
            _isSwapped = !_isSwapped;
            LoadingAnimation();
        });
    }

    public void KillTweens(TweenType type)
    {
        foreach (var (kind, image) in new[] { (TweenType.Inner, InnerImage), (TweenType.Fill, FillImage), (TweenType.Background, BackgroundImage) })
        {
            if (type == TweenType.All || type == kind) Tween.KillAll(image);
        }
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OpenLoadingScreen, OpenLoadingScreen);
        wires.On(ref EventManager.OnPurchaseStatePublished, CloseLoadingScreen);
    }

    protected override void Disabled() => KillTweens(TweenType.All);

    static Tween Sweep(Image image, float from, float to)
    {
        image.FillAmount = from;
        return image.TweenFill(to, PassSeconds).SetEase(Ease.OutCubic).SetUnscaled();
    }

    static void CloseLoadingScreen(bool succeeded)
    {
        EventManager.CloseShopLoadingScreen?.Invoke();
        // A main screen replaces everything shown, so this request also hides the loading screen,
        // whether succeeded is true or false.
        EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);
    }
}
