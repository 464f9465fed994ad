using System.Text.RegularExpressions;

namespace Hairpin.Engine;

/// <summary>Looks at the interface as a player would, for scripted games and stages.</summary>
public static partial class InterfaceProbe
{
    /// <summary>Ten pixels in the smallest window.</summary>
    const float SmallestReadable = 20;

    /// <summary>What words keep free at either side of the plate that they stand on: its ink line and their own.</summary>
    const float EdgeOfPlate = 7;

    /// <summary>The components of a kind that can be seen now, from the back to the front.</summary>
    public static List<T> Visible<T>() where T : class
    {
        Layouts.RebuildAll();
        var search = new Search<T>([]);
        foreach (var canvas in Canvas.All) CanvasWalk.Run(canvas, Matrix3x2.Identity, new Rect(-Canvas.Size, 2 * Canvas.Size), ref search);
        return search.Found;
    }

    /// <summary>The same without what lies below a popup.</summary>
    public static List<T> Uncovered<T>() where T : Component
    {
        var parts = Visible<Component>();
        return [.. parts.Skip(parts.FindLastIndex(part => part is Backdrop) + 1).OfType<T>()];
    }

    /// <summary>Where a finger reaches the button whose object has this name; null if it is absent, hidden or covered.</summary>
    public static Vector2? FindButton(string name) => Visible<Button>()
        .Where(button => button.Name == name && EventSystem.Raycast(button.RectTransform.CanvasPosition)?.GetInParents<Button>() == button)
        .Select(button => (Vector2?)button.RectTransform.CanvasPosition)
        .FirstOrDefault();

    /// <summary>The same for a button that must be there.</summary>
    public static Vector2 RequireButton(string name) =>
        FindButton(name) ?? throw new InvalidOperationException($"No button \"{name}\" can be reached.");

    public static IEnumerable<string> Texts() => Visible<Text>().Select(text => text.Value);

    /// <summary>What is wrong with the visible texts, pictures and buttons, one sentence each.</summary>
    public static List<string> Faults() => [.. Unreadable(), .. Crowded(), .. PicturesWithoutFile(), .. OutOfReach()];

    /// <summary>Texts that have shrunk too far, have no glyph or translation, or leave the canvas.</summary>
    static IEnumerable<string> Unreadable()
    {
        var shown = Rect.Around(Canvas.Size / 2, Canvas.Size + 2 * new Vector2(WindowSide.Surplus, WindowEdge.Surplus));
        foreach (var text in Visible<Text>().Where(text => text.Value != ""))
        {
            var isOnWidePage = text.GetInParents<Canvas>() is { IsLaidOutWide: true };
            var size = text.FittedSize * (text.GetInParents<PageFit>()?.Transform.LocalScale.X ?? 1);
            if (size < (isOnWidePage ? Text.SmallestOnWidePage - 0.6f : MathF.Min(SmallestReadable, text.Style.Size)))
                yield return $"{Quote(text)} has shrunk to {size:0}.";
            if (Text.MissingGlyphs(text.Value) is [_, ..] missing) yield return $"{Quote(text)} has no glyph for {missing}.";
            if (LooksLikeTerm().IsMatch(text.Value)) yield return $"{Quote(text)} is a term without a translation.";
            var isFree = text.GetInParents<Mask>() is not { IsEnabled: true } && !text.GetInParents<Canvas>()!.IsInWorld;
            var place = text.RectTransform.CanvasRect;
            if (isFree && place.Intersect(shown.Grow(1)) != place) yield return $"{Quote(text)} leaves the canvas.";
        }
    }

    /// <summary>Texts that run into another, or touch the edge of their plate. What a backdrop hides doesn't count.</summary>
    static IEnumerable<string> Crowded()
    {
        var texts = Uncovered<Text>().FindAll(text => text.Value != "");
        var collisions =
            from text in texts
            where text.Letters.Width > text.RectTransform.CanvasRect.Width + 2
            from other in texts
            where other != text && text.Letters.Intersect(other.Letters) is { Width: > 3, Height: > 3 }
            select $"{Quote(text)} runs into \"{other.Value}\".";
        return collisions.Concat(
            from text in texts
            where PlateOf(text) is { } plate
                && (text.Letters.Width > plate.Width - 2 * EdgeOfPlate || text.Letters.Height > plate.Height - 2 * EdgeOfPlate)
            select $"{Quote(text)} touches the edge of its plate.");
    }

    static IEnumerable<string> PicturesWithoutFile()
    {
        foreach (var image in Visible<Image>())
        {
            if (image.Sprite is Picture { Exists: false } picture)
                yield return $"{image.SceneObject.Path} shows \"{picture.Name}\", which is not in content/icons.";
        }
    }

    static IEnumerable<string> OutOfReach()
    {
        foreach (var button in Visible<Button>().Where(button => button.IsUsable && button.Get<Backdrop>() is null))
        {
            if (CoverOf(button) is { } cover) yield return $"{button.SceneObject.Path} can't be reached below {cover.Path}.";
        }
    }

    static string Quote(Text text) => $"\"{text.Value}\" in {text.SceneObject.Path} ({Localization.LanguageCode})";

    /// <summary>The shape that words stand on. Not on a tall page in a wide window: only developers see one, and its words are too large.</summary>
    static Rect? PlateOf(Text text)
    {
        if (Canvas.IsWide && text.GetInParents<Canvas>() is { IsLaidOutWide: false }) return null;
        for (var at = text.SceneObject.Parent; at is not null; at = at.Parent)
        {
            if (at.Get<Graphic>() is not { IsEnabled: true } shape || shape is Image { Sprite: null or Picture }) continue;
            var (plate, place) = (at.RectTransform.CanvasRect, text.RectTransform.CanvasRect);
            return plate.Grow(2).Intersect(place) == place ? plate : null;
        }
        return null;
    }

    /// <summary>What lies over the middle of a button. But whatever fills the page, as a popup does, covers all behind it on purpose.</summary>
    static SceneObject? CoverOf(Button button)
    {
        var hits = EventSystem.RaycastAll(button.RectTransform.CanvasPosition);
        var own = hits.FindIndex(hit => hit.IsWithin(button.SceneObject));
        return own > 0 && !hits.Take(own).Any(FillsPage) ? hits[0] : null;

        static bool FillsPage(SceneObject hit) => hit.Get<Backdrop>() is not null || hit.RectTransform.CanvasRect.Height >= Canvas.Size.Y;
    }

    [GeneratedRegex(@"^[A-Z][A-Za-z]{2,}/\w{2,}$")]
    private static partial Regex LooksLikeTerm();

    readonly record struct Search<T>(List<T> Found) : CanvasWalk.IVisitor where T : class
    {
        public bool Visit(SceneObject sceneObject, in CanvasWalk.Placement placement)
        {
            if (placement.Alpha > 0) Found.AddRange(sceneObject.Components.Where(component => component.IsEnabled).OfType<T>());
            return placement.Alpha > 0;
        }
    }
}
