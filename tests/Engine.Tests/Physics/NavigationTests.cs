namespace Hairpin.Engine.Tests;

public sealed class NavigationTests : IDisposable
{
    readonly TestLoop _loop = new();

    public void Dispose()
    {
        Assert.Empty(_loop.Errors);
        _loop.Dispose();
    }

    /// <summary>A wall from z = -10 to 6 lies between start and goal; the way round is about 27 m long.</summary>
    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void An_agent_goes_round_scenery_and_as_near_as_it_can(bool isShut, bool opensLater, bool arrives)
    {
        _loop.Add(new("Ground") { Position = new(0, -0.5f, 0) }).Add(new BoxCollider { Size = new(40, 1, 20) });
        _loop.Add(new("Wall") { Position = new(0, 1, -2) }).Add(new BoxCollider { Size = new(1, 2, 16) });
        var gate = _loop.Add(new("Gate") { Position = new(0, 1, 8), Active = isShut }).Add(new BoxCollider { Size = new(1, 2, 4) });
        Rig.Crate(new(-5, 0.3f, -6));
        var field = _loop.Add(new("Field")).Add(new NavigationField { Size = new(40, 20) });
        var agent = _loop.Add(new("Agent") { Position = new(-10, 0, -6) }).Add(new NavigationAgent { Speed = 5, MovesObject = true });
        var goal = agent.Destination = new(10, 0, -6);

        float way = 0;
        for (var step = 0; step < 500; step++)
        {
            var before = agent.Transform.Position;
            _loop.Run(0.02, framesASecond: 50);
            way += Vector3.Distance(before, agent.Transform.Position);
            Assert.False(MathF.Abs(agent.Transform.Position.X) < 1.2f && agent.Transform.Position.Z < 6.5f, "It went through the wall.");
            if (opensLater && step == 150)
            {
                gate.SceneObject.Destroy();
                field.Forget();
            }
        }

        Assert.Equal(arrives, Vector3.Distance(agent.Transform.Position, goal.Value) < 0.2f);
        Assert.Equal(Vector3.Zero, agent.DesiredVelocity);
        if (!isShut) Assert.InRange(way, 30, 36);
    }
}
