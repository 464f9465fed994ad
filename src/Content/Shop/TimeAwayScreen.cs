using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Greets who comes back.</summary>
static class TimeAwayScreen
{
    [Screen(ScreenType.OfflineEarning, IsPopup = true)]
    static SceneObject WelcomeBack()
    {
        var popup = Popup(940, 1240, "TimeAway/Title", pays: true);
        var car = Car(Box.Fill.Across(0.2f, 0.8f).Down(0.14f, 0.94f));
        var night = Shape(
            Box.Fill.Strip(0, 400),
            new Plate(44, new(Color.Hex(0x1C1F5E), Color.Hex(0x6A4FC0)), Theme.Edge),
            Icon(Box.Fill.Inset(40, 30).TopLeft(150, 150), "moon"),
            car,
            Icon(Box.Fill.Spot(1, 0, 170, 170).Move(-120, 100), "sleep"));
        var time = Bar(Box.Fill.Strip(486, 58).WithoutLeft(40), Theme.Xp);
        var amount = Label(Box.Fill.Inset(40, 14), "", Theme.Huge.Sized(96)).AfterIcon("money", scale: 1.4f);
        var well = Well(Box.Fill.Strip(600, 150), amount);
        time.SceneObject.Holding(Icon(Box.Fill.Spot(0, 0.5f, 100, 100), "clock")).RaisedBy(CardUpgradeType.OfflineEarningTime);
        well.SceneObject.RaisedBy(CardUpgradeType.OfflineEarningMultiplier);
        var (once, twice) = popup.Claims("TimeAway/Claim", "TimeAway/ClaimX2");
        popup.Room.Holding(night, Label(Box.Fill.Strip(416, 60), "TimeAway/Text", Theme.Price), time, well);
        return Screen("TimeAway", Sorting.Popup, popup).With(new ScreenOpenSound(SoundType.PopupOpen), new OfflineEarningScreenController
        {
            Car = car,
            TimeText = time.Label,
            ShowShareOfLimit = share => time.Fill.FillAmount = share,
            Amount = amount,
            X2Button = twice,
            ClaimButton = once,
        });
    }
}
