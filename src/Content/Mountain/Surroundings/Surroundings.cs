namespace Hairpin.Content;

/// <summary>The objects that light the road and make its weather.</summary>
static class Surroundings
{
    public static SceneObject Build()
    {
        Dictionary<EnvironmentPropType, SceneObject> props = new()
        {
            [EnvironmentPropType.RainFast] = Off("Rain", new RainProps { Weather = Environments.WeatherOf(EnvironmentPropType.RainFast) }),
            [EnvironmentPropType.RainSlow] = Off("Snow", new RainProps
            {
                Weather = Environments.WeatherOf(EnvironmentPropType.RainSlow),
                RainMultiplier = 0.2f,
                Seconds = 13,
            }),
            [EnvironmentPropType.Sand] = Off("Sand", new SandProps { Weather = Environments.WeatherOf(EnvironmentPropType.Sand) }),
            [EnvironmentPropType.Sakura] = Off("Petals", new WeatherProps { Weather = Environments.WeatherOf(EnvironmentPropType.Sakura) }),
        };
        return new("Surroundings")
        {
            Components = { new EnvironmentLightningApplier(), new EnvironmentPropsApplier { Props = props } },
            Children = { props.Values },
        };
    }

    static SceneObject Off(string name, WeatherProps weather) => new(name) { Active = false, Components = { weather } };
}
