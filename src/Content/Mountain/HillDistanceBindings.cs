namespace Hairpin.Content;

/// <summary>Binds the slots in which the car's distance is kept.</summary>
static class HillDistanceBindings
{
    [Bindings]
    static void Bind(Container container) => container.BindAll<HillDistanceParameterContext>();
}
