namespace Hairpin.Game;

/// <summary>Keeps the labels of the drive's income that nobody shows just now, and makes one more when it runs dry.</summary>
public sealed class CurrencyTextPoolWorld : Component
{
    const int InitialSize = 10;

    readonly Stack<UpgradeButtonCurrencyDisplayerWorld> _pool = new();

    public required Template LabelTemplate { get; init; }

    public UpgradeButtonCurrencyDisplayerWorld Get()
    {
        if (_pool.Count == 0) AddLabel();
        var label = _pool.Pop();
        PoolReturnGuard.Of(label.SceneObject).InPool = false;
        label.SceneObject.Active = true;
        return label;
    }

    public void Return(UpgradeButtonCurrencyDisplayerWorld label)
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

    void AddLabel() => Return(LabelTemplate.Instantiate(SceneObject).Require<UpgradeButtonCurrencyDisplayerWorld>());
}
