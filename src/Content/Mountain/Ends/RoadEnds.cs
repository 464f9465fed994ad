namespace Hairpin.Content;

/// <summary>Puts the ends of hills and mountains on the road pieces, with their confetti. Any piece can be a summit.</summary>
static class RoadEnds
{
    const string HillEndPiece = "RP.HillEnd";
    const float CelebrationSeconds = 3.2f;
    const float SecondsBetweenCannons = 0.55f;

    static readonly uint[] ConfettiColours = [0xFFD83A, 0xF0456A, 0x2AA6F2, 0x5BD63A, 0xFFFFFF];

    [Bindings]
    static void Bind(Container container) => container.BindAll<EndRewards>();

    [Resident(Home.Road)]
    static SceneObject Curtain()
    {
        var curtain = EndScreens.Curtain();
        return new("Curtain") { Components = { curtain }, Children = { curtain.Cloth.SceneObject } };
    }

    public static void AddTo(SceneObject piece, SceneObject marks)
    {
        if (piece.Name == HillEndPiece) AddHillEnd(piece, marks.Find("car_stops")!, marks.Find("car_parked")!);
        else AddSummit(piece, marks.Find("finish")!);
    }

    /// <summary>The camera swings behind the car, so that the next one comes into view.</summary>
    static void AddHillEnd(SceneObject piece, SceneObject line, SceneObject parked)
    {
        parked.Transform.LocalEulerAngles = new(0, 90, 0);
        var end = new RoadSetCarSwitch
        {
            CarPos1 = line.Transform,
            CarPos2 = parked.Transform,
            PopupDelay = CelebrationSeconds,
            View = (Eye: new(-10.5f, 5.2f, -4.6f), Target: new(2.2f, -0.3f, -0.1f)),
        };
        Celebrate(piece.Add(end), line, metresAhead: [3, 10, 17, 24]);
    }

    /// <summary>The camera overtakes the car and looks it in the face.</summary>
    static void AddSummit(SceneObject piece, SceneObject line)
    {
        var end = new MountainFinishPoint
        {
            FinishPointTransform = line.Transform,
            Gate = () => new("Gate") { Angles = new(0, 0, 4), Children = { RoadProps.Show("finish_line") } },
            PopupDelay = CelebrationSeconds,
            View = (Eye: new(8, 4.5f, -8.5f), Target: new(-0.8f, 1, 0.5f)),
        };
        Celebrate(piece.Add(end), line, metresAhead: [1, 4, 7, 10]);
    }

    /// <summary>Pairs of cannons on both sides of the road, so many metres after the line. They fire one pair after the other.</summary>
    static void Celebrate(RoadEnd end, SceneObject line, float[] metresAhead)
    {
        foreach (var (pair, ahead) in metresAhead.Index())
            end.Reached += () => Tween.Delay(pair * SecondsBetweenCannons, () => Fire(line, ahead)).SetTarget(end);
    }

    static void Fire(SceneObject line, float ahead)
    {
        // A barrel for each colour, first on the left and then on the right.
        foreach (var (barrel, colour) in ConfettiColours.Concat(ConfettiColours).Index())
        {
            var side = barrel < ConfettiColours.Length ? 1 : -1;
            var cannon = line.Add(new SceneObject("Confetti") { Position = new(ahead + barrel * 0.1f, 0.5f, 3.2f * side) });
            cannon.Transform.LocalRotation = Rotation.Look(new(0, 1, -0.45f * side));
            var confetti = cannon.Add(Confetti(Color.Hex(colour)));
            confetti.Emit(confetti.MaxParticles);
        }
    }

    static ParticleSystem Confetti(Color colour) => new()
    {
        IsEmitting = false,
        MaxParticles = 20,
        Shape = ParticleShape.Chip,
        StartColor = colour,
        StartLifetime = 3,
        StartSpeed = 13,
        StartSize = 0.15f,
        Variation = 0.5f,
        Spread = 24,
        Gravity = 4,
        Drag = 2.6f,
    };
}
