namespace Hairpin.Game;

/// <summary>Something that must hold for a stopwatch to run.</summary>
public interface IPrecondition
{
    bool IsMet();
}

/// <summary>All that must hold for one stopwatch.</summary>
public sealed class PreconditionConfig(params IPrecondition[] preconditions)
{
    public IReadOnlyList<IPrecondition> Preconditions => preconditions;

    public bool AreMet() => Array.TrueForAll(preconditions, static precondition => precondition.IsMet());
}

/// <summary>Met when a function says so.</summary>
public sealed class Precondition(Func<bool> isMet) : IPrecondition
{
    public bool IsMet() => isMet();
}

/// <summary>Met while the game's window has the focus.</summary>
public sealed class AppFocusedPrecondition : IPrecondition
{
    public bool IsMet() => Application.HasFocus;
}

/// <summary>Met while one of the named scenes is the active one; always, if none is named.</summary>
public sealed class ScenePrecondition(params string[] sceneNames) : IPrecondition
{
    public bool IsMet() => sceneNames.Length == 0 || sceneNames.Contains(Scene.Active.Name);
}

/// <summary>Met when all of its members are, or when any is.</summary>
public sealed class CompositePrecondition(CompositePrecondition.Operator joinedBy, params IPrecondition[] members) : IPrecondition
{
    public enum Operator { AND, OR }

    public bool IsMet() => joinedBy == Operator.AND
        ? Array.TrueForAll(members, static member => member.IsMet())
        : Array.Exists(members, static member => member.IsMet());
}
