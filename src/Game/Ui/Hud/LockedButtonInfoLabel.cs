namespace Hairpin.Game;

/// <summary>Says for two seconds why a press did nothing. The message is a term, or stands as it is.</summary>
public sealed class LockedButtonInfoLabel : Component
{
    const float Seconds = 2;
    const float FadeSeconds = 0.2f;

    public required CanvasGroup Toast { get; init; }
    public required Text Message { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.ShowLockedButtonInfo, Show);

    void Show(string message)
    {
        Message.Term = message;
        Tween.KillAll(Toast);
        Toast.Alpha = 1;
        Toast.SceneObject.Active = true;
        Toast.DOFade(0, FadeSeconds).SetDelay(Seconds).SetUnscaled().OnComplete(() => Toast.SceneObject.Active = false);
    }
}
