/*
 * Checks the layout files as data, without playing: control ids must be unique within a layout,
 * and each id listed in docs/tables/screens.json must exist in some layout or be given by code.
 * Both tests join the offenders into one string and compare it with an empty one, so a failure
 * prints what is wrong.
 */
using System.Text.Json.Nodes;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class LayoutFileTests : IDisposable
{
    // The world's views give these to their controls.
    static readonly string[] IdsFromCode = ["SimpleBuilding", "DefaultUnit"];

    /// <summary>
    /// The one id that may occur more than once in a layout.
    /// </summary>
    const string IdOfEveryDay = "Night_Selection_Map_EntryUI.Next_Night_Button.button";

    readonly EngineHost host = new(HostOptions.Headless());

    /// <summary>
    /// Yields layouts lazily, so each test loads them anew. Parts folders, samples and the menu
    /// configuration are left out.
    /// </summary>
    static IEnumerable<Template> Layouts =>
        SceneLibrary
            .Current.Files()
            .Where(path =>
                path.Split('/') is ["Menus" or "Templates" or "Scenes", .. var rest]
                && !rest.Contains("Parts")
                && rest[0] != "Samples"
                && path != "Menus/MenuConfigs.xml"
            )
            .Select(Template.Load);

    public void Dispose() => host.Dispose();

    [Fact]
    public void NoTwoControlsOfALayoutShareAnId() =>
        Assert.Equal(
            "",
            string.Join(
                '\n',
                from layout in Layouts
                from id in layout.ControlIds.CountBy(id => id)
                where id.Value > 1 && id.Key != IdOfEveryDay
                select $"{layout.Path}: {id.Key} x{id.Value}"
            )
        );

    // The pointing hands, the quest guidance and auto-play press these.
    [Fact]
    public void TheFixedIdsExist()
    {
        // The table holds ids by menu under menus and a flat array under world; both are merged
        // here.
        var table = JsonNode.Parse(File.ReadAllText($"{host.Options.ContentFolder}/../docs/tables/screens.json"))!;
        var ids = table["menus"]!
            .AsObject()
            .SelectMany(menu => menu.Value!.AsArray())
            .Concat(table["world"]!.AsArray())
            .Select(id => (string)id!);

        Assert.Equal(
            "",
            string.Join('\n', ids.Except(IdsFromCode).Except(Layouts.SelectMany(layout => layout.ControlIds)))
        );
    }
}
