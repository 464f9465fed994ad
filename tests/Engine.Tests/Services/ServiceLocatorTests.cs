/*
 * Checks where ServiceLocator looks for a service and what it does with duplicates, misses and
 * wrong types. A lookup begins at the asking component, climbs through its parents to the scene's
 * locator and ends at the global one. Refusals come in two ways: some throw to the caller, others
 * are logged, and the tests read those from the loop's errors.
 */
namespace Hairpin.Engine.Tests;

public sealed class ServiceLocatorTests : IDisposable
{
    readonly TestLoop _game = new();

    public void Dispose() => _game.Dispose();

    sealed class Asker : Component;

    sealed class Empty : ServiceContainer
    {
        /// <summary>
        /// Left null on purpose: injecting a container with this field has to fail.
        /// </summary>
        [Container] public Version? Missing = null;
    }

    Asker Ask(SceneObject on)
    {
        var asker = on.Add(new Asker());
        _game.Add(on);
        return asker;
    }

    [Fact]
    public void A_lookup_passes_through_the_object_and_the_scene_up_to_the_one_global_locator()
    {
        var root = new SceneObject("Root").With(new ServiceLocator());
        var asker = Ask(new SceneObject("Leaf"));
        // Moves the leaf from the top of the scene to below root, whose locator is still empty and
        // so passes the lookup on.
        _game.Add(root).Add(asker.SceneObject);
        _game.Add(new SceneObject("Scene").With(new ServiceLocatorSceneBootstrapper()));
        // Nobody has added a global locator, so asking for it creates one, and the count below
        // shows that it stays the only one.
        ServiceLocator.Global.Set("global");

        Assert.Equal("global", ServiceLocator.For(asker).Get<string>());
        Assert.Single(Scene.FindAll<ServiceLocatorGlobalBootstrapper>());
        Assert.Contains("System.Version not found", Assert.Throws<ArgumentException>(ServiceLocator.For(asker).Get<Version>).Message);

        root.Get<ServiceLocator>()!.Set("near");
        Assert.Equal("near", ServiceLocator.For(asker).Get<string>());
        root.Get<ServiceLocator>()!.Remove();
        Assert.Equal("global", ServiceLocator.For(asker).Get<string>());
    }

    [Fact]
    public void The_first_of_two_services_stays_until_it_is_overridden()
    {
        var locator = ServiceLocator.Global.Set("first").Set("second");
        Assert.Equal("first", locator.Get<string>());
        // A second Set is logged and ignored, it doesn't throw.
        Assert.Contains(_game.Errors, error => error.Contains("Service of type System.String already exists."));

        Assert.Equal("third", locator.Override("third").Get<string>());
        // Override needs a service of that type to be there already, and Set needs an object that
        // is of the type it is given.
        Assert.Throws<ArgumentException>(() => locator.Override(new Version(1, 0)));
        Assert.Throws<ArgumentException>(() => locator.Set(typeof(Version), "a text"));
    }

    [Fact]
    public void The_global_locator_outlives_its_scene_and_a_second_one_is_refused()
    {
        var scene = Scene.Load("First", new SceneObject("Services").With(new ServiceLocatorGlobalBootstrapper()));
        ServiceLocator.Global.Set("kept");
        scene.Unload();
        Scene.Load("Second", new SceneObject("More").With(new ServiceLocatorGlobalBootstrapper()));

        Assert.Equal("kept", ServiceLocator.Global.Get<string>());
        Assert.Contains(_game.Errors, error => error.Contains("Another ServiceLocator is already configured as global."));
    }

    [Fact]
    public void A_container_with_an_empty_field_is_refused()
    {
        var injecter = new AutoInjecter { containers = [new Empty()] };
        _game.Add(new SceneObject("Services").With(injecter));

        // The exception is kept on the component, so the test reads it from there instead of
        // catching it.
        Assert.StartsWith("Type of service does not match", injecter.Failure?.Message);
    }
}
