namespace Hairpin.Game;

/// <summary>The game's button: it clicks, or thuds when it is off. Its <see cref="State"/> changes only its look.</summary>
public class QVButton : Button, IStateful
{
    public QVButton() => Refused += () => SoundManager.PlaySound(SoundType.Locked);

    public SoundType SoundType { get; set; } = SoundType.Button;
    public ControlState State { get; set; }

    /// <summary>A padlock that can be pressed tells what opens it, or shows what lies behind.</summary>
    public override bool IsReady => base.IsReady && State is not (ControlState.TooExpensive or ControlState.Claimed);

    /// <summary>Without a body it is a counter that explains itself, or the quiet way to give something up.</summary>
    public override Appeal Appeal => base.Appeal == Appeal.Usual ? Appeal.Aside : base.Appeal;

    /// <summary>Gives it the colours of that face, if it has a body.</summary>
    public virtual void SetFace(Sprite face)
    {
    }

    public void PlaySound() => SoundManager.PlaySound(SoundType);

    protected override void Click()
    {
        PlaySound();
        base.Click();
    }
}
