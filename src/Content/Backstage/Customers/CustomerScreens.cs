using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The customers, and the screens on which they order and fetch their cars. No road leads there.</summary>
static class CustomerScreens
{
    /// <summary>Who owns which garage. What they are called and say are terms.</summary>
    [Bindings(order: 1)]
    static void Bind(Container container) => container.BindAll(new CustomerDataSO(
        new[] { "Morgan", "Taylor", "Jordan" }.Index().ToDictionary(
            customer => customer.Index + 1,
            customer => new CustomerInfo(
                $"Customers/Name{customer.Index + 1}", $"Customers/Title{customer.Index + 1}", Sprite.Named($"faces/{customer.Item}"))
            {
                StartOrderMessage1 = "Customers/Order1",
                StartOrderMessage2 = "Customers/Order2",
                DeliverOrderMessage1 = "Customers/Deliver1",
                CarStartScreenMessage = "Customers/Complete",
            })));

    public static SceneObject Order()
    {
        var start = Button(Theme.BottomBar, "Garage/Drive", Theme.Yellow).Named("StartTalk");
        return Dialogue("Order", "Customers/Accept", start, view => new OrderScreenController
        {
            View = view,
            TutorialLines = ["Customers/Guide1", "Customers/Guide2"],
            Guide = Sprite.Named("faces/Driver"),
            StartButton = start,
        });
    }

    public static SceneObject Deliver() =>
        Dialogue("Deliver", "Customers/Deliver", null, view => new DeliverScreenController { View = view });

    public static SceneObject CarComplete() =>
        Dialogue("CarComplete", "Garage/Drive", null, view => new CarCompleteScreenController { View = view });

    /// <summary>A short announcement over the road.</summary>
    public static (SceneObject Screen, CarCompletePanel Panel) CompletePanel()
    {
        var ribbon = Ribbon(Box.Fill.Middle(500, 124).Move(0, -260), "Customers/Complete", Theme.Yellow);
        var group = new CanvasGroup();
        var panel = new CarCompletePanel { ScaleTarget = ribbon.Transform, CanvasGroup = group };
        return (Layer("CarCompletePanel", Sorting.Popup, ribbon).With(group, panel), panel);
    }

    public static SceneObject StartJourney()
    {
        var start = Button(Theme.BottomBar, "Garage/Drive", Theme.Yellow, "flag_end").Named("StartJourney");
        return Layer("StartJourney", Sorting.Screen, AtBottom(start)).With(new UIScreen(), new StartJourneyScreenController { StartJourneyButton = start });
    }

    /// <summary>All cars that the customer has ordered.</summary>
    public static SceneObject Projects()
    {
        var head = Theme.Page.Strip(230, 220);
        var words = head.WithoutLeft(278);
        var face = Icon(head.LeftPart(220).Move(28, 0).OnWide(Theme.Folded.Strip(230, 620, width: 620)), "faces/Driver");
        var division = Label(words.Strip(20, 80).OnWide(Theme.Folded.Strip(900, 80)), "", Theme.Title, Align.Left);
        var name = Label(words.Strip(110, 60).OnWide(Theme.Folded.Strip(990, 60)), "", Theme.Number, Align.Left);
        division.CentersOnWide = name.CentersOnWide = true;
        var list = List(Box.Fill, horizontal: false, 14);
        var back = BackButton();
        var map = Button(Theme.BottomBar.WithoutLeft(172), "Customers/Inspect", Theme.Purple, "map").Named("OpenMap");
        var controller = new ProjectScreenController
        {
            Content = list.Content.SceneObject,
            ProjectSectionPrefab = Section,
            CustomerImage = face,
            DivisionText = division,
            CustomerNameText = name,
        };
        back.Clicked += controller.CloseButtonAction;
        map.SceneObject.Add(new OrderMapOpenButton { Button = map });
        return Layer(
            "Projects", Sorting.Screen, MenuBackground(Theme.PopupBlue), face, division, name, Tray(Theme.Rest(480), list), AcrossBottom(back, map))
            .With(new UIScreen(), controller);
    }

    /// <summary>Over the map of garages.</summary>
    public static SceneObject OrderMap()
    {
        var found = Solid(Box.Fill.Strip(250, 150, width: 800), Theme.Yellow, 50, 12, Label(Box.Fill.Inset(30, 0), "Customers/Found", Theme.Button));
        var accept = Button(Theme.BottomBar, "Customers/Accept", Theme.Yellow).Named("AcceptOrder");
        var back = BackButton();
        return Layer("OrderMap", Sorting.Screen, AtTop(found), AtBottom(accept, back)).With(
            new UIScreen(),
            new OrderMapScreenController { AcceptButton = accept, BackButton = back, NewCustomerFoundPanel = found.SceneObject });
    }

    static ProjectSection Section()
    {
        var car = Car(Box.Fill.LeftPart(250).Inset(6, 4));
        var middle = Box.Fill.WithoutLeft(270).WithoutRight(290);
        var progress = Bar(middle.Down(0.5f, 0.5f).Inset(0, -26), Theme.Green);
        var look = Button(Box.Fill.RightPart(270).Middle(270, 104), "Customers/Inspect", Theme.Blue).Named("Inspect");
        var deliver = Button(Box.Fill.RightPart(270).Middle(270, 104), "Customers/Deliver", Theme.Yellow).Named("DeliverCar");
        var cost = Label(middle.TopPart(40), "", Theme.Small).AfterIcon("bolts", scale: 1.4f).Hidden();
        var next = Label(Box.Fill.RightPart(270), "Customers/Next", Theme.Number);
        var padlock = Icon(Box.Fill.RightPart(270).Middle(96, 96), "lock");
        var done = Tick(Box.Fill.RightPart(270).Middle(90, 90));
        var dot = Dot().Hidden();
        var row = Row(Box.Fill.TopPart(160), car, progress, cost, look, deliver, next, padlock, done);
        deliver.SceneObject.Holding(dot);
        return row.SceneObject.Add(new ProjectSection
        {
            CarImage = car,
            InspectionButton = look,
            Button = deliver,
            DeliveryButtonCostText = cost,
            ProgressBar = progress.Fill,
            ProgressText = progress.Label,
            TutorialHighlightObject = dot.SceneObject,
            StateObjects = new Dictionary<OrderState, SceneObject[]>
            {
                [OrderState.Drive] = [look.SceneObject],
                [OrderState.DriveNonCompleted] = [look.SceneObject],
                [OrderState.Deliver] = [deliver.SceneObject],
                [OrderState.LockNext] = [next.SceneObject],
                [OrderState.Lock] = [padlock.SceneObject],
                [OrderState.CompletedActive] = [done.SceneObject],
            },
        });
    }

    /// <summary>The portrait at the left, the name above the words, two slabs behind them, a button to end the talk.</summary>
    static SceneObject Dialogue(string name, string ending, KitButton? other, Func<CustomerDialogueView, CustomerDialogueController> controllerOf)
    {
        var white = Shape(Box.Fill.Strip(1190, 560).Inset(-40, 0), new Plate(70, Theme.Light.Face, Theme.Edge)).Turned(-2);
        var main = Shape(Box.Fill.Strip(1250, 760).Inset(-40, 0), new Plate(70, Theme.PopupBlue.Face, Theme.Edge)).Turned(1.5f);
        var face = Icon(Box.Fill, "faces/Driver");
        var portrait = Group("Portrait", Box.Fill.Strip(1000, 460).LeftPart(460).Move(-10, 0), face);
        var customer = Label(Box.Fill.TopPart(76), "", Theme.Title.Sized(54), Align.Left);
        var title = Label(Box.Fill.BottomPart(50), "", Theme.Small, Align.Left);
        var names = Group("Name", Box.Fill.Strip(1290, 130).RightPart(600).Move(-30, 0), customer, title);
        var message = Paragraph(Box.Fill.Inset(36, 24), "", Theme.Body.Sized(42), Align.Left);
        var talk = Box.Fill.Strip(1440, 240, width: 960);
        var box = Shape(talk, new Plate(44, Theme.Light.Face, Theme.Edge), message);
        var arrow = Icon(Box.Fill, "right");
        arrow.RaycastTarget = true;
        var skip = Group("Skip", talk.BottomPart(90).RightPart(110).Move(-10, 0), arrow).Add(new QVButton());
        var close = Button(Theme.BottomBar, ending, Theme.Yellow).Named("EndTalk");
        var view = new CustomerDialogueView(
            white.RectTransform, main.RectTransform, names.RectTransform, portrait.RectTransform, face, customer, title, box, message, skip, arrow, close);
        return Layer(name, Sorting.Screen, AtBottom(white, main, portrait, names, box, skip, close, other)).With(new UIScreen(), controllerOf(view));
    }
}
