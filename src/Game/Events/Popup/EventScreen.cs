namespace Hairpin.Game;

/// <summary>A screen of an event that needs no parts of its own: it only lays out what is on it.</summary>
public sealed class EventScreen : Component, IInitializable
{
    public required SceneObject ActiveEventPanel { get; init; }
    public required Button CloseButton { get; init; }

    public void Initialize() => Arrange().Forget();

    protected override void Created() => CloseButton.Clicked += () => EventManager.ChangeScreen?.Invoke(ScreenType.Idle);

    async Task Arrange()
    {
        await Wait.Frame(WhileEnabled);
        CanvasUtilities.LayoutArranger(ActiveEventPanel);
        await Wait.Frame(WhileEnabled);
        CanvasUtilities.LayoutArranger([.. ActiveEventPanel.Children]);
    }
}
