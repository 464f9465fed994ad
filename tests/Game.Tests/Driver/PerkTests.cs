using static Hairpin.Game.AttributesTriggerManager;
using static Hairpin.Game.InventoryEventManager;
using static Hairpin.Game.StaticAttributeType;

namespace Hairpin.Game.Tests;

public sealed class PerkTests : IDisposable
{
    readonly GameHost _game = GameHost.Bare();
    readonly AttributesManager _perks = new();
    readonly List<string> _told = [];

    public PerkTests()
    {
        Scene.Active.Add(new SceneObject("Perks").With(_perks, new AttributesTriggerManager()));
        OnAttributeTriggered += perk => _told.Add($"{perk.AttributeType} {perk.Duration}");
        OnAttributeUpdated += perk => _told.Add($"{perk.AttributeType} again {perk.Duration}");
        OnAttributeExpired += perk => _told.Add($"{perk} over");
        _game.Get<GenericParameter<bool>>("CarThrottleInput").Value = true;
    }

    public void Dispose() => _game.Dispose();

    /// <summary>A rest of 3 s is 0.036 s shorter with the first one, and the stamina lasts 4 % longer on four wheels with the second.</summary>
    [Theory]
    [InlineData(StaminaReload, 2, "-1.2% resting time")]
    [InlineData(AwdBlockerDecrease, 4, "+4% 4WD stamina")]
    [InlineData(IncomeInterval, 10, "-10% pay interval")]
    [InlineData(PowerBoost, 1.5f, "+1.5 hp")]
    [InlineData(TopSpeedBoost, 3, "3% chance: Speed burst")]
    public void A_perk_says_what_it_does_or_how_often(StaticAttributeType perk, float percentage, string text)
    {
        Localization.SetLanguage("en");
        Assert.Equal(text, ItemTierUtils.GetAttributesText([new(perk, percentage, 4)]).Trim());
    }

    [Fact]
    public void A_perk_gets_its_chance_while_the_throttle_is_held_and_ends_by_itself()
    {
        Wear(new(StaticAttributeType.FreezeStamina, 100, 3), new(PowerBoost, 100, 0));
        _game.Run(5.9);
        Assert.Empty(_told);

        _game.Run(0.2);
        Assert.Equal(["FreezeStamina 3"], _told);
        _game.Run(3);
        Assert.Equal(["FreezeStamina 3", "FreezeStamina over"], _told);
    }

    [Fact]
    public void A_perk_that_acts_is_only_ever_lengthened_and_ends_once()
    {
        Wear(new StaticAttribute(TopSpeedBoost, 100, 4));
        TriggerAttribute(TopSpeedBoost, StaticAttributeTriggerCondition.TopSpeed);
        _game.Run(1);
        Wear(new(TopSpeedBoost, 50, 2), new(TopSpeedBoost, 50, 2));
        TriggerAttribute(TopSpeedBoost, StaticAttributeTriggerCondition.TopSpeed);
        Wear(new StaticAttribute(TopSpeedBoost, 100, 6));
        TriggerAttribute(TopSpeedBoost, StaticAttributeTriggerCondition.TopSpeed);
        _game.Run(4);
        Assert.Equal(["TopSpeedBoost 4", "TopSpeedBoost again 6"], _told);

        _game.Run(2.1);
        Assert.Equal("TopSpeedBoost over", Assert.Single(_told.Skip(2)));
    }

    [Fact]
    public void No_perk_outlives_the_drive()
    {
        Wear(new StaticAttribute(TopSpeedBoost, 100, 4));
        TriggerAttribute(TopSpeedBoost, StaticAttributeTriggerCondition.TopSpeed);
        _perks.IsEnabled = false;

        Assert.Equal(["TopSpeedBoost 4", "TopSpeedBoost over"], _told);
        Assert.Null(GetOverallDynamicAttribute);
    }

    [Fact]
    public void Gold_that_is_found_is_paid_even_if_the_drive_ends_at_once()
    {
        var found = new SceneObject("Gold").With(new BulkCurrencyVFX { GoldFx = [] });
        Scene.Active.Add(found);
        for (var i = 0; i < 3; i++) OnAttributeTriggered!(new(BulkGold, 0));
        found.Destroy();
        _game.Run(2);

        Assert.Equal(3, EventManager.GetHardCurrency());
    }

    static void Wear(params StaticAttribute[] perks)
    {
        GetPlayerEquipedItemsStaticAttributes = () => [.. perks];
        OnAttributesUpdated!();
    }
}
