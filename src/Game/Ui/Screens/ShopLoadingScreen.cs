namespace Hairpin.Game;

/// <summary>Covers the game while a purchase is under way, and leaves with its outcome, whatever that is.</summary>
public sealed class ShopLoadingScreen : UIScreen
{
    const float PassSeconds = 1.6f;

    public required Image FillImage { get; init; }
    public required Image BackgroundImage { get; init; }
    public required Image InnerImage { get; init; }
    public required Color FillerColor { get; init; }
    public required Color BgColor { get; init; }
    public required Color InnerMinColor { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnPurchaseStatePublished, Close);

    protected override void Enabled()
    {
        Sweep(FillerColor, BgColor);
        InnerImage.Color = InnerMinColor;
        InnerImage.TweenColor(FillerColor, PassSeconds).SetEase(Ease.OutCubic).SetLoops(Tween.Forever, yoyo: true).SetUnscaled();
    }

    protected override void Disabled()
    {
        Tween.KillAll(FillImage);
        Tween.KillAll(InnerImage);
    }

    static void Close(bool succeeded)
    {
        EventManager.CloseShopLoadingScreen?.Invoke();
        EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);
    }

    /// <summary>One colour drives out the other, and then they swap, so that the ring never jumps back.</summary>
    void Sweep(Color coming, Color going)
    {
        FillImage.Color = coming;
        BackgroundImage.Color = going;
        Fill(0);
        Tween.Value(0, 1, PassSeconds, Fill).SetEase(Ease.OutCubic).SetUnscaled().SetTarget(FillImage)
            .OnComplete(() => Sweep(going, coming));
    }

    void Fill(float share)
    {
        FillImage.FillAmount = share;
        BackgroundImage.FillAmount = 1 - share;
    }
}
