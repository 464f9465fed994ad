namespace Hairpin.Game;

/// <summary>Keeps a painted shadow flat under a car that rolls and pitches.</summary>
public sealed class DVK_ShadowRotConst : DVK_Core
{
    protected override void Frame() => Transform.EulerAngles = new(90, CarController.Transform.EulerAngles.Y, 0);
}
