namespace Hairpin.Game.Tests;

public sealed class ParameterTests
{
    [Theory]
    [InlineData("Vibration", " FALSE ", "False")]
    [InlineData("Gear", "-5", "-5")]
    [InlineData("Speed", "12345678", "1.234568E+07")]
    [InlineData("Speed", "0.1", "0.1")]
    [InlineData("SoftCurrency", "0.30000000000000004", "0.3")]
    [InlineData("SoftCurrency", "1,000.5", "1000.5")]
    [InlineData("SoftCurrency", "1000000000000000", "1E+15")]
    [InlineData("SoftCurrency", "1.79769313486232E+308", "1.79769313486232E+308")]
    [InlineData("SoftCurrency", "-Infinity", "-Infinity")]
    [InlineData("ScreenType", "2", "Idle")]
    [InlineData("ScreenType", "5", "5")]
    [InlineData("Vibration", "1", null)]
    [InlineData("Gear", "12a", null)]
    [InlineData("Gear", "99999999999", null)]
    [InlineData("ScreenType", "idle", null)]
    [InlineData("CurrentRoadQuest", "[1", null)]
    [InlineData("CurrentRoadQuest", "", null)]
    [InlineData("CurrentRoadQuest", "null", null)]
    public void Texts_are_the_same_on_every_machine_and_a_wrong_one_changes_nothing(string name, string read, string? written)
    {
        var parameter = ParameterTable.Create().Single(asset => asset.Name == name);
        var before = parameter.GetAsString();

        if (written is null) Assert.Throws<FormatException>(() => parameter.SetFromString(read));
        else parameter.SetFromString(read);

        Assert.Equal(written ?? before, parameter.GetAsString());
    }

    [Fact]
    public void Every_assignment_is_announced_but_going_back_to_the_default_for_a_load_is_not()
    {
        var list = new IntListParameter([1]) { ResetValueOnBind = true };
        List<string> heard = [];
        list.OnValueChanged += _ => heard.Add("changed");
        list.OnValueUpdated += () => heard.Add("updated");

        list.Value = list.Value;
        list.Value!.Add(2);
        list.BeforeBind();

        Assert.Equal(["updated", "changed"], heard);
        Assert.Equal("[1]", list.GetAsString());
    }
}
