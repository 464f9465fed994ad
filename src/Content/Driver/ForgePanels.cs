/*
 * Shows a blueprint with its ingredients, forges it and presents the result. Selecting a blueprint
 * activates ForgePanel, which asks the ItemWorkshop for the ingredients and gives each to a
 * NeededItemDisplay. Its forge button hands the same blueprint back to the workshop, and its info
 * button opens ForgeItemInfoPanel through an event. ForgedItemHighlightPanel knows nothing of
 * ForgePanel: it waits for OnItemForged. The panels are built once by their templates and filled
 * anew at each activation, so every Activate must set all that an earlier item may have left.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>A blueprint, what it uses up, and the button that makes it.</summary>
sealed class ForgePanel : DriverPanel
{
    /// <summary>
    /// This many displays are built in advance; of a longer list of ingredients only the first six
    /// could be shown.
    /// </summary>
    const int MostNeeds = 6;

    [Inject] ItemWorkshop _workshop = null!;

    /// <summary>
    /// Both are empty until the first Activate and change together, since the two buttons pass them
    /// on as a pair.
    /// </summary>
    BaseInventoryInstanceItem _instanceItem = null!;
    BaseInventoryItem _baseItem = null!;

    public required Image Icon { get; init; }
    public required Text NameText { get; init; }
    public required Text TierText { get; init; }
    public required Image TierPlate { get; init; }
    public required NeededItemDisplay[] NeededItems { get; init; }
    public required KitButton ForgeButton { get; init; }
    public required KitButton InfoButton { get; init; }

    public static SceneObject Template()
    {
        var popup = Popup(940, 1330, "Driver/Forge");
        var plan = Shape(Box.Fill.TopPart(460), new Plate(44, DriverBindings.Blueprint.Face, Theme.Edge));
        var line = new Plate(0, Color.White.WithAlpha(0.16f));
        // Twelve upright lines at 1/13 to 12/13 of the width, none on the border. Each begins as a
        // box without width, and the inset of -2 widens it by 2 on both sides to 4.
        for (var step = 1; step < 13; step++)
            plan.SceneObject.Holding(Shape(Box.Fill.Across(step / 13f, step / 13f).Inset(-2, Theme.Edge), line));
        // The same across the height: six lines at 1/7 to 6/7, kept off the plate's edge at both
        // ends.
        for (var step = 1; step < 7; step++)
            plan.SceneObject.Holding(Shape(Box.Fill.Down(step / 7f, step / 7f).Inset(Theme.Edge, -2), line));
        var words = Box.Fill.Across(0.44f, 1).Inset(22, 0);
        var icon = Kit.Icon(Box.Fill.LeftPart(420).Middle(330, 330), "hat");
        var name = Label(words.Strip(180, 90), "", Theme.Title.Sized(60), Align.Left).InCapitals();
        var tier = Label(Box.Fill.Inset(10, 0), "", Theme.Small.Sized(38)).InCapitals();
        var plate = Shape(words.Strip(290, 64).LeftPart(240), new Plate(26, Tier.Epic.Paint.Face, 5), tier);
        var info = IconButton(Box.Fill.Spot(1, 0, 88, 88).Move(-64, 64), "info", Theme.Blue);
        plan.SceneObject.Holding(
            Rays(Box.Fill.LeftPart(420).Middle(460, 460), 0.6f), icon,
            Label(words.Strip(128, 48), "Driver/Blueprint", Theme.Small.In(Theme.BrightBlue.Top), Align.Left).InCapitals(),
            name, plate, info);
        // The same displays go into the row and into the panel, so switching one off in Activate
        // also shortens the row that is measured below.
        NeededItemDisplay[] needed = [.. Enumerable.Range(0, MostNeeds).Select(_ => NeededItemDisplay.Template())];
        var row = Rewards(Box.Fill.Inset(0, 12), [.. needed]);
        row.Add(new Restyle(() =>
        {
            // Many things shrink together until they fit.
            var length = needed.Count(need => need.SceneObject.Active) * NeededItemDisplay.Pitch;
            // Six needs take 6 × 242 = 1452, so a row 726 wide would be drawn at half size, while
            // two needs take 484 and stay at full size, because the scale never goes above 1. The
            // lower bound of 1 on the length avoids a division by zero when no display is active.
            var scale = MathF.Min(1, row.RectTransform.Size.X / MathF.Max(1, length));
            row.Transform.LocalScale = new(scale, scale, 1);
        }));
        var forge = Button(Box.Fill.BottomPart(176).Inset(70, 0), "Driver/Forge", Theme.Yellow, "forge");
        popup.Room.Holding(
            plan,
            Heading(Box.Fill.Strip(490, 70), "Driver/UsesUp"),
            Tray(Box.Fill.Strip(580, 370), row),
            forge);
        return Sleeping(new ForgePanel
        {
            Popup = popup,
            Icon = icon,
            NameText = name,
            TierText = tier,
            TierPlate = plate,
            NeededItems = needed,
            ForgeButton = forge,
            InfoButton = info,
        });
    }

    protected override void Created()
    {
        base.Created();
        ForgeButton.Clicked += ForgeButtonAction;
        // The fields are read at the click, not when the handler is added, so the event carries
        // the blueprint selected last.
        InfoButton.Clicked += () => InventoryEventManager.OpenForgeItemInfoPanel?.Invoke(_instanceItem, _baseItem);
    }

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.OnBlueprintItemSelected, Activate);

    /// <summary>
    /// Takes a picture of the inventory as it is now. Nothing here follows later changes, so the
    /// blueprint has to be selected again to show them.
    /// </summary>
    void Activate(BaseInventoryInstanceItem blueprint, BaseInventoryItem definition)
    {
        (_instanceItem, _baseItem) = (blueprint, definition);
        var look = DriverBindings.LookOf(definition.Tier);
        Icon.Sprite = ItemVisualHolder.Instance.GetSpriteDetails(definition.SpecificItemType);
        NameText.Term = ItemTexts.NameOf(definition);
        TierText.Term = look.Term;
        TierPlate.Sprite = new Plate(26, look.Paint.Face, 5);
        var ingredients = _workshop.IngredientsOf(definition);
        foreach (var (index, display) in NeededItems.Index())
        {
            // With three ingredients the displays 0 to 2 are filled and 3 to 5 are switched off,
            // which also clears what a longer blueprint left there.
            display.SceneObject.Active = index < ingredients.Count;
            if (index < ingredients.Count) display.Initialize(ingredients[index]);
        }
        // One ingredient that is not ready is enough to block the button. A blueprint without
        // ingredients would leave it enabled, since TrueForAll holds for an empty list.
        ForgeButton.Interactable = ingredients.TrueForAll(ingredient => ingredient.IsReady);
        Show();
    }

    void ForgeButtonAction()
    {
        // The panel closes only when the workshop reports success; otherwise it stays open with
        // the same blueprint.
        if (_workshop.Forge(_instanceItem, _baseItem)) Hide();
    }
}

/// <summary>One of the things that a blueprint uses up: there, worn, or missing.</summary>
sealed class NeededItemDisplay : Component
{
    /// <summary>Its width with the gap beside it.</summary>
    public const float Pitch = 242;

    public required ItemCardView Card { get; init; }
    public required Image Completed { get; init; }
    public required SceneObject Worn { get; init; }

    public static NeededItemDisplay Template()
    {
        var card = ItemCard(Box.Fill, Tier.Common, "hat");
        var tick = Tick(Box.Fill.Spot(1, 0, 60, 60).Move(-14, 12));
        var worn = Shape(
            Box.Fill.Spot(0.5f, 1, 196, 46).Move(0, -100), new Plate(20, Theme.Red.Face, 4),
            Label(Box.Fill.Inset(12, 0), "Driver/Worn", Theme.Tiny).InCapitals());
        // Tick and plate hang on the card, so they move and shrink with it.
        card.SceneObject.Holding(tick, worn);
        // The width of 224 and a gap of 18 make up Pitch, so change them together or the row will
        // be scaled for the wrong length.
        return Group("Needed", Box.Sized(224, 296), card)
            .Add(new NeededItemDisplay { Card = card, Completed = tick, Worn = worn.SceneObject });
    }

    public void Initialize(Ingredient ingredient)
    {
        // With a chosen instance the card shows that very item; without one only the definition is
        // known, and the card shows what is wanted.
        if (ingredient.Chosen is { } item) Card.Show(item, ingredient.Needed);
        else Card.Show(ingredient.Needed);
        Card.New.Active = false;
        Card.IsPale = ingredient.Chosen is null;
        // Being found and being ready are separate: a chosen item keeps its colour even when it
        // gets no tick. The plate below tells whether the chosen one is worn.
        Completed.SceneObject.Active = ingredient.IsReady;
        Worn.Active = ingredient.Chosen is { } chosen && InventoryEventManager.IsItemEquiped!(chosen, ingredient.Needed);
    }
}

/// <summary>What a blueprint's item would do.</summary>
sealed class ForgeItemInfoPanel : DriverPanel
{
    public required Text Effects { get; init; }

    public static SceneObject Template()
    {
        var (popup, text) = Telling(Box.Fill.Middle(820, 640).Move(0, -20), "Driver/Blueprint");
        return Sleeping(new ForgeItemInfoPanel { Popup = popup, Effects = text });
    }

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.OpenForgeItemInfoPanel, Activate);

    void Activate(BaseInventoryInstanceItem instance, BaseInventoryItem definition)
    {
        ShowName(definition);
        Effects.Value = ItemTexts.Effects(instance, definition, IsMph);
        Show();
    }
}

/// <summary>Presents what the forge has made.</summary>
sealed class ForgedItemHighlightPanel : DriverPanel
{
    /// <summary>
    /// The card waits 1 second at 1.2 times its size and then shrinks for 0.75, so the claim button
    /// appears after 1.75 seconds.
    /// </summary>
    const float StartScale = 1.2f, Seconds = 0.75f, Delay = 1;

    public required Text Header { get; init; }
    public required ItemCardView Card { get; init; }
    public required Text Effects { get; init; }
    public required KitButton ClaimButton { get; init; }

    public static SceneObject Template()
    {
        var popup = Popup(Box.Fill.Middle(900, 1210).Move(0, -65), "Driver/Forge", pays: true);
        var header = Label(Box.Fill.Inset(30, 0), "", Theme.Number);
        var card = ItemCard(Box.Fill.Strip(130, 380, width: 330), Tier.Common, "hat");
        var text = Paragraph(Box.Fill.Inset(12, 4), "", Theme.Body, Align.Left);
        var claim = Button(Box.Fill.BottomPart(168).Inset(90, 0), "Kit/Collect", Theme.Yellow);
        popup.Room.Holding(Well(Box.Fill.Strip(10, 84), header), card, Tray(Box.Fill.Strip(540, 300), text), claim);
        return Sleeping(new ForgedItemHighlightPanel { Popup = popup, Header = header, Card = card, Effects = text, ClaimButton = claim });
    }

    protected override void Created()
    {
        base.Created();
        ClaimButton.Clicked += Hide;
    }

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.OnItemForged, Activate);

    void Activate(BaseInventoryInstanceItem instance, BaseInventoryItem definition)
    {
        var look = DriverBindings.LookOf(definition.Tier);
        ShowName(definition);
        // The tier goes in as a term of its own, not as finished text, and the tier's colour is
        // passed beside it as hex.
        Header.SetTerm("Driver/NewCardCrafted", look.Paint.Top.ToHex(), new Localized(look.Term));
        Card.Show(instance, definition);
        Effects.Value = ItemTexts.Effects(instance, definition, IsMph);
        // Hidden again at each activation, because the panel is reused and the last run left the
        // button visible. The tween's end brings it back.
        ClaimButton.SceneObject.Active = false;
        Show();
        // The last run ended at scale 1, so the start size must be set before the tween begins.
        Card.Transform.LocalScale = new(StartScale);
        // Runs on unscaled time, so a slowed or stopped game clock does not keep the claim button
        // away.
        Card.Transform.TweenScale(1, Seconds).SetDelay(Delay).SetEase(Ease.InOutBack).SetUnscaled()
            .OnComplete(() => ClaimButton.SceneObject.Active = true);
        SoundManager.PlaySound(SoundType.CardFlip);
        EventManager.HapticPulse?.Invoke(HapticType.Light);
    }
}
