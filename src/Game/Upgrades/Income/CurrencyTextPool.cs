namespace Hairpin.Game;

/// <summary>Keeps the labels that nobody shows just now, and makes one more when it runs dry.</summary>
public abstract class LabelPool<T> : Component where T : Component
{
    const int InitialSize = 10;

    readonly Stack<T> _pool = new();

    public required Template LabelTemplate { get; init; }

    public T Get()
    {
        if (_pool.Count == 0) AddLabel();
        var label = _pool.Pop();
        PoolReturnGuard.Of(label.SceneObject).InPool = false;
        label.SceneObject.Active = true;
        return label;
    }

    public void Return(T label)
    {
        var guard = PoolReturnGuard.Of(label.SceneObject);
        if (guard.InPool) return;
        guard.InPool = true;
        label.SceneObject.Active = false;
        _pool.Push(label);
    }

    protected override void Created()
    {
        for (var i = 0; i < InitialSize; i++) AddLabel();
    }

    void AddLabel() => Return(LabelTemplate.Instantiate(SceneObject).Require<T>());
}

/// <summary>The labels that rise beside the car.</summary>
public sealed class CurrencyTextPoolWorld : LabelPool<UpgradeButtonCurrencyDisplayerWorld>;

/// <summary>Labels on the screen, which stay children of the pool.</summary>
public sealed class CurrencyTextPool : LabelPool<UpgradeButtonCurrencyDisplayer>;
