namespace Hairpin.Engine;

/// <summary>
/// A named node of the world or the interface, with children and components. A tree sleeps until it is added to a
/// <see cref="Engine.Scene"/> or to an object in one.
/// </summary>
public sealed class SceneObject
{
    bool _active = true;
    Scene? _rootOf;

    public SceneObject(string name)
    {
        Name = name;
        Transform = new(this);
        Children = new(child => child.SetParent(this));
        Components = new(component => Add(component));
    }

    public string Name { get; set; }
    public string? Tag { get; set; }
    public int Layer { get; set; }
    public Transform Transform { get; }
    public SceneObject? Parent { get; private set; }
    public Members<SceneObject> Children { get; }
    public Members<Component> Components { get; }

    public SceneObject Root => Parent?.Root ?? this;
    public Scene? Scene => Root._rootOf;
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The local position, for initialisers.</summary>
    public Vector3 Position { init => Transform.LocalPosition = value; }

    /// <summary>The local rotation in degrees, for initialisers.</summary>
    public Vector3 Angles { init => Transform.LocalEulerAngles = value; }

    /// <summary>The local scale, for initialisers.</summary>
    public Vector3 Scale { init => Transform.LocalScale = value; }

    /// <summary>The object's own switch. Components are created, enabled and disabled inside the setter.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            _active = value;
            RefreshActivity();
        }
    }

    /// <summary>In a scene, and switched on like all its ancestors.</summary>
    public bool ActiveInHierarchy { get; private set; }

    public int SiblingIndex
    {
        get => Parent?.Children.Items.IndexOf(this) ?? 0;
        set
        {
            if (Parent?.Children.Items is not { } siblings) return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    internal bool IsDestroyed { get; private set; }

    public T Add<T>(T component) where T : Component
    {
        if (component.SceneObject is not null) throw new InvalidOperationException($"{component} can't be added to {Path} as well.");
        component.SceneObject = this;
        Components.Items.Add(component);
        component.Create();
        component.UpdateRunning();
        return component;
    }

    /// <summary>Adds a child, which keeps its local pose, and returns the child.</summary>
    public SceneObject Add(SceneObject child)
    {
        child.SetParent(this);
        return child;
    }

    /// <summary>Adds components and returns this object.</summary>
    public SceneObject With(params ReadOnlySpan<Component> components)
    {
        foreach (var component in components) Add(component);
        return this;
    }

    /// <summary>Moves the object below another one; without a parent it becomes a root of the scene that it is in.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPose = false) => Move(parent, parent is null ? Scene : null, keepWorldPose);

    public void MoveToLast() => SiblingIndex = int.MaxValue;

    public bool IsWithin(SceneObject ancestor) => this == ancestor || Parent?.IsWithin(ancestor) == true;

    /// <summary>Disables the tree and takes it out of the hierarchy at once; <c>Destroyed</c> is called at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        var doomed = Tree().ToList();
        foreach (var member in doomed)
        {
            member.IsDestroyed = true;
            member.ActiveInHierarchy = false;
        }
        foreach (var component in doomed.SelectMany(member => member.Components).ToList()) component.End();
        Move(null, null, keepWorldPose: true);
    }

    public void DestroyChildren()
    {
        foreach (var child in Children.Reverse().ToList()) child.Destroy();
    }

    /// <summary>A child by its name, or by a path such as "Body/Roof".</summary>
    public SceneObject? Find(string path)
    {
        var found = this;
        foreach (var name in path.Split('/')) found = found?.Children.Items.Find(child => child.Name == name);
        return found;
    }

    /// <summary>The first object of this name anywhere in the tree.</summary>
    public SceneObject? FindDeep(string name) => Tree().FirstOrDefault(member => member.Name == name);

    /// <summary>This object and everything below it, in hierarchy order.</summary>
    public IEnumerable<SceneObject> Tree()
    {
        var open = new Stack<SceneObject>([this]);
        while (open.TryPop(out var next))
        {
            yield return next;
            for (var i = next.Children.Count - 1; i >= 0; i--) open.Push(next.Children[i]);
        }
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in Components)
        {
            if (component is T match) return match;
        }
        return null;
    }

    /// <summary>A component without which the caller can't work.</summary>
    public T Require<T>() where T : class => Get<T>() ?? throw new InvalidOperationException($"{Path} has no {typeof(T).Name}.");

    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>The first on this object or below it. Only a child's own switch counts, so this also answers on a specimen.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in Children)
        {
            if ((child._active || includeInactive) && child.GetInChildren<T>(includeInactive) is { } match) return match;
        }
        return null;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        List<T> matches = [];
        Collect(matches, includeInactive);
        return matches;
    }

    public override string ToString() => Path;

    internal void Move(SceneObject? parent, Scene? scene, bool keepWorldPose, bool wake = true)
    {
        if (parent?.IsWithin(this) == true) throw new InvalidOperationException($"{Path} can't be put below itself.");
        var (position, rotation, scale) = (Transform.Position, Transform.Rotation, Transform.WorldScale);
        Parent?.Children.Remove(this);
        _rootOf?.RootList.Remove(this);
        (Parent, _rootOf) = (parent, scene);
        parent?.Children.Items.Add(this);
        scene?.RootList.Add(this);
        Transform.Invalidate();
        if (keepWorldPose) Transform.Restore(position, rotation, scale);
        if (wake) RefreshActivity();
    }

    /// <summary>Tells the components of these trees of a change. All are created before any is enabled.</summary>
    internal static void RefreshActivity(params ReadOnlySpan<SceneObject> trees)
    {
        List<Component> affected = [];
        foreach (var tree in trees) tree.SpreadActivity(affected);
        var inOrder = affected.OrderBy(component => component.Traits.Order).ToList();
        foreach (var component in inOrder) component.Create();
        foreach (var component in inOrder) component.UpdateRunning();
    }

    bool ShouldBeActive => _active && !IsDestroyed && (Parent?.ActiveInHierarchy ?? _rootOf is not null);

    void RefreshActivity()
    {
        if (ShouldBeActive != ActiveInHierarchy) RefreshActivity(this);
    }

    void SpreadActivity(List<Component> affected)
    {
        if (ShouldBeActive == ActiveInHierarchy) return;
        ActiveInHierarchy = !ActiveInHierarchy;
        affected.AddRange(Components.Items);
        foreach (var child in Children) child.SpreadActivity(affected);
    }

    void Collect<T>(List<T> matches, bool includeInactive)
    {
        foreach (var component in Components)
        {
            if (component is T match) matches.Add(match);
        }
        foreach (var child in Children)
        {
            if (child._active || includeInactive) child.Collect(matches, includeInactive);
        }
    }
}
