/*
 * Builds the card for one thing out of a chest, with a face and a back to turn. All its parts are
 * made at once, even those that share a place, and handed to CardOfChest, which fills them and
 * chooses among them. The chest's drop settings in ChestInstaller ask for the card by this
 * method's name.
 */
using CardOfChest = Hairpin.Game.ChestSystem.ItemCardView;
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The cards that come out of a chest of car parts.</summary>
static class ChestCards
{
    /// <summary>
    /// Corner and lip equal those of the tier sprites in ChestInstaller, so a face that takes on
    /// its tier's sprite keeps the outline of the back.
    /// </summary>
    static readonly Sprite Back = new SolidShape(Theme.Navy, Corner: 36, Lip: 12);

    [Pool(nameof(CustomizationCard), 40)]
    internal static SceneObject CustomizationCard()
    {
        var window = Box.Fill.Inset(18).WithoutBottom(86);
        var mask = Shape(window, new Plate(24, new(Color.White, Color.White.WithAlpha(0.55f))));
        var icon = Icon(window.Inset(14).WithoutTop(48), "tuning");
        var tier = Label(window.TopPart(46).Inset(10, 0).Move(0, 14), "", Theme.Tiny.Sized(29)).InCapitals();
        // Name, bolts and the waiting text all lie along the bottom edge, so they would run into
        // each other if shown at once.
        var name = Label(Box.Fill.BottomPart(74).Inset(18, 0).Move(0, -20), "", Theme.Small.Sized(36)).InCapitals();
        var bolts = Label(Box.Fill.BottomPart(80).Inset(14, 0).Move(0, -18), "", Theme.Title.Sized(58));
        var worth = Label(Box.Fill, "", Theme.Number).AfterIcon("bolts", 1.4f);
        var worthPlate = Shape(window.BottomPart(62).Inset(30, 0).Move(0, -8), new WellShape(), worth).Named("Worth");
        var below = Box.Fill.BottomPart(82).Inset(34, 0).Move(0, -16).OnWide(Box.Fill.BottomPart(104).Inset(6, 0).Move(0, -8));
        var waits = Paragraph(below, "", Theme.Tiny.Sized(30));
        var owned = Tag("ChestScreen/Owned", Theme.Grey).InCapitals();
        var isNew = NewTag();
        // Later children are drawn over earlier ones: the mask comes first to stay behind the icon
        // and the texts.
        var face = Shape(
            Box.Fill, Back,
            mask, icon, tier, name, bolts, worthPlate, waits, owned, isNew).Named("Face");
        var back = Shape(Box.Fill, Back, Icon(Box.Fill.Middle(170, 170).Move(0, -6), "question")).Named("Back");
        var sides = Group("Sides", Box.Fill, face, back);
        var light = new CanvasGroup();
        // The rays are 760 across, far more than a card of 312 by 440, so they reach out around
        // it. The group is placed before the sides to shine from behind them, and the same
        // CanvasGroup goes to the rays and to rareLight.
        var rare = Group("Rare", Box.Fill, Rays(Box.Fill.Middle(760, 760), 0.9f).SceneObject.With(light), Shape(Box.Fill, new GlowShape(36)));
        var luck = Shape(Box.Fill.Spot(0, 0, 92, 92).Move(8, 8), Sprite.Named("sparkles")).Named("Luck");
        return Group(nameof(CustomizationCard), Box.Fill, rare, sides, luck).With(new CardOfChest
        {
            sides = sides,
            back = back.SceneObject,
            face = face.SceneObject,
            tierBg = face,
            cardMaskImage = mask,
            tierText = tier,
            iconImage = icon,
            customizationTypeText = name,
            ownedObject = owned.SceneObject,
            newObject = isNew.SceneObject,
            waitsText = waits,
            wrenchObject = worthPlate.SceneObject,
            wrenchText = worth,
            currencyText = bolts,
            currencySprite = Sprite.Named("bolts"),
            extraItemEffect = luck.SceneObject,
            rareEffect = rare,
            rareLight = light,
        });
    }
}
