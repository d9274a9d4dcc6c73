/*
 * Tests the gear screens as views alone, on a stage without the rest of the game. The helpers
 * Slot, Consumable and Upgrade create the entities, a screen is loaded from markup, and the tests
 * change components, run frames and read the values that the views hold. What a view sends back is
 * found as an action, which the tests take or count themselves. The contexts are shared statics,
 * so the stage of each test must be disposed.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class GearViewTests : IDisposable
{
    /// <summary>
    /// The stock stands at the top and the slots at the bottom, which the coordinates of the drag
    /// test rely on. Each item element is the mould for one list entry, and the EventTrigger
    /// attributes name the methods that a drag or a drop calls.
    /// </summary>
    const string Screen = """
        <Canvas>
          <GearDetailsConsumablesUI name="Stock" layout="Row" anchor="top">
            <item>
              <GearDetailsConsumableUI size="100">
                <Image anchor="stretch"/>
                <EventTrigger dragBegan="OnBeginDrag"/>
                <draggedMould><GearDetailsDraggedConsumableUI size="50"/></draggedMould>
                <GearDetailsConsumableUpgradesUI name="Upgrades" bind="gearDetailsConsumableUpgradesUI">
                  <item><GearDetailsConsumableUpgradeUI/></item>
                </GearDetailsConsumableUpgradesUI>
              </GearDetailsConsumableUI>
            </item>
          </GearDetailsConsumablesUI>
          <GearDetailsConsumableSlotsUI name="Slots" layout="Row" anchor="bottom">
            <item><GearDetailsConsumableSlotUI size="100"><Image anchor="stretch"/><EventTrigger dropped="OnDrop"/></GearDetailsConsumableSlotUI></item>
          </GearDetailsConsumableSlotsUI>
          <GearDetailsSelectedConsumableUpgradeUI name="Selected"/>
        </Canvas>
        """;

    readonly ViewStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AMenuHasAButtonForEachTypeOfWeapon()
    {
        var menu = Showing.New<WeaponMenuUI>();
        Action[] buttons =
        [
            menu.OpenDetailsForMelee,
            menu.OpenDetailsForPistol,
            menu.OpenDetailsForFlamethrower,
            menu.OpenDetailsForShotgun,
            menu.OpenDetailsForSniper,
            menu.OpenDetailsForHeavy,
            menu.OpenDetailsForAssault,
            menu.OpenDetailsForLauncher,
        ];

        // The buttons are listed in the order of the WeaponType values 0 to 7, so each press must
        // give the type of its own position.
        Assert.Equal(
            Enumerable.Range(0, 8).Select(type => (WeaponType)type),
            buttons.Select(press =>
            {
                press();
                return Acting.TakeAction<OpenWeaponDetailsForWeaponTypeActionComponent>().WeaponType;
            })
        );
    }

    [Fact]
    public void UsableSlotsStandFirstByNumberAndShowWhatIsInThem()
    {
        // This element has no active slot behind it. It is created first but must be shown last,
        // with a default id.
        UI.CreateEntity().IsGearDetailsSlot = true;
        // The slots are created as 3, 1, 2, so the order of creation can't pass for the order by
        // number: the expected indices are 1, 2, 0.
        CoreEntity[] slots = [Slot(3), Slot(1), Slot(2)];
        var (grenade, flare) = (Consumable(ConsumableClass.Grenade, 4), Consumable(ConsumableClass.Flare, 2));
        grenade.AddConsumableEquippedInSlot(slots[1].id);
        var shown = stage.Load<Canvas>(Screen).All<GearDetailsConsumableSlotUI>();
        Assert.Equal([slots[1].id, slots[2].id, slots[0].id, default], shown.Select(slot => slot.ActiveSlotEntityId));
        Assert.Equal((true, "Grenade", 4), First());

        grenade.RemoveConsumableEquippedInSlot();
        stage.Run();
        Assert.Equal((false, "", 0), First());

        flare.AddConsumableEquippedInSlot(slots[1].id);
        // The grenade is no longer in the slot, so its new amount must not show there: the flare's
        // 2 is expected, not 9.
        grenade.ReplaceConsumableAmount(9);
        stage.Run();
        Assert.Equal((true, "Flare", 2), First());

        // Both changes fall into one frame: the flare leaves slot 1 and the grenade enters it. The
        // view must end with the newcomer and its present amount of 9, not be emptied by the one
        // that left.
        flare.ReplaceConsumableEquippedInSlot(slots[2].id);
        grenade.AddConsumableEquippedInSlot(slots[1].id);
        stage.Run();
        Assert.Equal((true, "Grenade", 9), First());

        (bool, string, int) First() =>
            (
                shown[0].isEquippedViews.Value,
                shown[0].equippedConsumableClassViews.Value ?? "",
                shown[0].equippedAmountViews.Value
            );
    }

    [Fact]
    public void EachConsumableListsItsOwnUpgradesAndThePanelFollowsTheChosenOne()
    {
        Meta.ReplaceBalanceValuesProvider(TestWorld.ReadBalance());
        Consumable(ConsumableClass.Turret, 1);
        Consumable(ConsumableClass.Grenade, 1);
        // The grenade upgrades are created as 1, 3, 2 and listed from the highest down. The
        // turret's upgrade must not appear among them.
        UIEntity[] upgrades = [Upgrade(1), Upgrade(3), Upgrade(2), Upgrade(4, ConsumableClass.Turret)];
        // The two levels differ so that the check can tell them apart: the panel's
        // requiredPlayerLevelViews shows the building level, 5.
        upgrades[1].AddGearDetailsConsumableUpgradeRequirement(new() { buildingLevel = 5, playerLevel = 9 });
        var screen = stage.Load<Canvas>(Screen);
        stage.Run();
        var (stock, panel) = (
            screen.All<GearDetailsConsumableUI>(),
            screen.All<GearDetailsSelectedConsumableUpgradeUI>()[0]
        );
        var listed = stock[0].All<GearDetailsConsumableUpgradeUI>();
        Assert.Equal(["Grenade", "Turret"], stock.Select(item => item.consumableClassViews.Value));
        Assert.Equal([3, 2, 1], listed.Select(upgrade => upgrade.Order));

        // Nothing is chosen yet, so this press must not leave an action that would be taken for
        // the later one.
        panel.UpgradeSelectedConsumable();
        listed[0].SelectUpgrade();
        // The test itself carries the choice from the action into the UI context, which is where
        // the panel and the list look for it.
        UI.ReplaceGearDetailsUpgradeSelected(
            Acting.TakeAction<SelectGearDetailsConsumableUpgradeComponent>().TemplateId
        );
        stage.Run();
        // The costs come a frame after the choice, so the panel has to follow later changes of the
        // chosen upgrade too.
        upgrades[1].AddGearDetailsConsumableUpgradeCosts(Costs.Ammo(7));
        stage.Run();
        panel.UpgradeSelectedConsumable();

        Assert.Equal([true, false, false], listed.Select(upgrade => upgrade.isSelectedViews.Value));
        Assert.Equal((5, Costs.Ammo(7)), (panel.requiredPlayerLevelViews.Value, panel.costsViews.Value));
        Assert.Equal(
            "json/consumables/Grenade_03",
            Acting.TakeAction<UpgradeConsumableActionComponent>().TemplateId.value
        );
    }

    /// <summary>
    /// The point 640,670 lies on the only slot and gives one move; 200,300 lies on neither row and
    /// gives none.
    /// </summary>
    [Theory]
    [InlineData("640,670", 1)]
    [InlineData("200,300", 0)]
    public void ADragEndsAnywhereAndMovesTheConsumableOnlyOnASlot(string target, int moves)
    {
        Slot(1);
        Consumable(ConsumableClass.Molotov, 1);
        var screen = stage.Load<Canvas>(Screen);
        stage.Run(2);

        stage.Host.Play($"drag 640,50 to {target} in 0.3\nwait 0.1s");

        var item = screen.All<GearDetailsConsumableUI>().Single();
        var actions = DioramaContexts.SharedInstance.Action.GetEntities(ActionMatcher.MoveConsumableInSlotAction);
        // Whether or not the drag hits a slot, it begins once, ends once and leaves the item at
        // rest.
        Assert.Equal(
            (1, 1, false),
            (item.beginDragViews.TriggerCount, item.isDroppedViews.TriggerCount, item.isBeingDraggedViews.Value)
        );
        // The copy that follows the pointer must be gone as well.
        Assert.Empty(screen.All<GearDetailsDraggedConsumableUI>());
        Assert.Equal(
            moves,
            actions.Count(action => action.MoveConsumableInSlotAction.ConsumableEntityId == item.ConsumableEntityId)
        );
    }

    /// <summary>
    /// Makes a slot of two entities: the core one holds the number, and the UI one points to it by
    /// id.
    /// </summary>
    static CoreEntity Slot(int number)
    {
        var (slot, element) = (Core.CreateEntity(), UI.CreateEntity());
        slot.AddConsumableSlot(new(number));
        element.IsGearDetailsSlot = true;
        element.AddGearDetailsActiveSlot(slot.id);
        return slot;
    }

    /// <summary>
    /// Only kind and amount matter to these views, so the other values are mostly defaults. The UI
    /// entity is what makes the consumable appear in the stock list.
    /// </summary>
    static CoreEntity Consumable(ConsumableClass kind, int amount)
    {
        var consumable = Core.CreateEntity();
        consumable.AddConsumable(
            kind,
            default,
            default,
            default,
            default,
            default,
            default,
            1,
            default,
            default,
            default,
            default,
            default!,
            false,
            0
        );
        consumable.AddConsumableTemplate(new($"json/consumables/{kind}_00"));
        consumable.AddConsumableAmount(amount);
        UI.CreateEntity().AddGearDetailsConsumable(consumable.id);
        return consumable;
    }

    /// <summary>
    /// The order also forms the template name: a grenade of order 3 is json/consumables/Grenade_03.
    /// </summary>
    static UIEntity Upgrade(int order, ConsumableClass kind = ConsumableClass.Grenade)
    {
        var upgrade = UI.CreateEntity();
        upgrade.AddGearDetailsConsumableUpgradeClass(kind);
        upgrade.AddGearDetailsConsumableUpgrade(new($"json/consumables/{kind}_{order:00}"), order);
        return upgrade;
    }
}
