namespace Hairpin.Game;

/// <summary>The screen of the start. Once closed it is never needed again.</summary>
public sealed class LoadingScreenController : UIScreen
{
    protected override void Listen(Wires wires) => wires.On(ref EventManager.CloseLoadingScreen, Close);

    void Close(ScreenType next) => EventManager.HideScreen?.Invoke(this, true);
}
