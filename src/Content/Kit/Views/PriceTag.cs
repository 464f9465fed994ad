using static Hairpin.Game.ControlState;

namespace Hairpin.Content;

/// <summary>The look of a price, for a button of its own or for the foot of a card that is the button.</summary>
sealed class PriceTag
{
    readonly Text _free;

    public PriceTag(Box box, string currency, string price)
    {
        var place = Box.Fill.Inset(8, 0).Down(0.14f, 0.86f);
        Price = Kit.Label(place, price, Theme.Price.Sized(50));
        Price.Icon = Sprite.Named(currency);
        _free = Kit.Label(place, "Kit/Free", Theme.Price).Hidden();
        _free.Icon = Sprite.Named("film");
        Body = Kit.Solid(box, Theme.Green, corner: 30, lip: 9, Price, _free);
    }

    public Solid Body { get; }
    public Text Price { get; }

    public void Show(ControlState look)
    {
        Body.Colors = look switch
        {
            TooExpensive or Locked => Theme.Grey,
            Free => Theme.Purple,
            Claimed => Theme.Yellow,
            _ => Theme.Green,
        };
        Price.Color = look == TooExpensive ? Theme.Unaffordable : Color.White;
        Price.IsEnabled = look != Free;
        _free.SceneObject.Active = look == Free;
    }
}
