namespace Hairpin.Content;

/// <summary>
/// Marks a <c>static Component ()</c> that makes the <see cref="IGameModeBuilder"/> of a mode. With the residents of the mode's home below
/// it, that is the mode's template.
/// </summary>
public sealed class ModeAttribute(GameMode mode, Home home) : AssetAttribute(BuilderManager.Templates, mode.ToString())
{
    internal override ObjectReference EntryOf(Func<object> make) => ObjectReference.Template(Container, Key, () => new(Key)
    {
        Components = { (Component)make() },
        Children = { Residents.Of(home) },
    });
}
