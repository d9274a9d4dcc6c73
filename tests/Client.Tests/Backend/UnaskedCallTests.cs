/*
 * Drives the client through a won night and then a lost one in a village crowded with buildings,
 * and checks the client's log for refused calls after each stage. The theory first restarts with
 * BuildEverything and wins, then restarts with SetStores, kills the mortal buildings and loses.
 * Afterwards it taps through the buttons of wayOn back to the day, with a restart before each tap.
 * All steps share one client, which xUnit makes anew for each data row and Dispose ends, so their
 * order matters: the second night needs the village that the first stage built.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests.Backend;

/// <summary>
/// Calls that the client sends without the player's doing. A refused one reloads the game, and would then leave again.
/// </summary>
public sealed class UnaskedCallTests : IDisposable
{
    const string Accept = "GameOverMenu.Panel_Resize.Accept_Button.button";
    const string Retry = "GameOverMenu.Panel_Resize.Retry_Button.button";
    const string Repair = "RepairVillage_PopUp.Panel_Resize.Repair_Button.button";
    const string NightButton = "HUD_Day.Element_Content.Bottom_Right.Map_Button.button";

    /// <summary>The whole board, since the player's part of it is too small for them all.</summary>
    static readonly Int2[] Cells = [.. Enumerable.Range(0, 36 * 36).Select(index => new Int2(index % 36, index / 36))];

    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    /// <summary>
    /// The village has each kind of building whole, as a site and in an upgrade. The work is paused, except on one of
    /// the hunter's houses, which are harvested by themselves.
    /// </summary>
    [Theory]
    [InlineData(true, Accept, Repair)]
    [InlineData(false, Accept, Repair)]
    [InlineData(true, Retry)]
    public void NoneIsRefusedWhateverStandsOrFalls(bool hasFullStores, params string[] wayOn)
    {
        client.RestartWith(BuildEverything);
        client.SkipHalfOfWhatIsLeft();
        client.StartNight();
        client.StartFight();
        client.WinFight();
        client.LeaveNightResult();
        AssertNothingRefused();

        client.RestartWith(SetStores);
        client.SkipHalfOfWhatIsLeft();
        client.StartNight();
        client.StartFight();
        // The |= marks the mortal buildings as dead and leaves the rest as they are. A plain
        // assignment would clear the mark of an immortal building that has it already.
        foreach (var building in client.Core.GetEntities(CoreMatcher.Building))
            building.IsDead |= building.IsMortal;
        client.LoseFight();
        client.Wait(2);
        // The check comes before the restart, so it judges what the client sent on the screen it
        // is about to leave. With Accept and Repair there are two such rounds, with Retry one.
        foreach (var button in wayOn)
        {
            AssertNothingRefused();
            client.Restart();
            client.Play($"tap {button}");
        }
        // The map button shows that the day is back. The two further seconds leave time for late
        // calls to reach the log.
        client.Play($"wait {NightButton}\nwait 2s");
        AssertNothingRefused();

        // The storage is worked out from the village as it stands, so the added buildings count.
        // Ammo is full in both cases; without full stores the other resources keep the defaults of
        // a new object.
        void SetStores(VillageConfig village)
        {
            var full = VillageRules.GetStorage(village, TestWorld.ReadBalance());
            village.resource = hasFullStores ? full : new() { ammo = full.ammo };
        }
    }

    static void BuildEverything(VillageConfig village)
    {
        var (balance, buildings) = (TestWorld.ReadBalance(), village.building.buildings);
        // Keys are removed while the query still runs over them, so the collection must bear
        // removal during enumeration, as .NET's Dictionary does.
        foreach (var id in buildings.Keys.Where(id => balance.GetBuilding(buildings[id].templateId).meta.isGatherable))
            buildings.Remove(id);

        foreach (var id in balance.GetAllJSONIds().Where(id => id.Contains("/Building_") && id.EndsWith("_00")))
        {
            var (templateId, template) = (new TemplateId(id), balance.GetBuilding(new(id)));
            if (template.meta.buildingGroup != BuildingGroup.Player || template.meta.permanent)
                continue;

            // A template gets two to four copies: whole, as a site, in a paused upgrade if there
            // is a next level, and in an upgrade by Mara if its energy can be harvested.
            Put(null);
            Put(BuildRules.CreateAction(BuildActionType.Build, new(1), new(5000), SurvivorId.Empty));
            if (!BuildRules.GetNextLevel(template).IsEmpty())
                Put(BuildRules.CreateAction(BuildActionType.Upgrade, new(1), new(5000), SurvivorId.Empty));
            if (template.meta.isEnergyHarvestable)
                Put(BuildRules.CreateAction(BuildActionType.Upgrade, new(1), new(5000), Acting.Mara));

            void Put(BuildAction? work)
            {
                var building = BuildRules.CreateBuilding(templateId, template, default, rotated: false, 1);
                building.buildAction = work;
                // The footprint is read from the building's own position, so each cell has to be
                // assigned before it is tried. Cells run row by row, index 37 being (1, 1), and
                // the first one without an overlap wins. First throws if the board is full.
                building.position = Cells.First(cell =>
                {
                    building.position = cell;
                    var place = VillageRules.GetFootprint(building, balance);
                    return !buildings.Values.Any(other =>
                        PlacementRules.Overlap(place, VillageRules.GetFootprint(other, balance))
                    );
                });
                // The building joins the village only now, so the search above never compares it
                // with itself. The village's counter gives the key and moves on.
                buildings.Add(new(village.building.index++), building);
            }
        }
    }

    void AssertNothingRefused() => Assert.DoesNotContain(client.Log, line => line.Contains(" refused: "));
}
