namespace Hairpin.Content;

/// <summary>The models of tools/roads/props: trees and houses, but also milestones, rewards, the finish line, signs and cargo.</summary>
static class RoadProps
{
    /// <summary>Degrees by which a board beside the road is turned to face the driving camera.</summary>
    public const float FacingTheCamera = 45;

    public static Model Library => Model.Load("models/roads/props.glb.gz");

    public static Mesh MeshOf(string model) => Library[model].Mesh!;

    /// <summary>One model as an object of its own, in the environment's colours. It stands on its origin, its front towards -z.</summary>
    public static SceneObject Show(string model) => new(model) { Components = { new MeshRenderer { Mesh = MeshOf(model) } } };
}
