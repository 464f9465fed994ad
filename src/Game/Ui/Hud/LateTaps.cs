namespace Hairpin.Game;

/// <summary>Lets taps through its object for half a second after it appears, so that nobody hits what has just come under the finger.</summary>
public sealed class LateTaps : Component
{
    const float Seconds = 0.5f;

    protected override void Enabled() => TakeTaps(WhileEnabled).Forget();

    async Task TakeTaps(CancellationToken token)
    {
        var group = SceneObject.Require<CanvasGroup>();
        group.BlocksRaycasts = false;
        await Wait.Seconds(Seconds, token);
        group.BlocksRaycasts = true;
    }
}
