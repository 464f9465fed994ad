using System.Reflection;
using System.Runtime.CompilerServices;

namespace Hairpin.Play.Tests;

/// <summary>Rules that hold for everything, checked for everything at once.</summary>
public class HouseRuleTests
{
    const BindingFlags AnyAccess = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    [Fact]
    public void No_static_can_carry_state_from_one_game_into_another()
    {
        var shared =
            from assembly in new[] { typeof(GameLoop), typeof(EventManager), typeof(GameHost) }.Select(type => type.Assembly)
            from type in assembly.GetTypes()
            where !type.Name.StartsWith('<') && !type.IsDefined(typeof(CompilerGeneratedAttribute))
            from field in type.GetFields(AnyAccess | BindingFlags.Static)
            where !field.IsLiteral && !field.IsInitOnly
            where !field.IsDefined(typeof(ThreadStaticAttribute)) || type.ContainsGenericParameters
            select $"{type.Name}.{field.Name}";

        Assert.Empty(shared);
    }

    [Fact]
    public void A_second_game_starts_with_a_clean_hub()
    {
        var heard = 0;
        using (GameHost.Bare())
        {
            EventManager.LevelIncreased += () => heard++;
            EventManager.FormulaActive = true;
        }

        using var second = GameHost.Bare();
        EventManager.LevelIncreased?.Invoke();

        Assert.Equal(0, heard);
        Assert.False(EventManager.FormulaActive);
    }

    [Fact]
    public void Every_asset_can_be_made_and_two_instances_of_a_template_share_no_object()
    {
        using var game = GameHost.Start();
        var entries = game.Get<Assets>().Entries;
        Assert.Distinct(entries.Select(entry => entry.RuntimeKey));

        foreach (var entry in entries)
        {
            entry.ReadFiles?.Invoke();
            if (entry.Make() is not Template template) continue;
            var shared = Reached(template.Build()).Intersect(Reached(template.Build()), ReferenceEqualityComparer.Instance).ToList();
            Assert.True(shared.Count == 0, $"Instances of {entry.RuntimeKey} share {string.Join(", ", shared)}.");
        }
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>The objects of a tree, and all objects and components that its components point at.</summary>
    static IEnumerable<object> Reached(SceneObject root) => root.Tree().Concat<object>(
        from component in root.GetAllInChildren<Component>(includeInactive: true)
        from field in component.GetType().GetFields(AnyAccess | BindingFlags.Instance)
        let value = field.GetValue(component)
        where value is SceneObject or Component or Transform
        select value);
}
