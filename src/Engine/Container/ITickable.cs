namespace Hairpin.Engine;

/// <summary>A service that is called in every frame, after the components.</summary>
public interface ITickable
{
    void Tick();
}
