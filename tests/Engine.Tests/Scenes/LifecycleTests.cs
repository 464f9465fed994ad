/*
 * Pins down when a component's callbacks run, from joining a scene to the end of the frame in
 * which it is destroyed. Probes write their name and the callback into the shared list _calls, and
 * Take turns that into one string and empties it, so each comparison covers what happened since
 * the last Take. Other tests check that faulty components end up in the loop's errors, and that a
 * child can change its parent without moving.
 */
namespace Hairpin.Engine.Tests;

public sealed class LifecycleTests : IDisposable
{
    readonly TestLoop _game = new();
    readonly List<string> _calls = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_tree_sleeps_until_it_is_in_a_scene_and_then_wakes_in_order()
    {
        // The parent's probe is b and the child's is a, so the expected order comes from the Order
        // attribute and not from the tree or the alphabet.
        var tree = new SceneObject("Tree")
        {
            Components = { new Probe("b", _calls) },
            Children = { new SceneObject("Child").With(new EarlyProbe("a", _calls)) },
        };
        Assert.Empty(_calls);

        _game.Add(tree);
        Assert.Equal("a created, b created, a enabled, b enabled", Take());

        // Makes exactly one frame of 0.02 s, long enough for one physics step.
        _game.Run(0.02, framesASecond: 50);
        Assert.Equal("a started, b started, a step, b step, a frame, b frame, a late, b late", Take());
    }

    [Fact]
    public void Switching_off_and_on_again_neither_restarts_nor_doubles_a_component()
    {
        var thing = _game.Add(new SceneObject("Thing").With(new Probe("a", _calls)));
        _game.Frame();
        Take();

        thing.Active = false;
        thing.Active = true;
        // A frame of no length runs Frame and LateFrame but no physics step, so "a step" is
        // missing below.
        _game.Loop.Frame(0);

        Assert.Equal("a disabled, a enabled, a frame, a late", Take());
    }

    [Fact]
    public void A_handler_that_can_never_be_disconnected_is_reported()
    {
        _game.Add(new SceneObject("Thing").With(new Eavesdropper()));
        Assert.Contains("can't be disconnected", Assert.Single(_game.Errors));
    }

    [Fact]
    public void What_is_destroyed_is_gone_at_once_and_finished_at_the_end_of_the_frame()
    {
        var probe = new Probe("a", _calls);
        var parent = _game.Add(new("Parent") { Children = { new SceneObject("Child").With(probe) } });
        // Fetched while the probe is alive, to see that destroying it cancels a token handed out
        // earlier.
        var lifetime = probe.Lifetime;
        Take();

        parent.Children[0].Destroy();

        // Disabled comes at once, but Destroyed waits for the end of the next frame, although the
        // probe can no longer be found.
        Assert.Equal("a disabled", Take());
        Assert.False(probe.Lives());
        Assert.True(lifetime.IsCancellationRequested);
        Assert.Null(Scene.Find<Probe>(includeInactive: true));
        _game.Frame();
        Assert.Equal("a destroyed", Take());
    }

    [Fact]
    public void A_component_that_throws_is_named_in_the_log_and_stops_nobody()
    {
        // The Thrower comes before the probe on the same object, so the probe's frame shows that
        // the exception stopped nothing after it.
        _game.Add(new("Car") { Children = { new SceneObject("Wheel").With(new Thrower(), new Probe("a", _calls)) } });

        _game.Frame();

        Assert.Contains("a frame", _calls);
        Assert.Contains("Thrower on Car/Wheel", Assert.Single(_game.Errors));
    }

    [Fact]
    public void A_child_can_keep_its_place_in_the_world_under_a_turned_and_scaled_parent()
    {
        var parent = _game.Add(new("Parent") { Position = new(5, 0, 0), Angles = new(0, 90, 0), Scale = new(2) });
        var child = _game.Add(new("Child") { Position = new(7, 1, 0), Angles = new(20, 30, 40) });

        child.SetParent(parent, keepWorldPose: true);

        // The child is (2, 1, 0) away from its parent. Turned by 90 degrees, the parent's z axis
        // points along the world's x, and its scale halves the lengths: (0, 0.5, 1).
        Assert.True(Vector3.Distance(new(0, 0.5f, 1), child.Transform.LocalPosition) < 1e-5f);
        Assert.True(Vector3.Distance(new(20, 30, 40), child.Transform.EulerAngles) < 1e-2f);
        parent.Transform.Position += Vector3.UnitY;
        Assert.True(Vector3.Distance(new(7, 2, 0), child.Transform.Position) < 1e-5f);
    }

    string Take()
    {
        var calls = string.Join(", ", _calls);
        _calls.Clear();
        return calls;
    }

    class Probe(string name, List<string> calls) : Component
    {
        protected override void Created() => Note("created");
        protected override void Enabled() => Note("enabled");
        protected override void Started() => Note("started");
        protected override void PhysicsStep() => Note("step");
        protected override void Frame() => Note("frame");
        protected override void LateFrame() => Note("late");
        protected override void Disabled() => Note("disabled");
        protected override void Destroyed() => Note("destroyed");

        void Note(string what) => calls.Add($"{name} {what}");
    }

    /// <summary>
    /// A lower number goes first; Probe has no attribute and comes after it.
    /// </summary>
    [Order(-1)]
    sealed class EarlyProbe(string name, List<string> calls) : Probe(name, calls);

    /// <summary>Its handler is another one each time, for it uses a local variable.</summary>
    sealed class Eavesdropper : Component
    {
        Action? _signal;

        protected override void Listen(Wires wires)
        {
            // The lambda captures the loop's variable, so each call of Listen builds a delegate
            // with a new closure, which doesn't equal the earlier one and can't be used to remove
            // it. One element keeps it to a single error.
            foreach (var number in (int[])[1]) wires.On(ref _signal, () => GC.KeepAlive(number));
        }
    }

    sealed class Thrower : Component
    {
        protected override void Frame() => throw new InvalidOperationException();
    }
}
