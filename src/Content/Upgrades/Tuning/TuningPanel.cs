using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The tuning panel of the idle screen.</summary>
public static class TuningPanel
{
    /// <summary>Three cards and the edge of a fourth fit the panel.</summary>
    internal const float CardWidth = 284;

    /// <summary>Fills the canvas, and is invisible until the hub's panel is <see cref="PanelType.Tuning"/>.</summary>
    public static SceneObject Build()
    {
        var frame = BottomPanel(Theme.Hud.Strip(1252, 500), "", "tuning");
        // Wider than the room, so that the row is cut at the panel's edge and is seen to go on.
        var list = List(Box.Fill.Inset(-12, 0), horizontal: true, Theme.Gap);
        var (multiplier, keys) = (Counter(Box.Sized(200, 92), "keys"), Counter(Box.Sized(200, 92), "keys"));
        var closer = CloseButton(Box.Sized(96, 96)).Named("CloseTuning");
        var info = Group("Info", Box.Fill.TopRight(540, 92).Move(-8, -84), closer, multiplier, keys)
            .With(new HorizontalLayout { Alignment = 1, Spacing = Theme.Gap });
        frame.Room.Holding(list, info);
        // The hand lies between the title, which says how many parts are on, and the keys.
        frame.SceneObject.QuestsPointHere(QuestPlace.Tuning, aside: 0.14f);

        var group = new CanvasGroup();
        group.SetVisible(false);
        var steps = new TuningList { List = list, BuildSection = Section };
        var exception = new CloseTuningException { AutoBotPanelCloser = closer };
        return Group("TuningPanel", Box.Fill, frame, Gain()).With(group, steps, exception, new TuningPanelController
        {
            PanelType = PanelType.Tuning,
            Steps = steps,
            Title = frame.Title,
            TotalKeyObject = keys.SceneObject,
            TotalKeyText = keys.Amount,
            MultiplierKeyObject = multiplier.SceneObject,
            MultiplierKeyText = multiplier.Amount,
        });
    }

    /// <summary>The card of one step.</summary>
    internal static SceneObject Section()
    {
        var card = TuningCard(Box.Fill.LeftPart(CardWidth), "tuning", "");
        var hint = Paragraph(Box.Fill.Inset(8, 0), "", Theme.Tiny);
        var hintPlate = Shape(Box.Fill.BottomPart(72), new Plate(16, Theme.Ink.WithAlpha(0.8f)), hint);
        var (picture, window) = (card.Picture.RectTransform, card.Picture.SceneObject.Parent!);
        var whole = Box.Fill.Inset(8, 2);
        var aboveHint = whole.WithoutBottom(62);
        window.Holding(hintPlate).With(new Restyle(() => picture.Place(hintPlate.SceneObject.Active ? aboveHint : whole)));
        var prize = Icon(Box.Fill.Spot(1, 0, 84, 84).Move(-44, 92), "gift").Hidden();
        var pointer = Lessons.Pointer(toPrice: true);
        var section = new TuningSection
        {
            Card = card,
            HeaderText = card.Title,
            TuningImage = card.Picture,
            StatUpgradeInfoText = card.Gives,
            CostText = card.Buy.Label,
            Button = card.Buy,
            ConnectedQuestInfoLabel = hintPlate.SceneObject,
            ConnectedQuestInfoText = hint,
            PrizeMark = prize.SceneObject,
            TutorialHighlightObject = pointer,
            ShowKind = stat => card.Kind = Theme.Of(stat),
        };
        card.Buy.Asking(Urge.Wall, () => section.IsCalledFor && EventManager.CurrentPanelType == PanelType.Tuning);
        return card.SceneObject.Holding(prize, pointer).With(section);
    }

    static SceneObject Gain()
    {
        var text = Kit.Gain(Box.Fill.Strip(455, 150, width: 800).OnWide(Box.Fill.Strip(700, 150, width: 800)), "", size: 104);
        return text.SceneObject.With(new TuningGain
        {
            Text = text,
            ShowKind = stat => text.Style = text.Style.In(Theme.Of(stat).Top, Theme.Of(stat).Bottom),
        });
    }
}
