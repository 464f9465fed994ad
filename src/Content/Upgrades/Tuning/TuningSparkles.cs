namespace Hairpin.Content;

/// <summary>Twinkles all over the part that a tuning step has just put on its car.</summary>
public sealed class TuningSparkles : Component
{
    const int Stars = 26;

    [Inject] CustomizationCameraTransformSettingsHolderSO _closeUps = null!;
    [Inject] ICarModificationProvider _carModification = null!;

    ParticleSystem Particles => SceneObject.Require<ParticleSystem>();

    public static SceneObject Build() => new SceneObject("Sparkles") { Angles = new(-90, 0, 0) }.With(new TuningSparkles(), Twinkles());

    static ParticleSystem Twinkles() => new()
    {
        IsEmitting = false,
        Shape = ParticleShape.Star,
        Glows = true,
        StartColor = Color.Hex(0xFFE9A0),
        StartLifetime = 0.9f,
        Variation = 0.5f,
        Spread = 100,
        Drag = 2.5f,
        Growth = 0.4f,
    };

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnTuningApplied, Burst);

    void Burst(TuningItem step)
    {
        if (GetInParents<CarModificationLoader>()!.LevelData != _carModification.GetCurrentLevelData()) return;

        var part = _closeUps.SubjectOf(step.Type);
        var reach = part.Extents.Length();
        Particles.StartSize = 0.12f + 0.17f * reach;
        Particles.StartSpeed = 0.7f + 0.6f * reach;
        for (var star = 0; star < Stars; star++)
        {
            // On the side that the camera sees; inside the body they would be hidden.
            var direction = new Vector3(Chance.Value, Chance.Range(-0.6f, 1), Chance.Range(-1f, 1)).Normalized();
            Transform.LocalPosition = part.Center + part.Extents * direction * 1.25f;
            Particles.Emit(1);
        }
    }
}
