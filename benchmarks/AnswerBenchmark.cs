namespace Hairpin.Benchmarks;

/// <summary>
/// How soon the car answers the finger, on level ground and on a wall, in virtual time: as the player sees it, at 60 frames a second. It
/// needs no window.
/// </summary>
static class AnswerBenchmark
{
    const int Presses = 12;
    const double PressSeconds = 1.5;

    /// <summary>What a player notices: degrees of a wheel, metres (a pixel of the usual window), km/h that the car has lost.</summary>
    const float SeenTurn = 3, SeenWay = 0.014f, SeenSlowing = 0.5f;

    /// <summary>Above the car's middle, where its roof is.</summary>
    static readonly Vector3 Roof = new(0, 1, 0);

    static DVK_CarControllerV4 Car => DVK_GameInputProvider.CarOnRoad!;

    public static void Run()
    {
        Console.WriteLine("ms: median, longest        wheels turn    body moves    car is ahead    released, it brakes    rolls back");
        foreach (var level in (int[])[1, 9, 17])
        {
            using var game = GameHost.Start(rebind: _ => GameHost.BeginAt(level));
            Scene.Find<IdleSessionPopupOrchestrator>()!.IsEnabled = false;
            game.Get<GenericParameter<bool>>("FreezeStamina").Value = true;
            var hill = EventManager.MountainManager!.RoadSetInfos.Where(piece => piece.SegmentIndex == 1).OrderBy(SlopeOf).ToList();
            foreach (var (name, piece) in (ReadOnlySpan<(string, RoadSetInfo)>)[("level", hill[0]), ("steep", hill[^1])])
            {
                var start = piece.CumulativeStart + piece.PrefabRoadSet.Length / 2;

                // A car that has just become strong enough for the place.
                (EventManager.IsForcedPowerActive, EventManager.ForcedPower) = (true, MathF.Max(0, SlopeOf(piece) - 22) + 4);
                var answers = Enumerable.Range(0, Presses).Select(press => Press(game, start, press)).ToList();
                Console.WriteLine($"{$"car {level}, {name}, {SlopeOf(piece):F0}°",-24}{Times(answers, answer => answer.Wheels),14}"
                    + $"{Times(answers, answer => answer.Body),14}{Times(answers, answer => answer.Way),16}"
                    + $"{Times(answers, answer => answer.Brake),23}{answers.Max(answer => answer.Back) * 1000,11:F0} mm");
            }
        }
    }

    /// <summary>Degrees in its middle.</summary>
    static float SlopeOf(RoadSetInfo piece)
    {
        var lane = piece.PrefabRoadSet.PrimarySpline;
        return MathF.Asin(lane.TangentAt(lane.ParameterAtX(lane.PositionAt(0).X + piece.PrefabRoadSet.Length / 2)).Y) * Maths.Rad2Deg;
    }

    /// <summary>Puts the car down, lets it rest, presses for a second and a half, and lets go.</summary>
    static Answer Press(GameHost game, float start, int press)
    {
        EventManager.SetDistance!(start);
        game.Run(2 + press / 60.0);     // physics and frames meet differently each time
        var body = Car.SceneObject.GetInChildren<BodyMotion>()!.Transform;
        var (stood, roof) = (Car.Transform.Position.X, body.TransformPoint(Roof));
        Answer answer = new(Wheels: 0, Body: 0, Way: 0, Brake: 0, Back: 0);
        var (turned, pressed) = (0f, Time.Unscaled);
        game.Finger.Down();
        game.RunUntil(() =>
        {
            var (seconds, ahead) = (Time.Unscaled - pressed, Car.Transform.Position.X - stood);
            turned += MathF.Abs(Car.FrontLeftWheelCollider.DegreesASecond) * Time.Delta;
            if (answer.Wheels == 0 && turned > SeenTurn) answer = answer with { Wheels = seconds };
            if (answer.Body == 0 && Vector3.Distance(body.TransformPoint(Roof), roof) > SeenWay) answer = answer with { Body = seconds };
            if (answer.Way == 0 && ahead > SeenWay) answer = answer with { Way = seconds };
            answer = answer with { Back = MathF.Max(answer.Back, -ahead) };
            return false;
        }, PressSeconds);

        var (speed, released) = (Car.speed, Time.Unscaled);
        game.Finger.Up();
        game.RunUntil(() => Car.speed < speed - SeenSlowing);
        return answer with { Brake = Time.Unscaled - released };
    }

    static string Times(List<Answer> answers, Func<Answer, double> of)
    {
        var times = answers.Select(answer => of(answer) * 1000).Order().ToList();
        return $"{times[times.Count / 2]:F0}, {times[^1]:F0}";
    }

    /// <summary>Seconds, and metres that the car first rolled back.</summary>
    readonly record struct Answer(double Wheels, double Body, double Way, double Brake, float Back);
}
