/*
 * Tests the gear pop-up in a whole client: which upgrades are on offer, what they cost, which
 * figures they show and how gear is put into a slot. The tests open the menu through MenuService,
 * send player actions and then read the result from the UI entities, the visible panel or the
 * saved village. The frames that run after the menu opens let its entities and views appear before
 * they are read.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class GearDetailsTests
{
    [Fact]
    public void TheNextLevelIsOnOfferAsSoonAsItIsUnlocked()
    {
        using var client = TestClient.Start();
        client.Services.MenuService.OpenGear_PopUp(true);
        client.Run(6);
        Assert.Equal("", Offered());

        // The menu stays open while the main building rises, so the offer has to follow the level
        // without being opened again.
        client.Core.MainTargetEntity!.ReplaceLevel(1);
        client.Run(6);
        Assert.Equal("Grenade_01", Offered());

        // The building gets its higher level in the save this time, along with enough wood and
        // ammo, so that a refused upgrade can't be put down to a lack of either.
        client.RestartWith(village =>
        {
            (village.resource.wood, village.resource.ammo) = (200, 100);
            village.building.buildings[new(1)].templateId = new("json/buildings/Building_MainBuilding_01");
        });
        Upgrade("Grenade_02"); // out of turn
        Assert.Equal((200, 100), (client.Owned.resource.wood, client.Owned.resource.ammo));

        Upgrade("Grenade_01");
        // Grenade_01 costs 35 of each: 200 - 35 = 165 wood and 100 - 35 = 65 ammo.
        Assert.Equal((165, 65), (client.Owned.resource.wood, client.Owned.resource.ammo));

        void Upgrade(string level) =>
            client.Act(action => action.AddUpgradeConsumableAction(new($"json/consumables/{level}")));

        // Gives the last part of each template path, so json/consumables/Grenade_01 becomes
        // Grenade_01. With nothing on offer the result is an empty string.
        string Offered() =>
            string.Join(
                ' ',
                client
                    .UI.GetEntitiesWithGearDetailsConsumableUpgradeClass(ConsumableClass.Grenade)
                    .Where(upgrade => upgrade.IsGearDetailsConsumableUpgradeIsAvailable)
                    .Select(upgrade => upgrade.GearDetailsConsumableUpgrade.TemplateId.value.Split('/')[^1])
            );
    }

    [Fact]
    public void ALevelSaysWhatItBringsToTheGearThatThePlayerHas()
    {
        using var client = TestClient.Start();
        client.Services.MenuService.OpenGear_PopUp(true);
        client.Run(6);

        // A figure reads as the present value and the gain: 90 +86 means that damage rises to 176.
        // A present value of 0 with a gain marks an effect that the gear doesn't have yet.
        Assert.Equal("Damage 90 +86, Seconds slowed 0 +3", FiguresOf("Grenade_02"));
        Assert.Equal("Damage a second 30 +12", FiguresOf("Molotov_01"));
        Assert.Equal("Seconds lured 8 +3.2", FiguresOf("Flare_01"));
        Assert.Equal("Repairs 220 +88", FiguresOf("Repairkit_01"));
        Assert.Equal("Damage 0 +120, Seconds slowed 5 +14.2", FiguresOf("Flash_04"));
        // The panel still shows the last level asked for, Flash_04, so this is its price.
        Assert.Equal(
            new(CurrencyConfig.Gold(5), ResourceConfig.Of(ResourceType.Ammo, 40)),
            Showing.One<GearDetailsSelectedConsumableUpgradeUI>().nightPriceViews.Value
        );

        // Selects the level as a player would and reads the one or two figures that the panel
        // shows; a hidden second figure is left out.
        string FiguresOf(string level)
        {
            client.Act(action => action.AddSelectGearDetailsConsumableUpgrade(new($"json/consumables/{level}")));
            var panel = Showing.One<GearDetailsSelectedConsumableUpgradeUI>();
            return string.Join(
                ", ",
                new[] { panel.firstFigure, panel.secondFigure }
                    .Where(figure => figure.isShown.Value)
                    .Select(figure =>
                        $"{Localization.Translate(figure.name.Value!)} {figure.current.Value:0.#} {figure.gain.Value:+0.#}"
                    )
            );
        }
    }

    [Fact]
    public void GearThatIsPutIntoAFullSlotTakesItsPlace()
    {
        using var client = TestClient.Start();
        var slot = client.Core.GetEntityWithConsumableSlot(new(1));
        client.Services.MenuService.OpenGear_PopUp(true);
        client.Run(6);
        var flare = client.UI.GetEntityWithGearDetailsConsumableClass(ConsumableClass.Flare);

        client.Act(action => action.AddMoveSelectedConsumableInSlotAction(slot.id)); // none is chosen
        Assert.Equal(ConsumableClass.Grenade, InSlot());

        client.Act(action => action.AddSelectGearDetailsConsumableAction(flare.id));
        client.Act(action => action.AddMoveSelectedConsumableInSlotAction(slot.id));

        // The flare has pushed the grenade out, and the choice is cleared, so that another press
        // on a slot moves nothing by accident.
        Assert.Equal(ConsumableClass.Flare, InSlot());
        Assert.False(flare.IsGearDetailsSelectedConsumable);
        client.AssertSurvivesARestart();

        ConsumableClass InSlot() =>
            client.Core.TryGetEntityWithConsumableEquippedInSlot(slot.id)!.Consumable.ConsumableType;
    }
}
