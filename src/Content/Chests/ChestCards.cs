using Hairpin.Game.ChestSystem;
using CardOfChest = Hairpin.Game.ChestSystem.ItemCardView;
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The cards that come out of a chest of car parts.</summary>
static class ChestCards
{
    static readonly Sprite Back = new SolidShape(Theme.Navy, Corner: 36, Lip: 12);

    [Pool(nameof(CustomizationCard), 40)]
    internal static SceneObject CustomizationCard()
    {
        var window = Box.Fill.Inset(18).WithoutBottom(86);
        var mask = Shape(window, new Plate(24, new(Color.White, Color.White.WithAlpha(0.55f))));
        var icon = Icon(window.Inset(14), "tuning");
        var swatches = Swatches(window);
        var tier = Label(window.TopPart(46).Inset(10, 0).Move(0, 6), "", Theme.Tiny.Sized(29)).InCapitals();
        var name = Label(Box.Fill.BottomPart(74).Inset(18, 0).Move(0, -20), "", Theme.Small.Sized(36)).InCapitals();
        var bolts = Label(Box.Fill.BottomPart(80).Inset(14, 0).Move(0, -18), "", Theme.Title.Sized(58));
        var worth = Label(Box.Fill, "", Theme.Number).AfterIcon("bolts", 1.4f);
        var worthPlate = Shape(window.BottomPart(62).Inset(30, 0).Move(0, -8), new WellShape(), worth).Named("Worth");
        var owned = Tag("ChestScreen/Owned", Theme.Grey).InCapitals();
        var isNew = Tag("Kit/New", Theme.Red);
        var face = Shape(
            Box.Fill, Back,
            [mask, icon, .. swatches.Values.Select(swatch => (Piece)swatch.Picture), tier, name, bolts, worthPlate, owned, isNew]).Named("Face");
        var back = Shape(Box.Fill, Back, Icon(Box.Fill.Middle(170, 170).Move(0, -6), "question")).Named("Back");
        var sides = Group("Sides", Box.Fill, face, back);
        var rays = Group("Rare", Box.Fill, Rays(Box.Fill.Middle(760, 760), 0.9f), Shape(Box.Fill, new GlowShape(36)));
        var luck = Shape(Box.Fill.Spot(0, 0, 92, 92).Move(8, 8), Sprite.Named("sparkles")).Named("Luck");
        return Group(nameof(CustomizationCard), Box.Fill, rays, sides, luck).With(new CardOfChest
        {
            sides = sides,
            back = back.SceneObject,
            face = face.SceneObject,
            tierBg = face,
            cardMaskImage = mask,
            tierText = tier,
            iconImage = icon,
            swatches = swatches,
            customizationTypeText = name,
            ownedObject = owned.SceneObject,
            newObject = isNew.SceneObject,
            wrenchObject = worthPlate.SceneObject,
            wrenchText = worth,
            currencyText = bolts,
            currencySprite = Sprite.Named("bolts"),
            extraItemEffect = luck.SceneObject,
            rareEffect = rays,
        });
    }

    /// <summary>Body paint is a pot with two colours, that of rims a ring, that of windows a pane.</summary>
    static Dictionary<CustomizationType, PaintSwatch> Swatches(Box window)
    {
        PaintSwatch Make(CustomizationType type, Image first, Image? second = null) =>
            new(Group($"{type}", window.Middle(200, 200), first, second), first, second);

        return new()
        {
            [CustomizationType.BodyPaint] = Make(
                CustomizationType.BodyPaint,
                Shape(Box.Fill, new Plate(52, Color.White, 9)),
                Shape(Box.Fill.BottomPart(84).Inset(9, 0).Move(0, -9), new Plate(42, Color.White))),
            [CustomizationType.WheelPaint] = Make(
                CustomizationType.WheelPaint,
                Shape(Box.Fill, new Plate(Theme.Round, Color.White, 9), Shape(Box.Fill.Middle(84, 84), new Plate(Theme.Round, Theme.Ink)))),
            [CustomizationType.WindowPaint] = Make(
                CustomizationType.WindowPaint, Shape(Box.Fill.Inset(0, 34), new Plate(34, new(Color.White, Color.White.WithAlpha(0.7f)), 9))),
            [CustomizationType.Neon] = Make(CustomizationType.Neon, Shape(Box.Fill.Inset(0, 76), new Plate(Theme.Round, Color.White, 6))),
            [CustomizationType.CaliperPaint] = Make(
                CustomizationType.CaliperPaint, Shape(Box.Fill.Inset(50, 10), new Plate(60, Color.White, 9))),
        };
    }
}
