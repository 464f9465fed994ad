using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The quest on the driving screen, and the marks that show where it is done.</summary>
static class QuestWidgets
{
    [Docked(Dock.Goal)]
    static SceneObject Strip()
    {
        var strip = QuestStrip(Box.Fill, "quest", "", "", Bar(Box.Fill, Theme.Green), "gold", "");
        var view = ViewOf(strip);
        var tracker = new QuestTracker
        {
            CanvasGroup = new(),
            ProgressText = strip.Group.Amount,
            GroupRewardIcon = strip.Group.Icon,
            QuestView = view,
        };
        strip.Asking(Urge.Claim, () => tracker.CanvasGroup.Alpha > 0 && strip.State == ControlState.Claimable);
        return strip.SceneObject.With(tracker.CanvasGroup, view.CurrencyFlyActionHandler, view, tracker);
    }

    public static QuestView ViewOf(QuestStripView strip, Image? kind = null) => new()
    {
        Button = strip,
        QuestTitle = strip.Label,
        KindImage = kind,
        ProgressBar = strip.Progress.Fill,
        ProgressText = strip.Progress.Label,
        RewardImage = strip.Reward.Icon,
        RewardText = strip.Reward.Amount,
        Call = strip.Call,
        CurrencyFlyActionHandler = new() { CurrencyType = RewardType.Gold, ScreenType = ScreenType.Idle },
    };

    /// <summary>
    /// A light behind this control and a hand over it mark it for a moment when the player asks where a quest is done, and it is done here.
    /// Nothing else calls meanwhile.
    /// </summary>
    /// <param name="aside">How much further to the right than usual the hand lies, as a share of the control's width.</param>
    public static SceneObject QuestsPointHere(this SceneObject control, QuestPlace place, float aside = 0)
    {
        var hand = Lessons.Pointer();
        hand.Active = true;
        var group = new CanvasGroup { Alpha = 0, BlocksRaycasts = false };
        var mark = Layer("Quest mark", Sorting.Hud + 1, hand).With(group, new Attention { Urge = Urge.Lesson, Asks = () => true });
        mark.RectTransform.Place(Box.Fill.Across(aside, 1 + aside));
        mark.Active = false;
        var light = Shape(Box.Fill, new GlowShape(Theme.CardCorner));
        control.Holding(light, mark);
        light.SceneObject.With(new Restyle(() => light.Alpha = mark.Active ? group.Alpha : 0)).SiblingIndex = 0;
        return control.With(new QuestHighlight
        {
            ProgressTypes = [.. QuestKinds.All.Where(kind => kind.DoneAt == place).Select(kind => kind.Type)],
            HighlightObject = mark,
            IntervalHighlight = true,
        });
    }
}
