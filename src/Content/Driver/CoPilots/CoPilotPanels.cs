/*
 * Puts the indicator one step above the HUD and the four panels on the popup layer, then adds an
 * interruption that lets the details panel show an offer as soon as its manager says one is
 * unseen.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The panels about co-pilots, over the drive. Nothing else opens while one of them is there.</summary>
static class CoPilotPanels
{
    [Resident(Home.Climb)]
    public static SceneObject Panels()
    {
        var (invite, details) = (CoPilotInvitePanel.Template(), CoPilotEquipedItemsDisplayManager.Template());
        // The interruption asks and opens through this component, so it must come from the same
        // details object that goes into the layer below.
        var manager = details.Require<CoPilotEquipedItemsDisplayManager>();
        return new SceneObject("CoPilots")
        {
            Children =
            {
                Layer("CoPilotName", Sorting.Hud + 1, CarCoPilotIndicator.Template()),
                Layer("CoPilotPanels", Sorting.Popup, invite, details, CoPilotEquipedItemsAttributesInfoPanel.Template(), CoPilotItemInfoPanel.Template()),
            },
        }.With(new Interruption
        {
            Turn = InterruptionTurn.CoPilotOffer,
            IsDue = () => manager.IsOfferUnseen,
            Open = manager.ShowOffer,
        });
    }
}
