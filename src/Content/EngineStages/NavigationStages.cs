namespace Hairpin.Content;

static class NavigationStages
{
    /// <summary>A car finds its way through a yard. After the steps it drives to wherever you click.</summary>
    [Stage("Navigation")]
    static async Task Yard(Stage stage)
    {
        var eye = StageShapes.Eye(stage, new(0, 52, 0), pitch: 90, fieldOfView: 50);
        StageShapes.Block(stage, new(0, -0.5f, 0), new(26, 1, 46), Theme.Navy.Top);
        StageShapes.Block(stage, new(-3, 1, 10), new(20, 2, 1.5f), Theme.Yellow.Top);
        StageShapes.Block(stage, new(3, 1, 0), new(20, 2, 1.5f), Theme.Red.Top);
        StageShapes.Block(stage, new(-3, 1, -10), new(20, 2, 1.5f), Theme.Green.Top);
        stage.Show(new("Field")).Add(new NavigationField { Size = new(26, 46), AgentRadius = 1.2f });

        var car = stage.Show(new CarVisual(CarType.PS_001).Root);
        car.Transform.Position = new(-8, 0, -19);
        car.Add(new SceneObject("Trail") { Position = new(0, 0.4f, -1) }).Add(new TrailRenderer { StartWidth = 0.9f, Seconds = 4 });
        var agent = car.Add(new NavigationAgent { Speed = 9, MovesObject = true });
        car.Add(new Driver { Agent = agent, Eye = eye });
        foreach (var goal in (Vector3[])[new(8, 0, 19), new(-10, 0, 5), new(9, 0, -18)])
        {
            agent.Destination = goal;
            await stage.Step($"to {goal.X}, {goal.Z}", 0);
            stage.Check(await Wait.Until(() => Vector3.Distance(car.Transform.Position, goal) < 1, limitSeconds: 20), "it arrives");
        }
    }

    sealed class Driver : Component
    {
        public required NavigationAgent Agent { get; init; }
        public required Camera Eye { get; init; }

        protected override void Frame()
        {
            if (Agent.DesiredVelocity is var heading && heading != Vector3.Zero)
                Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Rotation.Look(heading), Maths.Approach(8, Time.Delta));
            if (!Pointer.Pressed) return;

            // The camera looks straight down, with north up.
            var metres = 2 * Eye.Transform.Position.Y * MathF.Tan(Eye.FieldOfView / 2 * Maths.Deg2Rad) / Canvas.Size.Y;
            var place = (Pointer.Position - Canvas.Size / 2) * metres;
            Agent.Destination = new(place.X, 0, place.Y);
        }
    }
}
