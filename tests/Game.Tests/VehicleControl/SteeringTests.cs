namespace Hairpin.Game.Tests;

public sealed class SteeringTests
{
    /// <summary>The car stands at the origin, facing along the road; its right is -z.</summary>
    [Theory]
    [InlineData(10, 0, false, 0)]
    [InlineData(10, -1, false, 0.143f)]
    [InlineData(10, 0.35f, false, 0)]
    [InlineData(0, 5, false, -1)]
    [InlineData(-5, -1, true, 0.283f)]
    [InlineData(10, -1, true, 0.143f)]
    [InlineData(0, -0.05f, false, 0)]
    public void The_car_steers_for_its_cube(float x, float z, bool isReverse, float expected)
    {
        using var game = GameHost.Bare();
        game.Get<GenericParameter<bool>>("IsReverse").Value = isReverse;
        var car = Scene.Active.Add(new SceneObject("Car") { Angles = new(-20, 90, 0) });
        var steering = car.Add(new DVK_SteeringInputProvider());
        steering.UpdateCarTransform(car.Transform);
        Scene.Active.Add(new SceneObject("Cube") { Position = new(x, 3, z) }.With(new DVK_SteeringGuideCube()));
        Scene.Active.Add(new SceneObject("Rival") { Position = new(1, 0, 9) }.With(new DVK_SteeringGuideCube { AutoRegister = false }));
        Assert.Equal(expected, steering.CalculateSteeringInput(), 0.005);
    }

    [Fact]
    public void Merging_takes_the_hardest_pedal_and_the_widest_turn_of_those_who_are_active()
    {
        var aggregator = new DVK_InputAggregator();
        aggregator.AddProvider(new Wish(20, new() { steerInput = -0.5f, brakeInput = 0.2f, gearInput = 3, orbitX = -2, scroll = new(0, -3) }));
        aggregator.AddProvider(new Wish(10, new() { steerInput = 0.5f, throttleInput = 0.7f, brakeInput = -1, gearInput = 2, orbitX = 1, scroll = new(2, 0) }));
        aggregator.AddProvider(new Wish(30, new() { steerInput = 1, throttleInput = 1 }, Active: false));
        var merged = aggregator.MergeInputs();
        Assert.Equal((0.7f, 0.2f, 0.5f), (merged.throttleInput, merged.brakeInput, merged.steerInput));
        Assert.Equal((3, -2, new Vector2(0, -3)), (merged.gearInput, merged.orbitX, merged.scroll));
    }

    sealed record Wish(int Priority, DVK_Inputs Inputs, bool Active = true) : DVK_IInputProvider
    {
        public DVK_Inputs GetInputs() => Inputs;
        public bool IsActive() => Active;
    }
}
