namespace Hairpin.Game;

/// <summary>The controller of a screen or a panel. It is initialised at every show, so that must be repeatable.</summary>
public interface IInitializable
{
    void Initialize();
}
