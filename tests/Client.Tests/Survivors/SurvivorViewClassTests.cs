/*
 * Checks what the survivor view classes show for Mara against components that the tests write by
 * hand. A test fills the entities, sets a view up on an entity's id or creates it once the data is
 * there, and compares the view's values with the numbers written. xUnit builds the class anew for
 * each test, so each one has its own client, already in the village. Disposing that client also
 * fails the test if an error was logged.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SurvivorViewClassTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    static MetaEntity Mara => Meta.AccountOf(Core.GetEntityWithSurvivor(Acting.Mara))!;
    /// <summary>
    /// Searched for at each use, so it follows the present state. Single throws unless exactly one
    /// item is equipped by Mara.
    /// </summary>
    static MetaEntity Weapon =>
        Meta.GetEntities(MetaMatcher.EquippedBy).Single(each => each.EquippedBy.Value == Mara.id);

    public void Dispose() => client.Dispose();

    [Fact]
    public void TheFiveSidesOfASurvivorShareOneHandle()
    {
        var (level, stats, power) = (
            new SurvivorLevelViewClass(),
            new SurvivorStatsViewClass(),
            new SurvivorPowerRatingViewClass()
        );
        var (weapon, knockout) = (new SurvivorWeaponViewClass(), new SurvivorKnockoutViewClass());
        // The two ratings lose their fractions differently: the survivor's 120.5 shows as 121, the
        // weapon's 99.9 as 99.
        Mara.ReplaceMetaPowerRating(120.5f);
        Weapon.ReplaceMetaPowerRating(99.9f);
        Mara.IsRecovering = true;
        // Of the span from 0 to 600, 150 remain, so the progress is 150 / 600 = 0.25: the share
        // still to go, not the share done.
        Mara.ReplaceRecoveryGameTimes(new(0), new(600));
        Mara.ReplaceRemainingRecoveryGameTime(new(150));

        var handle = Singletons.ListenerHandlePool.TryGet();
        foreach (var side in (SurvivorViewClass[])[stats, level, weapon, power, knockout])
            side.SetupListener(Mara.id, handle);

        Assert.Equal(
            (Mara.MaxExperience.Value, Mara.SurvivorCraftingStat.Value),
            (level.maxExperience.Value, stats.crafting.Value)
        );
        Assert.Equal(
            (121, 99, true),
            (power.powerRating.Value, weapon.powerRating.Value, weapon.hasEquippedWeapon.Value)
        );
        Assert.Equal(("Recovering", 0.25f), (knockout.statusType.Value, knockout.remainingProgress.Value));
        weapon.Clear();
        Singletons.ListenerHandlePool.Return(handle);
    }

    [Fact]
    public void TheComparisonShowsTheChosenWeaponAndWhetherItFitsTheChosenSurvivor()
    {
        foreach (var selected in Meta.GetEntities(MetaMatcher.Selected))
            selected.IsSelected = false;
        Mara.IsSelected = UI.IsSurvivorDetailsWeaponBar = true;
        // Fetched only after the line above, because setting the flag is what brings this entity
        // into being.
        var bar = UI.SurvivorDetailsWeaponBarEntity!;
        bar.ReplaceSurvivorDetailsWeaponBarWeaponCompareWeaponStats(
            new("gun"),
            10,
            60,
            50,
            0.25f,
            0.5f,
            8,
            1,
            WeaponRarity.Rare
        );
        bar.ReplaceSurvivorDetailsWeaponBarWeaponCompareDifference(1, 2, 3, 0.05f, 0, 4, 1);
        bar.ReplaceSurvivorDetailsWeaponBarCurrentSelectedWeapon(Weapon.id);
        // Created after the bar is filled and read without a frame between, so it must take up the
        // present values at once. The crit chance of 0.25 shows as 25, while its difference stays
        // the fraction 0.05.
        var panel = New<SurvivorDetailsSelectedWeaponCompareUI>();
        Assert.Equal(
            (25, 0.05f, 3),
            (panel.currentEquippedCritViews.Value, panel.deltaCritViews.Value, panel.deltaRangeViews.Value)
        );
        Assert.Equal((true, true), (panel.canEquipWeapon.Value, panel.isEquippedBySelectedSurvivorViews.Value));

        Mara.IsSelected = false;
        Meta.GetEntities(MetaMatcher.SurvivorTemplate).First(other => TypeFor(other) != TypeFor(Mara)).IsSelected =
            true;
        bar.ReplaceSurvivorDetailsWeaponBarSelectedSurvivorWeaponType(WeaponType.Launcher);
        // With the difference gone, the range delta must fall from 3 back to 0 rather than keep
        // its last value.
        bar.RemoveSurvivorDetailsWeaponBarWeaponCompareDifference();
        client.Run();
        Assert.Equal((false, false), (panel.canEquipWeapon.Value, panel.isEquippedBySelectedSurvivorViews.Value));
        Assert.Equal(0, panel.deltaRangeViews.Value);

        // No frame runs between the clicks and the checks, so the panel itself marks the weapon as
        // equipped, ahead of the server. The equip action names the weapon by its entity id, the
        // upgrade by the weapon's own id.
        panel.OnEquipWeaponClicked();
        panel.UpgradeWeapon();
        Assert.True(panel.isEquippedBySelectedSurvivorViews.Value);
        Assert.Equal(Weapon.id, Acting.TakeAction<EquipWeaponToCurrentSelectedSurvivorActionComponent>().EntityId);
        Assert.Equal(Weapon.Weapon.Value, Acting.TakeAction<UpgradeWeaponMessageActionComponent>().weaponId);

        WeaponType TypeFor(MetaEntity survivor) =>
            client.Balance.GetSurvivor(survivor.SurvivorTemplate.TemplateId).meta.equippableWeaponType;
    }

    [Fact]
    public void ADraggedSurvivorShowsWhoItIs()
    {
        var (dragged, view) = (Core.CreateEntity(), New<DraggedSurvivorView>());
        dragged.AddDraggedSurvivor(0, Acting.Mara);

        // The view gets the id of the drag's entity, not the survivor's, and must find the
        // template through the survivor id stored there.
        view.Setup(dragged.id);

        Assert.Equal(Mara.SurvivorTemplate.TemplateId.value, view.SurvivorTypeViews.Value);
        dragged.Destroy();
    }
}
