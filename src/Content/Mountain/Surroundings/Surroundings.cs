namespace Hairpin.Content;

/// <summary>The objects that light the road and make its weather.</summary>
static class Surroundings
{
    public static SceneObject Build()
    {
        EnvironmentPropsMap[] props =
        [
            Off(EnvironmentPropType.RainFast, weather => new RainProps { Weather = weather }),
            Off(EnvironmentPropType.RainSlow, weather => new RainProps { Weather = weather, RainMultiplier = 0.2f, Seconds = 13 }),
            Off(EnvironmentPropType.Sand, weather => new SandProps { Weather = weather }),
            Off(EnvironmentPropType.Sakura, weather => new WeatherProps { Weather = weather }),
        ];
        return new("Surroundings")
        {
            Components = { new EnvironmentLightningApplier(), new SinkingLand(), new EnvironmentPropsApplier { EnvironmentPropsMaps = props } },
            Children = { props.SelectMany(map => map.Props) },
        };
    }

    static EnvironmentPropsMap Off(EnvironmentPropType type, Func<Weather, WeatherProps> props) =>
        new(type, new SceneObject(type.ToString()) { Active = false, Components = { props(Environments.WeatherOf(type)) } });
}
