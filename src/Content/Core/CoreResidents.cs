/*
 * Creates the parameter assets, hands them to the container and installs the neutral answers, then
 * declares three scene objects under different homes.
 */
namespace Hairpin.Content;

/// <summary>Binds and places the state that every other folder stands on.</summary>
static class CoreResidents
{
    [Bindings(order: -100)]
    static void Bind(Container container)
    {
        // Create gathers the lists of the methods marked with ParametersAttribute, so a feature's
        // parameters arrive without a change here.
        ParameterInstaller.InstallBindings(container, ParameterTable.Create());
        NeutralAnswers.Install();
        container.BindAll<FunnelEconomyContext>();
    }

    [Resident(Home.Core)]
    static SceneObject SharedState() => new("Shared state")
    {
        Components =
        {
            new QuillonMono(),
            new Stopwatch(),
            new ParameterAssetLoader(),
            new CurrencyManager(),
        },
    };

    [Resident(Home.Start)]
    static SceneObject StartUpReset() => new("Start-up reset") { Components = { new StaticBooleanSetter() } };

    [Resident(Home.Managers)]
    static SceneObject Connection() => new("Connection") { Components = { new ConnectionManager() } };
}
