/*
 * Leafs through the handbook and checks when the update notes open. The tests share one way of
 * working: set the page or the stored version, let the client react, then read its UI state.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class HandbookTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData("json/units/Unit_Zombie_Default_02")] // a level that the unit shop may open it at
    [InlineData("json/buildings/Building_Tower_00")]
    [InlineData("json/weapons/pistol_1")]
    [InlineData("json/consumables/Grenade_00")]
    public void EachPageOfAChapterCanBeRead(string first)
    {
        client.UI.ReplaceHandbookPage(new(first));
        client.Play("open Wiki_PopUp\nwait 0.5s");
        var page = Showing.One<HandbookPageUI>();

        // Pages come round in a circle, so the first name that is already in the set ends the
        // loop. Each page needs more than 3 texts.
        HashSet<string> names = [];
        do
        {
            page.ShowNext();
            client.Run(2);
            Assert.True(page.RealTexts().Count > 3);
        } while (names.Add(client.UI.HandbookPage.Value.value));

        Assert.True(names.Count >= 6);
    }

    [Fact]
    public void AnUpdateIsExplainedOnceAndNotToABeginner()
    {
        client.Wait(1);
        Assert.False(client.UI.IsUpdateInformationMenu);

        // Pretends that an older version was played last. After closing, a second passes in which
        // the menu must not open again.
        Preferences.SetString(OpenUpdateInformationSystem.PlayedVersionKey, "0.9.0");
        client.Play("wait UpdateInformationMenu\nwait 0.5s\nclose UpdateInformationMenu\nwait 1s");
        Assert.False(client.UI.IsUpdateInformationMenu);
    }
}
