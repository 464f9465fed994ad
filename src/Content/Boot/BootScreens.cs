namespace Hairpin.Content;

/// <summary>What the player sees while the game starts, while it changes its mode, and when either fails.</summary>
static class BootScreens
{
    [Screen(ScreenType.Loading)]
    static SceneObject Loading() => new SceneObject("Loading").With(new RectTransform(), new Canvas(), new LoadingScreenController());

    [Screen(ScreenType.Transition)]
    static SceneObject Transition()
    {
        var dots = new Text();
        return new SceneObject("Transition").With(new RectTransform(), new Canvas(), dots, new TransitionScreenController { Dots = dots });
    }

    [Asset(ProjectBuilder.UiAssets, FailureNotice.AssetKey)]
    static SceneObject Failure()
    {
        var (reason, tryAgain, close) = (new Text(), new Button(), new Button());
        return new(FailureNotice.AssetKey)
        {
            Components = { new RectTransform(), new Canvas(), reason, new FailureNotice { Reason = reason, TryAgain = tryAgain, Close = close } },
            Children = { new SceneObject("TryAgain").With(new RectTransform(), tryAgain), new SceneObject("Close").With(new RectTransform(), close) },
        };
    }
}
