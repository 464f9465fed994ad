namespace Hairpin.Game;

/// <summary>What an entry of a list is about: at least its place. A list may carry records of a derived class.</summary>
public class ScrollItemData(int index)
{
    public int Index => index;
}

/// <summary>The view of an entry. It is used again and again for others, as they come into sight.</summary>
public abstract class ScrollItem : Component
{
    /// <summary>The entry that it shows now.</summary>
    public int Index { get; protected set; }

    /// <summary>Its column and row.</summary>
    public Vector2 GridIndex { get; protected set; }

    /// <summary>Shows another entry from now on.</summary>
    public abstract void InitItem(int index, Vector2 gridPos, ScrollItemData data);

    public void Activated()
    {
        SceneObject.Active = true;
        ActivatedCustomActions();
    }

    public void Deactivated()
    {
        SceneObject.Active = false;
        DeactivatedCustomActions();
    }

    /// <summary>Scrolls the list until it is in full view.</summary>
    public void FocusOnItem() => GetInParents<RecyclingScrollRect>()!.StartFocus(this);

    protected virtual void ActivatedCustomActions()
    {
    }

    protected virtual void DeactivatedCustomActions()
    {
    }
}

/// <summary>A view for one kind of record.</summary>
public abstract class ScrollItem<T> : ScrollItem where T : ScrollItemData
{
    public sealed override void InitItem(int index, Vector2 gridPos, ScrollItemData data)
    {
        (Index, GridIndex) = (index, gridPos);
        if (data is T record) InitItemData(record);
    }

    protected abstract void InitItemData(T data);
}

/// <summary>Shows nothing but its place.</summary>
public sealed class ScrollItemDefault : ScrollItem<ScrollItemData>
{
    public required Text Text { get; init; }

    protected override void InitItemData(ScrollItemData data) => Text.Value = $"{data.Index}";
}
