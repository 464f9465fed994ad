namespace Hairpin.Content;

static class IdleScreen
{
    [Screen(ScreenType.Idle)]
    static SceneObject Idle() => new SceneObject("Idle").With(new RectTransform(), new Canvas(), new UIScreen());
}
