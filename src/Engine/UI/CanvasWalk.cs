namespace Hairpin.Engine;

/// <summary>
/// Goes through a canvas from the back to the front, and tells for each object where it lies, how faded it is and what cuts it.
/// Painting and hit testing both see the interface through this, so that what is hit is what is seen.
/// </summary>
static class CanvasWalk
{
    /// <summary>How far children may stick out of an object that lies wholly outside its mask, and still be shown.</summary>
    const float Reach = 160;

    static readonly Rect Everywhere = Rect.Around(default, new(1e6f));

    public interface IVisitor
    {
        /// <summary>Returns whether to go on into the object's children.</summary>
        bool Visit(SceneObject sceneObject, in Placement placement);
    }

    /// <param name="toTarget">From the canvas to the space in which the visitor works.</param>
    public static void Run<TVisitor>(Canvas canvas, Matrix3x2 toTarget, Rect clip, ref TVisitor visitor) where TVisitor : IVisitor
    {
        var outside = new Placement(canvas.Area, canvas.ToPage * toTarget, clip, Everywhere, Alpha: 1, TakesTaps: true, IsMasked: false);
        if (!canvas.IsInWorld)
            outside = Inherited(canvas.SceneObject.Parent, outside) with { Clip = clip, Clear = Everywhere, IsMasked = false };
        Walk(canvas.SceneObject, outside, canvas, ref visitor);
    }

    static Placement Inherited(SceneObject? sceneObject, Placement root) =>
        sceneObject is null ? root : Enter(sceneObject, Inherited(sceneObject.Parent, root), out _);

    static void Walk<TVisitor>(SceneObject sceneObject, in Placement parent, Canvas canvas, ref TVisitor visitor) where TVisitor : IVisitor
    {
        var placement = Enter(sceneObject, parent, out var own);
        if (own is not null && own != canvas) return;
        if (parent.IsMasked && !placement.Rect.Grow(Reach).Transformed(placement.Matrix).Overlaps(placement.Clip)) return;
        if (!visitor.Visit(sceneObject, placement)) return;
        foreach (var child in sceneObject.Children)
        {
            if (child.Active) Walk(child, placement, canvas, ref visitor);
        }
    }

    static Placement Enter(SceneObject sceneObject, in Placement parent, out Canvas? canvas)
    {
        var placement = parent;
        var masks = false;
        ScrollRect? list = null;
        canvas = null;
        foreach (var component in sceneObject.Components)
        {
            switch (component)
            {
                case RectTransform rect:
                    placement = placement with { Rect = rect.RectIn(parent.Rect), Matrix = rect.MatrixIn(parent.Rect) * parent.Matrix };
                    break;
                case CanvasGroup group:
                    placement = placement with { Alpha = parent.Alpha * group.Alpha, TakesTaps = parent.TakesTaps && group.BlocksRaycasts };
                    break;
                case Mask { IsEnabled: true }:
                    masks = true;
                    break;
                case ScrollRect scroll:
                    list = scroll;
                    break;
                case Canvas { IsEnabled: true } own:
                    canvas = own;
                    break;
            }
        }
        if (!masks) return placement;
        return placement with
        {
            Clip = parent.Clip.Intersect((list?.Window ?? placement.Rect).Transformed(placement.Matrix)),
            Clear = list is null ? parent.Clear : parent.Clear.Intersect(list.Clear.Transformed(placement.Matrix)),
            IsMasked = true,
        };
    }

    /// <param name="Clip">What lies outside is cut off.</param>
    /// <param name="Clear">What lies outside fades, towards an edge beyond which a list goes on.</param>
    public readonly record struct Placement(
        Rect Rect, Matrix3x2 Matrix, Rect Clip, Rect Clear, float Alpha, bool TakesTaps, bool IsMasked);
}
