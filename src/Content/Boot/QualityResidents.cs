namespace Hairpin.Content;

/// <summary>Settles the graphics tier before anything is drawn.</summary>
static class QualityResidents
{
    [Bindings]
    static void Bind(Container container) => container.Bind(DeviceInfo.Desktop);

    [Resident(Home.Core)]
    static SceneObject Quality() => new("Quality") { Components = { new QualityController(), new AndroidOptimizer() } };
}
