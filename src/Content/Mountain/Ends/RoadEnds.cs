namespace Hairpin.Content;

/// <summary>Puts the ends of hills and mountains on the road pieces, with their confetti. Any piece can be a summit.</summary>
static class RoadEnds
{
    /// <summary>Degrees, the same at every joint.</summary>
    const float JointSlope = 10;

    const float CelebrationSeconds = 3.2f;
    const float SecondsBetweenCannons = 0.55f;

    /// <summary>At a hill's end the camera overtakes the car and looks back, down into the valley from which it has come.</summary>
    public static readonly (Vector3 Eye, Vector3 Target) OverTheValley = (new(7.5f, 7.6f, -9.5f), new(0.4f, 0.5f, 1.2f));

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
        if (marks.Find("car_parked") is { } parked) AddHillEnd(piece, marks.Find("finish")!, parked);
        else AddSummit(piece, marks.Find("finish")!);
    }

    static void AddHillEnd(SceneObject piece, SceneObject line, SceneObject parked)
    {
        parked.Transform.LocalEulerAngles = new(-JointSlope, 90, 0);
        var end = new RoadSetCarSwitch
        {
            CarPos1 = line.Transform,
            CarPos2 = parked.Transform,
            PopupDelay = CelebrationSeconds,
            View = OverTheValley,
            ParkedView = (Eye: new(-10.5f, 5.2f, -4.6f), Target: new(2.2f, -0.3f, -0.1f)),
        };
        Celebrate(piece.Add(end), line, metresAhead: [2, 8, 14, 20]);
    }

    /// <summary>The camera overtakes the car and looks it in the face.</summary>
    static void AddSummit(SceneObject piece, SceneObject line)
    {
        var end = new MountainFinishPoint
        {
            FinishPointTransform = line.Transform,
            Gate = () => new("Gate")
            {
                Angles = new(0, 0, 4),
                Components = { new PropRenderer { Props = Feast() } },
                Children = { RoadProps.Show("finish_line") },
            },
            PopupDelay = CelebrationSeconds,
            View = (Eye: new(8, 4.5f, -8.5f), Target: new(-0.8f, 1, 0.5f)),
        };
        Celebrate(piece.Add(end), line, metresAhead: [1, 4, 7, 10]);
    }

    /// <summary>Beside a summit's line.</summary>
    static Prop[] Feast()
    {
        Prop Place(string model, float x, float z, float yaw, float scale = 1) =>
            new(RoadProps.MeshOf(model), new(x, 0, z), yaw, scale) { Lamplight = 0.5f };

        return
        [
            Place("chequered_flag", -1.6f, 3.9f, 29), Place("chequered_flag", 1, 3.9f, 29),
            Place("spectators", -7, 4.9f, -6), Place("spectators", -0.3f, 4.9f, -6),
            Place("flag_line", -7.5f, 6, 0, 1.15f), Place("flag_line", -1.5f, 6, 0, 1.15f),
        ];
    }

    /// <summary>Cannons on the far side of the road, so many metres after the line: what they fire one after the other stays behind the car.</summary>
    static void Celebrate(RoadEnd end, SceneObject line, float[] metresAhead)
    {
        foreach (var (cannon, ahead) in metresAhead.Index())
            end.Reached += () => Tween.Delay(cannon * SecondsBetweenCannons, () => Fire(line, ahead)).SetTarget(end);
    }

    static void Fire(SceneObject line, float ahead)
    {
        foreach (var (barrel, colour) in ConfettiColours.Index())
        {
            var cannon = line.Add(new SceneObject("Confetti") { Position = new(ahead + barrel * 0.2f, 0.5f, 4.4f) });
            cannon.Transform.LocalRotation = Rotation.Look(new(0, 1, 0.25f));
            var confetti = cannon.Add(Confetti(Color.Hex(colour)));
            confetti.Emit(confetti.MaxParticles);
        }
    }

    static ParticleSystem Confetti(Color colour) => new()
    {
        IsEmitting = false,
        MaxParticles = 40,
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
