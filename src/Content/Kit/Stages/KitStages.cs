using static Hairpin.Game.ControlState;

namespace Hairpin.Content;

/// <summary>Every control of the kit in every state, on four pages.</summary>
static class KitStages
{
    const string RimPicture = "parts/Rim_five";
    const string SpoilerPicture = "tuning/PS_002_Variant1_Spoiler_big_wing";
    const string HoodPicture = "tuning/PS_002_Variant1_Hood_scoop";
    const string ExhaustPicture = "parts/Exhaust_twin";

    const string OtherCar = "cars/PS_004_Variant1_front";

    [Stage("KitButtons")]
    static Task Buttons(Stage stage)
    {
        static Box Big(int i) => Theme.Page.Strip(136, 260).Line(i / 4, 2, 24).Column(i % 4, 4, 24);
        static Box Buy(int i) => Theme.Page.Strip(668, 84).Column(i, 5, 16);
        static Box BuyBig(int i) => Theme.Page.Strip(776, 140).Column(i, 3, 24);
        static Box Square(int i) => Theme.Page.Strip(986, 136).Column(i, 7, 16);
        static Box Tab(int i) => Theme.Page.Strip(1330, 130).Column(i, 4, 10);
        static Box Corner(float x) => new(x - 100, 1214, 100, 10);

        ControlState[] days = [Claimed, Normal, Selected, Normal, Locked, Locked, Locked];
        return Show(
            stage,
            "BUTTONS, MARKS",
            Caption(92, "Button: yellow is the next action, one on a screen"),
            Kit.Button(Big(0), "NEXT", Theme.Yellow),
            Kit.Button(Big(1), "Kit/Collect", Theme.Green).In(Claimable),
            Kit.Button(Big(2), "OPEN", Theme.Blue),
            Kit.Button(Big(3), "MORE", Theme.Purple),
            Kit.Button(Big(4), "PRESSED", Theme.Yellow).In(Pressed),
            Kit.Button(Big(5), "HELD", Theme.Green).In(Held),
            Kit.Button(Big(6), "LOCKED", Theme.Blue).In(Locked),
            Kit.Button(Big(7), "STOP", Theme.Red),
            Caption(418, "with an icon; a clip pays for it; the quiet way out"),
            Kit.Button(Theme.Page.Strip(460, 140).LeftPart(420), "RACE 4", Theme.Yellow, "race"),
            Kit.Button(Theme.Page.Strip(460, 140).WithoutLeft(444).LeftPart(320), "Kit/Free", Theme.Purple, "film"),
            Kit.QuietButton(Theme.Page.Strip(486, 84).RightPart(228), "No thanks"),
            Caption(626, "BuyButton: enough, pressed, too expensive, free; BuyBig"),
            Kit.BuyButton(Buy(0), "money", "1.25aa"),
            Kit.BuyButton(Buy(1), "bolts", "40").In(Pressed),
            Kit.BuyButton(Buy(2), "gold", "186").In(TooExpensive),
            Kit.BuyButton(Buy(3), "keys", "6"),
            Kit.BuyButton(Buy(4), "keys", "6").In(Free),
            Kit.BuyBig(BuyBig(0), "OPEN 5", "gold", "220", Theme.Yellow),
            Kit.BuyBig(BuyBig(1), "UPGRADE", "bolts", "40", Theme.Green),
            Kit.BuyBig(BuyBig(2), "UPGRADE", "bolts", "90", Theme.Green).In(TooExpensive),
            Caption(944, "IconButton: normal, pressed, selected, locked, waiting, back, close"),
            Kit.IconButton(Square(0), "map", Theme.Purple, "MAP"),
            Kit.IconButton(Square(1), "map", Theme.Purple, "MAP").In(Pressed),
            Kit.IconButton(Square(2), "map", Theme.Purple, "MAP").In(Selected),
            Kit.IconButton(Square(3), "map", Theme.Purple, "MAP").In(Locked),
            Kit.IconButton(Square(4), "quest", Theme.Purple, "QUESTS").SceneObject.Holding(Kit.Dot("3")),
            Kit.IconButton(Square(5), "back", Theme.Blue),
            Kit.CloseButton(Square(6).Middle(104, 104)),
            Caption(1150, "Tag, Dot, Tick, Timer"),
            Kit.Group("Level", Corner(170), Kit.Tag("LV 14")),
            Kit.Group("New", Corner(380), Kit.NewTag()),
            Kit.Group("Waits", Corner(450), Kit.Dot()),
            Kit.Group("Many", Corner(540), Kit.Dot("99+")),
            Kit.Tick(Box.Around(622, 1223, 64, 64)),
            Kit.Timer(Box.Around(880, 1223, 200, 60), "1d 04h"),
            Caption(1288, "Tab: normal, selected, waiting, locked; DayTab"),
            Kit.Tab(Tab(0), RimPicture, "RIMS"),
            Kit.Tab(Tab(1), SpoilerPicture, "SPOILER").In(Selected),
            Kit.Tab(Tab(2), "graphics", "PAINT").SceneObject.Holding(Kit.Dot()),
            Kit.Tab(Tab(3), HoodPicture, "HOOD").In(Locked),
            Kit.Group(
                "Days", Theme.Page.Strip(1490, 140), [.. days.Select((state, i) => Day(state, i))]),
            Caption(1654, "Toast: why a press did nothing; Gain; Hand"),
            Kit.Toast(Box.Fill.Strip(1696, 112, width: 0), "Finish hill 3 to open the shop"),
            Kit.Gain(Box.Around(340, 1852, 600, 90), "+1.32aa", 84),
            Kit.Hand(800, 1800, 120));
    }

    [Stage("KitRows")]
    static Task Rows(Stage stage)
    {
        static Box Bar(int i) => Theme.Page.Strip(282, 118).Line(i / 3, 2, 18).Column(i % 3, 3, 20);
        static Box Task(int i) => Box.Fill.TopPart(170).Move(0, i * 182);

        var counters = Theme.Page.Strip(130, 92);
        var gold = Kit.Counter(counters.WithoutLeft(294).LeftPart(268), "gold", "1.28K");
        gold.Plus.SceneObject.Active = true;
        var open = Kit.TaskRow(Task(0), "Win 3 races", "gold", "15");
        open.Progress.Fill.FillAmount = 0.67f;
        open.Progress.Label.Value = "2/3";
        var done = Kit.TaskRow(Task(2), "Win 3 races", "gold", "15");
        done.Progress.Fill.FillAmount = 1;
        done.Progress.Label.Value = "3/3";
        var option = Kit.OptionRow(Box.Fill.Line(0, 4, 10), "graphics", "Settings/Graphics");
        option.ValueText.Term = "Settings/High";
        var slider = Kit.SliderRow(Box.Fill.Line(1, 4, 10), "sound", "Settings/Sound");
        slider.Slider.ValueChanged += value => slider.Value.Value = $"{value * 100:0}%";
        slider.Slider.Value = 0.6f;
        var link = Kit.LinkRow(Box.Fill.Line(2, 4, 10), "language", "Settings/Language");
        link.Button.Label.Value = "Deutsch";
        link.Button.Icon!.Sprite = Sprite.Named("flag_de");
        return Show(
            stage,
            "NUMBERS, LISTS, SETTINGS",
            Caption(92, "Counter: money, gold, bolts, keys"),
            Kit.Counter(counters.LeftPart(290), "money", "123aa"),
            gold,
            Kit.Counter(counters.WithoutLeft(572).LeftPart(200), "bolts", "86"),
            Kit.Counter(counters.WithoutLeft(778).LeftPart(200), "keys", "12"),
            Caption(240, "Bar: in the colour of what is counted; Steps"),
            Kit.Bar(Bar(0), Theme.Green, 0.7f, "14/20"),
            Kit.Bar(Bar(1), Theme.Xp, 0.4f, "200"),
            Kit.Bar(Bar(2), Theme.Power, 0.55f),
            Kit.Bar(Bar(3), Theme.Stamina, 0.8f),
            Kit.Steps(Bar(4).Inset(0, 11), 5, Theme.Keys, 3),
            Kit.Bar(Bar(5), Theme.Yellow, 1, "100%"),
            Caption(420, "TaskRow: open, reached, done; LeaderRow"),
            Kit.Tray(
                Theme.Page.Strip(460, 812),
                open.Row,
                Kit.TaskRow(Task(1), "Win 3 races", "gold", "15").Row.In(Claimable),
                done.Row.In(Claimed),
                Kit.LeaderRow(Task(3).TopPart(104), 1, Sprite.Named("flag_de"), "Jürgen Größe", "31.2km", "gold", "200"),
                Kit.LeaderRow(Box.Fill.BottomPart(104), 16, Sprite.Named("flag_gb"), "Generic/You", "12.3km", "gold", "10").In(Selected)),
            Caption(1284, "OptionRow, SliderRow, LinkRow, ChoiceCard"),
            Kit.Tray(
                Theme.Page.Strip(1322, 586),
                option,
                slider.Row,
                link.Row,
                Kit.ChoiceCard(Box.Fill.Line(3, 4, 10).Column(0, 2, 18), "flag_th", "ไทย"),
                Kit.ChoiceCard(Box.Fill.Line(3, 4, 10).Column(1, 2, 18), "flag_tr", "Türkçe").In(Selected)));
    }

    [Stage("KitCards")]
    static Task Cards(Stage stage)
    {
        static Box Tile(int i) => Theme.Page.Strip(132, 170).Column(i, 6, 18);
        static Box Item(int i) => Theme.Page.Strip(372, 500).Line(i / 5, 2, 28).Column(i % 5, 5, 18);
        static ItemCardView Collected(int i, Tier tier, string picture, string foot, float share = 0)
        {
            var card = Kit.ItemCard(Item(i), tier, picture, foot);
            card.Level.SetTerm("Kit/Level", i + 1);
            card.New.Active = tier == Tier.Rare && share == 0;
            card.Progress.SceneObject.Active = share > 0;
            card.Progress.Fill.FillAmount = share;
            return card;
        }

        Tier[] tiers = [Tier.Common, Tier.Rare, Tier.Epic, Tier.Legendary, Tier.Mythic];
        var cards = Theme.Page.Strip(962, 244);
        var (quests, cars) = (Theme.Page.Strip(1212, 108), Theme.Page.Strip(1330, 200).RightPart(478));
        var go = Quest(quests.Column(0, 2, 16));
        go.Call.Value = "GARAGE";
        return Show(
            stage,
            "THINGS, CARS, FRAMES",
            Caption(92, "Reward: given, waiting, taken, not open yet"),
            Kit.Reward(Tile(0), "money", "48.2aa"),
            Kit.Reward(Tile(1), "gold", "25").In(Claimable),
            Kit.Reward(Tile(2), "keys", "11").In(Claimed),
            Kit.Reward(Tile(3), "chest_epic", "1").In(Locked),
            Kit.Reward(Tile(4), "bolts", "40"),
            Kit.Reward(Tile(5), "chest_mythic"),
            Caption(322, "ItemCard: the five tiers; new, chosen, ready, locked; Slot"),
            Kit.Group(
                "Tiers",
                Box.Fill,
                [.. tiers.Select((tier, i) => Collected(i, tier, RimPicture, tier.Term).In(i == 2 ? Selected : Normal))]),
            Collected(5, Tier.Rare, "bolts", "6/20", 0.3f),
            Collected(6, Tier.Epic, "chest_rare", "12/10", 1),
            Kit.ItemCard(Item(7), Tier.Epic, "gift", "HILL 3").In(Locked),
            Kit.Slot(Item(8), "hat", "EXTRAS"),
            Kit.Slot(Item(9), "star", "MOUNTAIN 3").In(Locked),
            Caption(896, "LowUpgradeCard: enough, held, too expensive; QuestStrip; TuningCard; CarCard; StatLine"),
            Upgrade(cards.Column(0, 3, 22), "stamina", "STAMINA", "12.5 s", "1.25aa"),
            Upgrade(cards.Column(1, 3, 22), "power", "POWER", "128 hp", "840T").In(Held),
            Upgrade(cards.Column(2, 3, 22), "income", "INCOME", "1.3aa", "186aa").In(TooExpensive),
            go.In(Claimable),
            Quest(quests.Column(1, 2, 16)),
            Kit.TuningCard(Theme.Page.Strip(1324, 340).LeftPart(250), ExhaustPicture, "EXHAUST", "+3 <icon=power>", "6"),
            Kit.TuningCard(Theme.Page.Strip(1324, 340).WithoutLeft(268).LeftPart(250), SpoilerPicture, "SPOILER", "+3 <icon=power>").In(Claimed),
            Kit.CarCard(cars.Column(0, 2, 24), OtherCar, "WORKHORSE").In(Selected),
            Kit.CarCard(cars.Column(1, 2, 24), Kit.FirstCar, "HILL 4").In(Locked),
            Kit.StatLine(Theme.Page.Strip(1556, 100).RightPart(468), "power", "Power", Theme.Power, 0.48f, "128 hp [+6]"),
            Caption(1672, "Ribbon; Speech"),
            Kit.Ribbon(Theme.Page.Strip(1738, 124).LeftPart(516).Middle(400, 124), "TITLE", Theme.Purple),
            Kit.Speech(Theme.Page.Strip(1740, 160).RightPart(430), "Hold to [drive]!", 210));
    }

    [Stage("KitRoads")]
    static Task Roads(Stage stage)
    {
        var dial = Kit.Dial(Theme.Page.Strip(1000, 400).LeftPart(400));
        dial.SceneObject.Add(new Restyle(() => dial.Angle = 220 + 84 * Motion.Wave(2)));
        var compare = Kit.Compare(Theme.Page.Strip(980, 330).RightPart(558), "YOUR CAR", "NEEDED");
        compare.Left.Label.Value = "121";
        compare.Left.Label.Color = Theme.Red.Top;
        compare.Right.Label.Value = "134";
        compare.Right.Car.Sprite = Sprite.Named(OtherCar);
        var banner = Kit.Banner(Theme.Page.Strip(1340, 280), "Drive as far as you can");
        banner.Time.Value = "1d 04h";
        var loading = Kit.LoadingBar(Theme.Page.Strip(1810, 62).RightPart(340).Move(-28, 0));
        loading.Fill.FillAmount = 0.4f;
        return Show(
            stage,
            "WAYS AND CHANCES",
            Caption(92, "RewardTrack: taken, waiting, to come"),
            Kit.RewardTrack(
                Theme.Page.Strip(146, 224).WithoutLeft(28).LeftPart(920),
                Theme.Xp,
                0.46f,
                Pin(0.2f, "gold", "100", Claimed),
                Pin(0.4f, "chest_rare", "200", Claimable),
                Pin(0.7f, "keys", "350", Normal),
                Pin(1, "gift", "500", Normal)),
            Caption(674, "MapSign: to come, passed; CarPin"),
            Kit.MapSign(10, 780, "flag_end", "HILL 3", "2,900 m", Theme.Red, toLeft: false),
            Kit.MapSign(370, 890, "shop", "Generic/Shop", "", Theme.Purple, toLeft: true).In(Claimed),
            Kit.CarPin(620, 940, "1,804 m"),
            dial,
            compare.Both,
            banner,
            Kit.BottomPanel(Theme.Page.Strip(1730, 160).LeftPart(580), "TUNING 3/10", "tuning"),
            loading);
    }

    static DayTabView Day(ControlState state, int index)
    {
        var tab = Kit.DayTab(Box.Fill.Column(index, 7, 10), index + 1).In(state == Claimed ? Normal : state);
        tab.Lock.Alpha = state == Locked ? 1 : 0;
        tab.Done.Active = state == Claimed;
        return tab;
    }

    static PinView Pin(float at, string icon, string needs, ControlState state)
    {
        var pin = Kit.TrackPin(at, icon, needs);
        pin.Reward.State = state;
        return pin;
    }

    static QuestStripView Quest(Box box)
    {
        var progress = Kit.Bar(Box.Fill, Theme.Green);
        progress.Fill.FillAmount = 0.65f;
        progress.Label.Value = "520/800";
        return Kit.QuestStrip(box, "garage", "5/8", "Drive 800 m in 4WD", progress, "gold", "x15");
    }

    static UpgradeCardView Upgrade(Box box, string icon, string name, string value, string price)
    {
        var card = Kit.LowUpgradeCard(box, icon, name);
        card.Value.Value = value;
        card.Price.Value = price;
        card.Steps.FillAmount = 0.8f;
        card.Level.SetTerm("Kit/Level", 14);
        return card;
    }

    /// <summary>Shows a page and reads it in every language.</summary>
    static async Task Show(Stage stage, string title, params Piece[] content)
    {
        var sky = Kit.Group("Sky", Box.Fill).With(new Backdrop { Tint = new(Color.Hex(0x7FD0FB), Color.Hex(0x5DB9EE)) });
        var heading = Kit.Label(Theme.Page.Strip(16, 60), title, Theme.Number.Sized(48), Align.Left);
        stage.Show(Kit.Layer("Page", Sorting.Screen, [sky, heading, .. content]));
        await stage.Step("as it starts", 4);
        await stage.ReadInEveryLanguage();
    }

    static Text Caption(float y, string words) => Kit.Label(Theme.Page.Strip(y, 34), words, Theme.Body.Sized(27), Align.Left);
}
