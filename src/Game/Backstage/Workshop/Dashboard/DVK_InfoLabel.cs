/*
 * ShowInfo sets the timer to 0 and Frame lets it run up, showing the text until it reaches
 * Seconds. A timer at Seconds means hidden, which is how Clear ends a message early.
 */
namespace Hairpin.Game;

/// <summary>Shows a message for a moment.</summary>
public sealed class DVK_InfoLabel : DVK_Singleton<DVK_InfoLabel>
{
    const float Seconds = 1.5f;

    Text text = null!;
    float timer = Seconds;

    public void ShowInfo(string info) => (timer, text.Value) = (0, info);

    protected override void Created() => text = SceneObject.Require<Text>();

    protected override void Enabled() => Clear();

    protected override void Frame()
    {
        text.IsEnabled = timer < Seconds;
        timer += Time.Delta;
    }

    protected override void Disabled() => Clear();

    void Clear()
    {
        timer = Seconds;
        text.Value = "";
    }
}
