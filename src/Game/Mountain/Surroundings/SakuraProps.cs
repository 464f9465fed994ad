namespace Hairpin.Game;

/// <summary>
/// Lets the petals on its object fall from one zone on to the next that ends them. A zone is a <see cref="Trigger"/> that meets triggers, and
/// says by its object's tag which it is.
/// </summary>
public sealed class SakuraProps : Component
{
    public const string FxOnTag = "JapanFxOn";
    public const string FxOffTag = "JapanFxOff";

    protected override void Created() => SceneObject.Require<Trigger>().Entered += Meet;

    void Meet(Collider zone)
    {
        var petals = SceneObject.Require<ParticleSystem>();
        if (zone.SceneObject.Tag == FxOnTag) petals.Play();
        else if (zone.SceneObject.Tag == FxOffTag) petals.Stop();
    }
}
