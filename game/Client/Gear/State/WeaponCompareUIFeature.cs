/*
 * Keeps the weapon bar's entity in step with two weapons: the one marked as selected and the one
 * that the selected survivor has equipped. The first systems store the two ids on the bar, both
 * when the bar appears and when the selection or the equipment changes. The others start from
 * those ids, from the survivor's weapon type or from the selected weapon, and derive the stats,
 * the flags, the default-weapon mark and the differences. The feature lists the systems that store
 * ids ahead of the ones that read them.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>
/// The chosen weapon of the weapon bar beside the one that the chosen survivor carries. All of it is written on the
/// bar's entity.
/// </summary>
[Children(
    typeof(StoreCurrentSelectedSurvivorsWeaponOnWeaponBarCreatedSystem),
    typeof(StoreCurrentSelectedWeaponOnWeaponBarCreatedSystem),
    typeof(StoreCurrentSelectedSurvivorsWeaponOnSurvivorSelectedSystem),
    typeof(StoreCurrentSelectedWeaponOnSelectedWeaponChangedSystem),
    typeof(StoreCurrentSelectedSurvivorsWeaponOnEquippedWeaponChangedSystem),
    typeof(UpdateWeaponStatsSystem),
    typeof(SetNoEquippableWeaponExistsOnLastWeaponOfWeaponTypeGotDestroyedSystem),
    typeof(SetNoEquippableWeaponExistsOnWeaponTypeChangedAndNoWeaponOfThisTypeIsAvailableSystem),
    typeof(SetIsSameWeaponOnSameWeaponSelectedSystem),
    typeof(UpdateIsDefaultWeaponOnWeaponSelectedSystem),
    typeof(RemoveWeaponCompareDifferenceOnSameWeaponSystem),
    typeof(UpdateWeaponCompareDifferenceSystem)
)]
public sealed partial class WeaponCompareUIFeature : Feature;

public sealed class StoreCurrentSelectedSurvivorsWeaponOnWeaponBarCreatedSystem(UIContext ui, MetaContext meta)
    : UIAddedSystem(ui, UIMatcher.SurvivorDetailsWeaponBar)
{
    readonly IGroup<MetaEntity> survivors = meta.GetGroup(WeaponBar.SelectedSurvivor);

    protected override void ExecuteOnEach(UIEntity bar)
    {
        // With no survivor selected the loop doesn't run and the bar gets no equipped id here;
        // StoreCurrentSelectedSurvivorsWeaponOnSurvivorSelectedSystem stores it once there is one.
        foreach (var survivor in survivors)
            bar.StoreWeaponOf(survivor, meta);
    }
}

public sealed class StoreCurrentSelectedWeaponOnWeaponBarCreatedSystem(UIContext ui, MetaContext meta)
    : UIAddedSystem(ui, UIMatcher.SurvivorDetailsWeaponBar)
{
    readonly IGroup<MetaEntity> weapons = meta.GetGroup(WeaponComparison.SelectedWeapon);

    protected override void ExecuteOnEach(UIEntity bar)
    {
        // The weapon may have been selected before the bar existed, when there was no bar to write
        // to, so the present selection is read here. Without one the component is left unwritten.
        if (weapons.FirstOrDefault() is { } weapon)
            bar.ReplaceSurvivorDetailsWeaponBarCurrentSelectedWeapon(weapon.id);
    }
}

public sealed class StoreCurrentSelectedSurvivorsWeaponOnSurvivorSelectedSystem(MetaContext meta, UIContext ui)
    : MetaAddedSystem(meta, WeaponBar.SelectedSurvivor)
{
    /// <summary>
    /// Without a bar the event is dropped. Nothing is lost by that, because the system for a
    /// created bar reads the selected survivor again.
    /// </summary>
    protected override void ExecuteOnEach(MetaEntity survivor) =>
        ui.SurvivorDetailsWeaponBarEntity?.StoreWeaponOf(survivor, Meta);
}

public sealed class StoreCurrentSelectedWeaponOnSelectedWeaponChangedSystem(MetaContext meta, UIContext ui)
    : MetaAddedSystem(meta, WeaponComparison.SelectedWeapon)
{
    protected override void ExecuteOnEach(MetaEntity weapon) =>
        ui.SurvivorDetailsWeaponBarEntity?.ReplaceSurvivorDetailsWeaponBarCurrentSelectedWeapon(weapon.id);
}

/// <summary>
/// EquippedBy sits on the weapon and refers to the survivor, so a changed weapon doesn't tell
/// directly whether the shown survivor is concerned. The system therefore ignores which weapons
/// changed and looks up the selected survivor's weapon anew.
/// </summary>
public sealed class StoreCurrentSelectedSurvivorsWeaponOnEquippedWeaponChangedSystem(UIContext ui, MetaContext meta)
    : ContextReactiveSystem<MetaEntity, MetaContext>(meta)
{
    readonly IGroup<MetaEntity> survivors = meta.GetGroup(WeaponBar.SelectedSurvivor);

    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.EquippedBy;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnce()
    {
        foreach (var survivor in survivors)
            ui.SurvivorDetailsWeaponBarEntity?.StoreWeaponOf(survivor, context);
    }
}

public sealed class UpdateWeaponStatsSystem(
    MetaContext meta,
    UIContext ui,
    IWeaponStatsService weaponStats,
    ITickTimeConverter ticks
) : MetaAddedSystem(meta, WeaponComparison.SelectedWeaponAtALevel)
{
    protected override void ExecuteOnEach(MetaEntity weapon)
    {
        // The stats are written only if the bar's stored id is this weapon's. With no bar, no
        // stored id or another id, the stats already shown stay as they are. The id must therefore
        // be stored before this system runs.
        if (
            ui.SurvivorDetailsWeaponBarEntity is not { HasSurvivorDetailsWeaponBarCurrentSelectedWeapon: true } bar
            || bar.SurvivorDetailsWeaponBarCurrentSelectedWeapon.EntityId != weapon.id
        )
            return;

        var stats = weaponStats.StatsOf(weapon, Meta);
        // Range is scaled on its way to the bar, so a range of 3 is written as 30. Rarity isn't
        // part of the level's stats and comes from the balance entry of the template.
        bar.ReplaceSurvivorDetailsWeaponBarWeaponCompareWeaponStats(
            weapon.WeaponTemplate.Value,
            stats.damage,
            ticks.ShotsPerMinute(stats),
            stats.range * WeaponComparison.RangePerCell,
            stats.crit,
            stats.accuracy,
            stats.ammo,
            stats.quality,
            Meta.Balance.GetWeapon(weapon.WeaponTemplate.Value).rarity
        );
    }
}

public sealed class SetNoEquippableWeaponExistsOnLastWeaponOfWeaponTypeGotDestroyedSystem(
    UIContext ui,
    MetaContext meta
) : UIAddedSystem(ui, WeaponComparison.BothWeapons)
{
    /// <summary>
    /// The bar keeps only an id, which can outlast its weapon, so a failed lookup means that the
    /// selected weapon is gone. The flag is written both ways: a weapon that is found clears it.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity bar) =>
        bar.IsSurvivorDetailsWeaponBarNoEquippableWeaponExists =
            meta.TryGetEntityWithId(bar.SurvivorDetailsWeaponBarCurrentSelectedWeapon.EntityId) is null;
}

public sealed class SetNoEquippableWeaponExistsOnWeaponTypeChangedAndNoWeaponOfThisTypeIsAvailableSystem(
    UIContext ui,
    MetaContext meta
) : UIAddedSystem(ui, UIMatcher.SurvivorDetailsWeaponBarSelectedSurvivorWeaponType)
{
    protected override void ExecuteOnEach(UIEntity bar)
    {
        // A count of zero sets the flag and any other count clears it. While the bar isn't marked
        // as having an active survivor, the flag keeps its earlier value.
        if (bar.IsSurvivorDetailsWeaponBarSelectedSurvivorIsActive)
            bar.IsSurvivorDetailsWeaponBarNoEquippableWeaponExists =
                meta.GetEntitiesWithWeaponType(bar.SurvivorDetailsWeaponBarSelectedSurvivorWeaponType.WeaponType).Count
                == 0;
    }
}

public sealed class SetIsSameWeaponOnSameWeaponSelectedSystem(UIContext ui)
    : UIAddedSystem(ui, WeaponComparison.BothWeapons)
{
    /// <summary>
    /// The matcher demands both components, so both ids can be read without a check. Ids 7 and 7
    /// set the flag, 7 and 9 clear it. UpdateWeaponCompareDifferenceSystem writes no difference
    /// while it is set.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity bar) =>
        bar.IsSurvivorDetailsWeaponBarWeaponCompareIsSameWeapon =
            bar.SurvivorDetailsWeaponBarCurrentSelectedWeapon.EntityId
            == bar.SurvivorDetailsWeaponBarCurrentSelectedSurvivorEquippedWeapon.EntityId;
}

public sealed class UpdateIsDefaultWeaponOnWeaponSelectedSystem(UIContext ui, MetaContext meta)
    : UIAddedSystem(ui, UIMatcher.SurvivorDetailsWeaponBarCurrentSelectedWeapon)
{
    readonly IGroup<MetaEntity> survivors = meta.GetGroup(WeaponBar.SelectedSurvivor);

    protected override void ExecuteOnEach(UIEntity bar)
    {
        var weapon = meta.TryGetEntityWithId(bar.SurvivorDetailsWeaponBarCurrentSelectedWeapon.EntityId);
        foreach (var survivor in survivors)
        {
            // Templates are compared, not entity ids, so any weapon made from the survivor's
            // default template gets the mark. A weapon that no longer exists gives null on the
            // left side, and the mark is then taken off if it is there.
            var ownId = meta.Balance.GetSurvivor(survivor.SurvivorTemplate.TemplateId).meta.defaultWeaponTemplateId;
            if (weapon?.WeaponTemplate.Value.value == ownId)
                bar.ReplaceSurvivorDetailsWeaponBarWeaponCompareIsDefaultWeapon(new(ownId));
            else if (bar.HasSurvivorDetailsWeaponBarWeaponCompareIsDefaultWeapon)
                bar.RemoveSurvivorDetailsWeaponBarWeaponCompareIsDefaultWeapon();
        }
    }
}

public sealed class RemoveWeaponCompareDifferenceOnSameWeaponSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.SurvivorDetailsWeaponBarWeaponCompareIsSameWeapon)
{
    protected override void ExecuteOnEach(UIEntity bar)
    {
        // UpdateWeaponCompareDifferenceSystem only returns early for the same weapon and leaves an
        // older difference standing, so it has to be removed here.
        if (bar.HasSurvivorDetailsWeaponBarWeaponCompareDifference)
            bar.RemoveSurvivorDetailsWeaponBarWeaponCompareDifference();
    }
}

public sealed class UpdateWeaponCompareDifferenceSystem(
    MetaContext meta,
    UIContext ui,
    IWeaponStatsService weaponStats,
    ITickTimeConverter ticks
) : MetaAddedSystem(meta, WeaponComparison.SelectedWeaponAtALevel)
{
    protected override void ExecuteOnEach(MetaEntity weapon)
    {
        // The weapon that triggers the system isn't used; both weapons are taken from the bar.
        // BothWeapons has to be checked before the lookups, because they read the two id
        // components that it guarantees. If either entity is gone, the old difference stays.
        if (
            ui.SurvivorDetailsWeaponBarEntity is not { IsSurvivorDetailsWeaponBarWeaponCompareIsSameWeapon: false } bar
            || !WeaponComparison.BothWeapons.Matches(bar)
            || Meta.TryGetEntityWithId(bar.SurvivorDetailsWeaponBarCurrentSelectedSurvivorEquippedWeapon.EntityId)
                is not { } carried
            || Meta.TryGetEntityWithId(bar.SurvivorDetailsWeaponBarCurrentSelectedWeapon.EntityId) is not { } selected
        )
            return;

        // Each weapon is measured at its own level, so the result compares the weapons as they are
        // and not at an equal level.
        var (old, next) = (weaponStats.StatsOf(carried, Meta), weaponStats.StatsOf(selected, Meta));
        // Selected minus carried: damage 50 against 40 gives 10, and the reverse gives -10. Ranges
        // 4 and 3 give (4 - 3) * 10 = 10. The fire rates become whole numbers before the
        // subtraction, so their difference is whole too.
        bar.ReplaceSurvivorDetailsWeaponBarWeaponCompareDifference(
            next.damage - old.damage,
            Maths.ToInt(ticks.ShotsPerMinute(next)) - Maths.ToInt(ticks.ShotsPerMinute(old)),
            (next.range - old.range) * WeaponComparison.RangePerCell,
            next.crit - old.crit,
            next.accuracy - old.accuracy,
            next.ammo - old.ammo,
            next.quality - old.quality
        );
    }
}
