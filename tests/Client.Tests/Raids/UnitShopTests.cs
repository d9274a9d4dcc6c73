/*
 * Checks when units can be trained and what the tabs of the unit shop list. Build writes camps and
 * laboratories into the saved village before a restart, so the client finds them standing when it
 * loads. The tests then call the handlers of the shop and its cards directly, wait for the display
 * to follow, and read cards found by unit kind.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class UnitShopTests : IDisposable
{
    static readonly BuildingId Camp = new(501);

    readonly TestClient client = TestClient.Start();

    BuyUnitsPopup Shop => One<BuyUnitsPopup>();

    public void Dispose() => client.Dispose();

    [Fact]
    public void TrainingIsOpenWhileACampStandsAtHome()
    {
        Assert.False(client.UI.IsUnitTrainingUnlocked);
        client.RestartWith(village => Build(village, Camp, "ArmyCamp_00", new(22, 11)));
        // A camp alone opens training but not upgrades.
        Assert.Equal((true, false), (client.UI.IsUnitTrainingUnlocked, client.UI.IsUnitUpgradeUnlocked));

        // The flag is only a request; the frames after it carry out the removal and close the
        // training again.
        client.Building("ArmyCamp").IsDestroy = true;
        client.Run(3);
        Assert.False(client.UI.IsUnitTrainingUnlocked);
    }

    [Fact]
    public void EachTabShowsWhatCanBeDoneThere()
    {
        client.RestartWith(village =>
        {
            Build(village, Camp, "ArmyCamp_00", new(22, 11));
            Build(village, new(502), "CloneLaboratory_00", new(17, 11));
            // Six food pays for a Zombie but not for an Exploder, so the same stock gives both
            // outcomes.
            village.resource.food = 6;
        });
        client.Play("open BuyUnitsPopup\nwait 0.5s");
        Card("Exploder").OnTrainUnitClicked();
        client.Wait(0.5f);
        Assert.Equal("You can't afford that yet.", Toast);

        Card("Zombie").OnTrainUnitClicked();
        client.Wait(0.5f);
        Assert.Equal((1, true), (Shop.CurrentUnitsStorage.Value, Shop.UnitTrainingInProgress.Value));
        // Finishes the training at once; otherwise the army tab would have no Zombie to list.
        Shop.OnRushTrainingClicked();
        client.Wait(0.5f);
        Shop.OnTrainedArmyClicked();
        client.Wait(0.2f);
        Assert.Equal(["Zombie"], Shown());

        Shop.OnUnitUpgradesClicked();
        client.Wait(0.2f);
        // The upgrade tab lists units that cannot be upgraded yet too, each with its obstacle.
        Assert.Equal(["Zombie", "Exploder", "Fanatic", "Spitter", "Brute", "Charger", "Dog", "Bear"], Shown());
        Assert.Equal((70, 24), (Card("Zombie").health.current.Value, Card("Zombie").health.gain.Value));
        Assert.Equal((true, ""), (Card("Zombie").canBeUpgraded.Value, Card("Zombie").upgradeObstacle.Value));
        Assert.Equal("Needs Clone Laboratory level 2", Card("Exploder").upgradeObstacle.Value);
        Assert.Equal("Needs an outpost: The Ferry", Card("Brute").upgradeObstacle.Value);

        // Cards that are not listed still exist in the popup, so they are filtered out, and the
        // sibling index gives the order on screen. A template such as
        // json/units/Unit_Zombie_Default is cut at the underscores to Zombie.
        IEnumerable<string> Shown() =>
            Shop.All<UnitShopMenuItemUI>()
                .Where(card => card.isListed.Value)
                .OrderBy(card => card.Transform.SiblingIndex)
                .Select(card => card.unitTemplate.Value!.Split('_')[1]);
    }

    /// <summary>
    /// The underscores on both sides make the whole kind match, not a part of a longer name. Single
    /// throws unless exactly one card fits.
    /// </summary>
    UnitShopMenuItemUI Card(string kind) =>
        Shop.All<UnitShopMenuItemUI>().Single(card => card.unitTemplate.Value!.Contains($"_{kind}_"));

    static void Build(VillageConfig village, BuildingId id, string building, Int2 position) =>
        village.building.buildings[id] = new()
        {
            templateId = new($"json/buildings/Building_{building}"),
            position = position,
        };
}
