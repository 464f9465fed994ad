namespace Hairpin.Content;

/// <summary>A popup of the driver's screen. It is hidden at first, and hears the hub all the time.</summary>
abstract class DriverPanel : Component
{
    const float Seconds = 0.1f, SmallScale = 0.8f;

    [Inject("Mph")] GenericParameter<bool> _isMph = null!;

    public required PopupView Popup { get; init; }

    protected bool IsMph => _isMph.Value;

    /// <summary>The template of a panel: its object stays awake while the popup comes and goes.</summary>
    protected static SceneObject Sleeping(DriverPanel panel)
    {
        panel.Popup.Hidden().SceneObject.Add(new CanvasGroup { Alpha = 0 });
        panel.Popup.Close.SoundType = SoundType.InventoryClosePanel;
        return Kit.Group(panel.GetType().Name, Box.Fill, panel.Popup).With(panel);
    }

    /// <summary>A popup with room for a text and nothing else.</summary>
    protected static (PopupView Popup, Text Text) Telling(Box box, string title)
    {
        var (popup, text) = (Kit.Popup(box, title), Kit.Paragraph(Box.Fill.Inset(32, 8), "", Theme.Body.Sized(46), Align.Left));
        popup.Room.Holding(Kit.Tray(Box.Fill, text));
        return (popup, text);
    }

    protected override void Created() => Popup.Close.Clicked += Hide;

    /// <summary>Puts an item's name on the ribbon, in the colour of its tier.</summary>
    protected void ShowName(BaseInventoryItem definition)
    {
        Popup.Title.Term = ItemTexts.NameOf(definition);
        Popup.Ribbon.Paint = DriverBindings.LookOf(definition.Tier).Paint;
    }

    protected void Show()
    {
        Popup.SceneObject.Active = true;
        Foreground.Hold(this);
        SetVisible(true);
    }

    protected void Hide()
    {
        Foreground.Release(this);
        SetVisible(false);
    }

    void SetVisible(bool visible) => CanvasUtilities.SetPanelVisibility(
        Popup.Get<CanvasGroup>()!, visible, () => Popup.SceneObject.Active = visible, Seconds, SmallScale).SetUnscaled();
}
