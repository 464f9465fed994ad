/*
 * Shows the total income factor and a line for each boost behind it, in a popup that grows and
 * shrinks with its lines. Booster creates all rows once and hands them to the
 * BoosterScreenController; from then on a row counts as a line while its object is active. Restyle
 * callbacks, one on the panel and one on each row, derive size, icons and colours from that state.
 * The stage looks at the popup first without boosts and then with three bought ones.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What the income factor is made of.</summary>
static class BoosterScreen
{
    /// <summary>
    /// Rows are never added later, so this is also the largest number of boosts that can be listed.
    /// </summary>
    const int MostRows = 9;
    const float RowHeight = 104;
    const float Gap = 10;

    static readonly Dictionary<BoostType, string> Icons = new()
    {
        [BoostType.KeyBoost] = "keys",
        [BoostType.TuningMultiplierBoost] = "tuning",
        [BoostType.IncomeBoost] = "film",
        [BoostType.ProfitX5] = "boost",
        [BoostType.ForeverX2] = "crown",
    };

    [Screen(ScreenType.Booster, IsPopup = true)]
    static SceneObject Booster()
    {
        var popup = Popup(Frame(MostRows), "Generic/Income");
        var total = Label(Box.Fill.TopPart(140), "", Theme.Huge).AfterIcon("income", scale: 1.3f);
        var tick = Label(Box.Fill.Strip(140, 56), "", Theme.Small.Sized(38));
        BoostElementUI[] rows = [.. Enumerable.Range(0, MostRows).Select(Row)];
        // The hint lies where the first row would be and is shown only while there are no rows.
        var hint = Paragraph(Box.Fill.TopPart(RowHeight), "Tutorial/FirstUpgrade3", Theme.Body.Sized(35));
        // The total and the tick take up 140 + 56 = 196 at the top; the tray starts 16 below them.
        popup.Room.Holding(total, tick, Tray(Box.Fill.WithoutTop(212), [hint, .. rows]));
        popup.Close.SceneObject.Add(new ScreenCloser());
        popup.Panel.Add(new Restyle(() =>
        {
            var lines = rows.Count(row => row.SceneObject.Active);
            hint.SceneObject.Active = lines == 0;
            // At least one line's height is kept, as the hint needs it when no row is active.
            popup.Panel.RectTransform.Place(Frame(Math.Max(lines, 1)));
        }));
        return Screen("Booster", Sorting.Popup, popup)
            .With(new ScreenOpenSound(SoundType.PopupOpen), new BoosterScreenController { TotalText = total, TickText = tick, Rows = rows });
    }

    /// <summary>As high as its lines need, around the middle of the screen.</summary>
    static Box Frame(int lines) => Box.Fill.Middle(980, 408 + lines * (RowHeight + Gap));

    static BoostElementUI Row(int index)
    {
        var icon = Icon(Box.Fill.LeftPart(96).Move(-6, 0), "hourglass");
        var words = Box.Fill.WithoutLeft(110).WithoutRight(200);
        var name = Paragraph(words, "", Theme.Body.Sized(35), Align.Left);
        var time = Timer(Box.Fill.Spot(1, 0.5f, 200, 58).Move(-250, 0), "");
        var (gain, loss) = (Theme.Button.In(Theme.Green.Top), Theme.Button.In(Theme.Unaffordable));
        var factor = Label(Box.Fill.RightPart(190), "", gain, Align.Right);
        var boost = new BoostElementUI { HeaderText = name, DurationText = time, MultiplierText = factor };
        // Row 2 starts 2 * 114 = 228 from the top. Kit has to be named here because this class's
        // own Row hides the imported one.
        Kit.Row(Box.Fill.WithoutTop(index * (RowHeight + Gap)).TopPart(RowHeight), icon, name, time, factor).SceneObject.With(
            boost,
            new Restyle(() =>
            {
                // A share's own icon comes first, then the one for the boost's type; a type
                // missing from Icons gets the hourglass.
                icon.Sprite = Sprite.Named(boost.Share?.Icon ?? Icons.GetValueOrDefault(boost.BoostType, "hourglass"));
                factor.Style = boost.Share is { Percent: < 0 } ? loss : gain;
                // This has to come before the name is placed, which reads whether the time is
                // shown and then gives up another 200 of its width for it.
                time.SceneObject.Active = !string.IsNullOrWhiteSpace(time.Value);
                name.RectTransform.Place(time.SceneObject.Active ? words.WithoutRight(200) : words);
            }));
        return boost;
    }

    [Stage("Booster")]
    static async Task Show(Stage stage)
    {
        UiStages.ShowDriving(stage);
        EventManager.ChangeScreen?.Invoke(ScreenType.Booster);
        await stage.Step("nothing raises the income yet", 2);
        foreach (var kind in (RewardType[])[RewardType.X2Timer, RewardType.X5Timer, RewardType.X2AllProfit])
            new IAPRewardMap(kind, 72).OnPurchaseComplete();
        EventManager.ChangeScreen?.Invoke(ScreenType.Booster);
        await stage.Step("three bought boosts run", 2);
        // At least three, not exactly three, so that a further boost doesn't fail the stage.
        stage.Check(InterfaceProbe.Visible<BoostElementUI>().Count() >= 3, "each has a line");
        await stage.ReadInEveryLanguage();
    }
}
