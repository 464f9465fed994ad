namespace Hairpin.Game;

/// <summary>Turns an object of the world towards a camera. (A <see cref="Canvas"/> in the world does so by itself.)</summary>
public sealed class BilboardCamera : Component
{
    public required Transform Camera { get; init; }

    protected override void LateFrame() => Transform.LookAt(Camera.Position);
}
