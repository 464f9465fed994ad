namespace Hairpin.Engine;

/// <summary>A service that is started once, when everything is bound and injected.</summary>
public interface IStartable
{
    void Start();
}
