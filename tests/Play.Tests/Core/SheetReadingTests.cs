using static Hairpin.Game.EventManager;

namespace Hairpin.Play.Tests;

public sealed class SheetReadingTests
{
    [Fact]
    public void New_prices_hold_at_once_and_take_nothing_from_the_player()
    {
        using var game = GameHost.Start();
        AddUpgradeCurrency!(100);
        UnlockCards!(5);
        DriverUpgradeProcessStarted!();
        var (drawn, trained) = (Progress(), GetCurrentDriverUpgrade()!.levelId);
        ChangeScreen!(ScreenType.Shop);

        var sheets = GameSheets.Load(name => name switch
        {
            "CardUpgradeData" or "DriverUpgradeData" => SetColumn(Sheet.TextOf(name), "UpgradeCost", "7"),
            "ShopGoods" => SetColumn(Sheet.TextOf(name), "Price", "7"),
            _ => Sheet.TextIfAny(name),
        });
        ExcelDataLoader.TakeOver(sheets);
        game.Run(0.5);

        Assert.All(GetCardUpgrades().Values, card => Assert.Equal(7, card.cost));
        Assert.All(game.Get<ShopCounter>().Goods, good => Assert.Equal(7, good.Price));
        Assert.All(Scene.Find<ShopScreenController>()!.Cards, card => Assert.Equal(7, card.Good.Price));
        Assert.Equal(7, GetCurrentDriverUpgrade()!.cost);
        Assert.Equal((drawn, trained), (Progress(), GetCurrentDriverUpgrade()!.levelId));

        static string Progress() =>
            string.Join(' ', GetCardUpgrades().Values.Select(card => $"{card.upgradeType}:{card.level}:{card.currentProgress}"));
    }

    [Fact]
    public void A_car_that_stood_there_when_the_sheets_were_read_again_still_takes_its_parts()
    {
        using var game = GameHost.Start();
        ExcelDataLoader.TakeOver(GameSheets.Load(Sheet.TextIfAny));
        game.Run(0.5);

        CompleteAllTunings!();
        game.Run(3);

        Assert.Equal((6, 6), game.Get<ICarModificationProvider>().GetTuningCounts());
    }

    [Fact]
    public void The_guide_finishes_his_sentence_when_the_sheets_are_read_again()
    {
        using var game = GameHost.Start(learns: true);
        game.RunUntil(() => IsTutorialRunning);
        game.Run(2);
        var chat = game.Get<TutorialScreenController>();

        ExcelDataLoader.TakeOver(GameSheets.Load(Sheet.TextIfAny));
        game.Run(1);

        Assert.NotEqual("", chat.MessageText.Value);
        Assert.True(IsTutorialRunning && IsScreenActive!(ScreenType.TutorialScreen) && chat.Lives());
    }

    static string SetColumn(string sheet, string column, string cell)
    {
        var rows = sheet.TrimEnd().Split('\n').Where(line => !line.StartsWith('#')).Select(line => line.Split(',')).ToList();
        var place = Array.IndexOf(rows[0], column);
        foreach (var row in rows.Skip(1)) row[place] = cell;
        return string.Join('\n', rows.Select(row => string.Join(',', row)));
    }
}
