/*
 * Checks that the component lookups of each context agree with one another and with the order
 * written in the context's attribute. The theory finds the attribute and the lookup class by name
 * through reflection, then compares names, constants, type indices and types at every position. A
 * second test checks the index by which menus are found.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ContextOrderTests
{
    /// <summary>
    /// Shared by all rows, so a test must not create entities in it: each context is expected to
    /// hold exactly one, with creation index 1.
    /// </summary>
    static readonly DioramaContexts All = new();

    // Unlisted components follow the list, so a context only grows and its last first-day name stays put.
    [Theory]
    [InlineData("Core", 501, "NewIndicator")]
    [InlineData("Meta", 273, "WeaponType")]
    [InlineData("Command", 217, "UpgradeWeaponCommand")]
    [InlineData("Stat", 29, "WalkSpeedStat")]
    [InlineData("Statistics", 30, "UsedConsumableDuringNight")]
    [InlineData("Update", 35, "UpdateInboxMessageUpdate")]
    [InlineData("UI", 495, "Wiki")]
    [InlineData("Action", 299, "VoteForClanProjectMessageAction")]
    [InlineData("Input", 47, "LastUnitSpawnActionTime")]
    [InlineData("Button", 31, "ClickUnitShop")]
    [InlineData("EventMessage", 74, "UpdateInboxMessageEventMessage")]
    [InlineData("Message", 7, "MessageSuccessful")]
    [InlineData("IAP", 70, "WaitingForRestore")]
    [InlineData("UIState", 25, "Destroy")]
    [InlineData("PlayerSetting", 21, "PlayerSettingsStringTemp")]
    [InlineData("Tutorial", 21, "Destroy")]
    [InlineData("GlobalApplication", 2, "Destroy")]
    public void AContextFollowsItsOrderList(string name, int fixedCount, string lastFixed)
    {
        var context = All.allContexts.Single(candidate => candidate.contextInfo.name == name);
        var marker = Sibling($"{name}Attribute");
        var lookup = Sibling($"{name}ComponentsLookup");
        var order = marker
            .GetCustomAttributesData()
            .Single(data => data.AttributeType == typeof(ComponentOrderAttribute));
        // A null separator array splits at any white space, so the list may be spread over lines
        // and indented.
        var listed = ((string)order.ConstructorArguments[0].Value!).Split(
            default(char[]),
            StringSplitOptions.RemoveEmptyEntries
        );
        var typeIndices = (IReadOnlyDictionary<Type, int>)lookup.GetField("ComponentTypeIndices")!.GetValue(null)!;

        var names = context.contextInfo.componentNames;
        Assert.Equal(listed, names.Take(listed.Length));
        // The list may be longer than fixedCount, but not change before it: for Message, the
        // seventh name, listed[6], must be MessageSuccessful.
        Assert.Equal(lastFixed, listed[fixedCount - 1]);
        Assert.Equal(1, Assert.Single(context.Entities).creationIndex);
        foreach (var (index, type) in context.contextInfo.componentTypes!.Index())
        {
            Assert.Equal(index, lookup.GetField(names[index])!.GetValue(null));
            Assert.Equal(index, typeIndices[type]);
            Assert.EndsWith($"{names[index]}Component", type.Name);
            // A nested component type needs no marker of its own; any other must carry the
            // context's attribute directly.
            Assert.True(type.IsNested || type.IsDefined(marker, inherit: false));
        }

        // Builds the full name from the context's namespace. A misspelt name gives null here, and
        // the test fails where the result is used.
        Type Sibling(string type) => context.GetType().Assembly.GetType($"{context.GetType().Namespace}.{type}")!;
    }

    /// <summary>
    /// The key must be the direct base type of the component at that index, since BaseType looks up
    /// one step only.
    /// </summary>
    [Fact]
    public void AMenuIsFoundByItsArguments() =>
        Assert.All(UIComponentsLookup.MenuIndices, menu =>
            Assert.Equal(menu.Key, UIComponentsLookup.ComponentTypes[menu.Value].BaseType)
        );
}
