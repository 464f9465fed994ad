namespace Hairpin.Game;

/// <summary>Gives the button on its object a sound. A <see cref="QVButton"/> has one by itself.</summary>
public sealed class ButtonSound(SoundType soundType = SoundType.Button) : Component
{
    protected override void Started()
    {
        if (Get<Button>() is { } button) button.Clicked += () => SoundManager.PlaySound(soundType);
    }
}
