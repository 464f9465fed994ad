namespace Hairpin.Content;

/// <summary>Puts the ends of hills and mountains on the road pieces that carry them, with their confetti.</summary>
static class RoadEnds
{
    const string HillEndPiece = "RP.HillEnd";
    const string SummitPiece = "RP_07";

    static readonly uint[] ConfettiColours = [0xFFD83A, 0xF0456A, 0x2AA6F2, 0x5BD63A, 0xFFFFFF];

    [Bindings]
    static void Bind(Container container) => container.BindAll<EndRewards>();

    [Resident(Home.Road)]
    static SceneObject Summit() => new SceneObject("MountainSwitch").With(new MountainSwitch(), new ProgressTeleport());

    public static void AddTo(SceneObject piece, SceneObject marks)
    {
        if (piece.Name == HillEndPiece) AddHillEnd(piece, marks.Find("car_stops")!, marks.Find("car_parked")!);
        else if (piece.Name == SummitPiece) AddSummit(piece, marks.Find("finish")!);
    }

    static void AddHillEnd(SceneObject piece, SceneObject line, SceneObject parked)
    {
        parked.Transform.LocalEulerAngles = new(0, 90, 0);
        Celebrate(piece.Add(new RoadSetCarSwitch { CarPos1 = line.Transform, CarPos2 = parked.Transform }), line);
    }

    static void AddSummit(SceneObject piece, SceneObject line)
    {
        var gate = line.Add(new SceneObject("Gate") { Active = false, Angles = new(0, 0, 4), Children = { RoadProps.Show("finish_line") } });
        Celebrate(piece.Add(new MountainFinishPoint { FinishPointTransform = line.Transform, Decoration = gate }), line);
    }

    /// <summary>Cannons on both sides of the road, a little after the line, where the car comes to rest.</summary>
    static void Celebrate(RoadEnd end, SceneObject line)
    {
        foreach (var (ahead, side) in (ReadOnlySpan<(float, float)>)[(4, -1), (4, 1), (11, -1), (11, 1)])
        {
            var cannon = line.Add(new SceneObject("Confetti") { Position = new(ahead, 0.3f, 3.2f * side) });
            cannon.Transform.LocalRotation = Rotation.Look(new(0, 1, -0.4f * side));
            foreach (var colour in ConfettiColours)
            {
                var confetti = cannon.Add(Confetti(Color.Hex(colour)));
                end.Reached += () => Tween.Delay(ahead / 20, () => confetti.Emit(confetti.MaxParticles)).SetTarget(confetti);
            }
        }
    }

    static ParticleSystem Confetti(Color colour) => new()
    {
        IsEmitting = false,
        MaxParticles = 20,
        Shape = ParticleShape.Chip,
        StartColor = colour,
        StartLifetime = 3,
        StartSpeed = 15,
        StartSize = 0.2f,
        Variation = 0.5f,
        Spread = 24,
        Gravity = 4,
        Drag = 2.6f,
    };
}
