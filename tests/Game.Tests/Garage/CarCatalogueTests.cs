namespace Hairpin.Game.Tests;

public class CarCatalogueTests
{
    [Theory]
    [InlineData("Spoiler=rocket")]
    [InlineData("Wings=wing")]
    [InlineData("Spoiler")]
    public void A_look_that_the_car_cannot_wear_is_named_with_its_cell(string word)
    {
        var looks = Sheet.Parse<CarLook>("CarLooks", $"CarType,CarVariantType,Fresh,Steps\nPS_001,Variant1,,BodyRust=clean {word}");

        var fault = Assert.Throws<ReadableException>(() => new CarCatalogue(looks, new([], [], [])));

        Assert.Contains($"row 2, column Steps: PS_001 can't wear \"{word}\"", fault.Message);
    }

    [Theory]
    [InlineData("PS_001,Variant2,,Spoiler=wing Spoiler=big_wing", "", "CarLooks.csv, row 3, column Steps: Spoiler is named twice")]
    [InlineData("PS_001,Variant1,,", "", "CarLooks.csv, row 3, column CarVariantType")]
    [InlineData("L001,Variant1,,", "", "CarLooks.csv, row 3, column CarType")]
    [InlineData("", "BodyPaint,mint,green,ffffff", "CarPaints.csv, row 3, column Color")]
    [InlineData("", "BodyPaint,mint,00ff00,", "CarPaints.csv, row 3, column AdditiveColor")]
    [InlineData("", "WheelPaint,gold,00ff00,", "CarPaints.csv, row 3, column Key")]
    [InlineData("", "Spoiler,mint,00ff00,", "CarPaints.csv, row 3, column Type")]
    public void A_bad_row_of_looks_or_paints_is_named_with_its_cell(string look, string paint, string complaint)
    {
        var looks = Sheet.Parse<CarLook>("CarLooks", $"CarType,CarVariantType,Fresh,Steps\nPS_001,Variant1,,\n{look}");
        var fault = Assert.Throws<ReadableException>(() => new CarCatalogue(
            looks, new(Sheet.Parse<CarPaint>("CarPaints", $"Type,Key,Color,AdditiveColor\nWheelPaint,gold,e0b030,\n{paint}"), [], [])));

        Assert.Contains(complaint, fault.Message);
    }

    [Theory]
    [InlineData("Spoiler,anchor,,,", "row 2, column Common: no car has a Spoiler called \"anchor\"")]
    [InlineData("Spoiler,wing,,,wing", "row 2, column Legendary: \"wing\" has a tier already")]
    public void A_bad_tier_is_named_with_its_cell(string row, string complaint)
    {
        var looks = Sheet.Parse<CarLook>("CarLooks", "CarType,CarVariantType,Fresh,Steps\nPS_001,Variant1,,");
        var tiers = Sheet.Parse<CustomizationTierData>("Tiers", $"TuningType,Common,Rare,Epic,Legendary\n{row}");

        Assert.Contains(complaint, Assert.Throws<ReadableException>(() => new CarCatalogue(looks, new([], [], tiers))).Message);
    }

    [Theory]
    [InlineData("Rim=disc", "tuning opens first: Luggage, Spoiler, Rim")]
    [InlineData("Spoiler=wing Luggage=suitcase", "tuning opens first: Luggage, Spoiler, Rim")]
    [InlineData("Luggage=trunks", "Luggage=trunks is no prize")]
    public void First_chests_that_hold_what_cannot_be_put_on_soon_are_refused(string chests, string complaint)
    {
        var looks = Sheet.Parse<CarLook>(
            "CarLooks",
            "CarType,CarVariantType,Fresh,Steps,FirstChests\n"
            + $"PS_001,Variant1,,BodyRust=clean Luggage=trunks Spoiler=duck RearBumper=plastic+sport Rim=fan,{chests}");
        var tiers = Sheet.Parse<CustomizationTierData>(
            "Tiers", "TuningType,Common,Rare,Epic,Legendary\nLuggage,,suitcase,,\nSpoiler,,wing,,\nRearBumper,plastic,sport,,\nRim,,,disc,");

        var fault = Assert.Throws<ReadableException>(() => new CarCatalogue(looks, new([], [], tiers)));

        Assert.Contains("row 2, column FirstChests: ", fault.Message);
        Assert.Contains(complaint, fault.Message);
    }

    [Fact]
    public void Every_part_that_can_be_won_has_a_name()
    {
        var parts = CarCatalogue.Shared.Customizations.Cars.Values.SelectMany(car => car.Customizations).SelectMany(slot => slot.Items)
            .Where(item => item.CustomizationTierType != CustomizationTierType.None && !item.IsNothing);
        Assert.Empty(parts.Where(part => part.NameTerm != $"Part/{part.Key}").Select(part => part.Key).Distinct());
    }

    [Fact]
    public void Every_car_has_parts_for_its_first_chests()
    {
        foreach (var look in Sheet.Read<CarLook>("CarLooks")) Assert.True(look.FirstChests.Length > 0, $"{look.CarType} {look.CarVariantType}");
    }
}
