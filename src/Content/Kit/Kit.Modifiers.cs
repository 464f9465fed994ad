namespace Hairpin.Content;

// Small changes to a control that was just built. Each returns it, so that they can be chained.
public static partial class Kit
{
    public static SceneObject Holding(this SceneObject parent, params ReadOnlySpan<Piece> content)
    {
        foreach (var piece in content) parent.Children.Add(piece.SceneObject);
        return parent;
    }

    /// <summary>Names a control's object: that is how tests and stages find a button.</summary>
    public static T Named<T>(this T control, string name) where T : Component
    {
        control.SceneObject.Name = name;
        return control;
    }

    /// <summary>Switches a control off until somebody needs it.</summary>
    public static T Hidden<T>(this T control) where T : Component
    {
        control.SceneObject.Active = false;
        return control;
    }

    public static T In<T>(this T control, ControlState state) where T : IStateful
    {
        control.State = state;
        return control;
    }

    public static Text InCapitals(this Text text)
    {
        text.Capitals = true;
        return text;
    }

    /// <summary>Puts an icon before the words; its scale is a multiple of the font size.</summary>
    public static Text AfterIcon(this Text text, string icon, float scale)
    {
        text.Icon = Sprite.Named(icon);
        text.IconScale = scale;
        return text;
    }

    public static T Turned<T>(this T control, float degrees) where T : Component
    {
        control.Transform.LocalEulerAngles = new(0, 0, degrees);
        return control;
    }

    static T Mirrored<T>(this T control, bool mirrored = true) where T : Component
    {
        control.Transform.LocalScale = new(mirrored ? -1 : 1, 1, 1);
        return control;
    }

    /// <summary>Gives a control a look that follows its state: see <see cref="Restyle"/>.</summary>
    static T Restyled<T>(this T control, Action apply) where T : Component
    {
        control.SceneObject.Add(new Restyle(apply));
        return control;
    }

    static T AsWideAs<T>(this T control, Text text, float padding, float min = 0, float max = 1000) where T : Component
    {
        control.SceneObject.Add(new TextFitter { Text = text, Padding = padding, Min = min, Max = max });
        return control;
    }
}
