/*
 * Components wait in an admission list until a phase run begins, which starts them and sorts them
 * into a list for each phase they take part in. The run then calls those still running, in order,
 * and drops the others as it goes. Destroyed components gather separately until they are finished
 * together.
 */
namespace Hairpin.Engine;

/// <summary>Keeps the running components in their order, a list for each phase, and calls them.</summary>
sealed class Scheduler
{
    /// <summary>
    /// The lower order comes first and the serial breaks ties, so (-50, 9) precedes (0, 3).
    /// </summary>
    static readonly Comparer<Component> ByOrder = Comparer<Component>.Create(
        (a, b) => (a.Traits.Order, a.Serial).CompareTo((b.Traits.Order, b.Serial)));

    readonly List<Component> _physicsStep = [];
    readonly List<Component> _frame = [];
    readonly List<Component> _lateFrame = [];
    readonly List<Component> _admitted = [];
    readonly List<Component> _buried = [];
    long _serial;

    [field: ThreadStatic]
    public static Scheduler Current => field ??= new();

    public long NextSerial() => ++_serial;

    /// <summary>Takes in a component that was just enabled. It is started and listed before the next phase begins.</summary>
    public void Admit(Component component) => _admitted.Add(component);

    public void Bury(Component component) => _buried.Add(component);

    public void StartNew()
    {
        while (_admitted.Count > 0)
        {
            // Components that one of these enables are started in the next round.
            var count = _admitted.Count;
            _admitted.Sort(static (first, second) => ByOrder.Compare(first, second));
            for (var i = 0; i < count; i++)
            {
                var component = _admitted[i];
                if (!component.IsRunning) continue;
                component.Start();
                List(component, Phases.PhysicsStep);
                List(component, Phases.Frame);
                List(component, Phases.LateFrame);
            }
            // Components admitted by a Start were appended behind these, so they stay for the next
            // round.
            _admitted.RemoveRange(0, count);
        }
    }

    public void Run(Phases phase)
    {
        StartNew();
        var components = ListOf(phase);
        var kept = 0;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.IsRunning)
            {
                // With the bit cleared, the component can be listed again once it is enabled.
                component.ListedIn &= ~phase;
                continue;
            }
            // Closes gaps in place: if B has stopped in A, B, C, then C moves to index 1.
            if (kept != i) components[kept] = component;
            kept++;
            component.Run(phase);
        }
        components.RemoveRange(kept, components.Count - kept);
    }

    public void FinishDestroyed()
    {
        // Count is read anew each round, so a component buried during a Finish is finished in this
        // pass too.
        for (var i = 0; i < _buried.Count; i++) _buried[i].Finish();
        _buried.Clear();
    }

    void List(Component component, Phases phase)
    {
        // Passes over a phase the component lacks, or whose list still holds it from before it was
        // disabled.
        if ((component.Traits.Phases & ~component.ListedIn & phase) == 0) return;
        var components = ListOf(phase);
        // For an absent component the search returns the complement of the index where it belongs.
        components.Insert(~components.BinarySearch(component, ByOrder), component);
        component.ListedIn |= phase;
    }

    List<Component> ListOf(Phases phase) => phase switch
    {
        Phases.PhysicsStep => _physicsStep,
        Phases.Frame => _frame,
        _ => _lateFrame,
    };
}
