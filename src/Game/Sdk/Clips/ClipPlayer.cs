namespace Hairpin.Game;

/// <summary>The trouble that a developer or a test can give the <see cref="ClipPlayer"/>.</summary>
public enum ClipFault { None, NothingToLoad, BreaksOff }

/// <summary>The game's own source of clips: a short trailer of its mountains and cars. The game stands still while one plays.</summary>
public sealed class ClipPlayer(Template screen) : IAdProvider
{
    const double LoadSeconds = 1.5;

    public ClipFault Fault { get; set; }

    public async Task<IAd?> Load(AdKind kind, CancellationToken token)
    {
        await Wait.Unscaled(LoadSeconds, token);
        return Fault == ClipFault.NothingToLoad ? null : new Clip(this, new(kind, NetworkName: "Hairpin", Revenue: 0));
    }

    async Task<AdOutcome> Play(AdKind kind, CancellationToken token)
    {
        var clip = screen.Build().Require<ClipScreen>();
        clip.Kind = kind;
        Scene.Persistent.Add(clip.SceneObject);
        var scale = Time.Scale;
        Time.Scale = 0;
        try
        {
            await Wait.Until(() => clip.Outcome is not null || (Fault == ClipFault.BreaksOff && clip.Watched > 1), token);
            return clip.Outcome ?? AdOutcome.Failed;
        }
        finally
        {
            Time.Scale = scale;
            clip.SceneObject.Destroy();
        }
    }

    sealed record Clip(ClipPlayer Player, AdRevenue Revenue) : IAd
    {
        public Task<AdOutcome> Show(CancellationToken token) => Player.Play(Revenue.Kind, token);
    }
}
