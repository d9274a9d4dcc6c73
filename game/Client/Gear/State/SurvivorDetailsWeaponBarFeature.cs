/*
 * Fills the weapon bar of the survivor screen and keeps it in order. Opening the bar or selecting
 * another survivor leads to ShowWeaponsFor, which replaces the weapon type on the bar entity; that
 * change starts the rebuild. The old items give up their keys and are marked for destruction, then
 * new ones are made for the weapons and the rest is filled with empty ones, so destroying has to
 * come before creating. Further systems follow removed weapons and changes of bearer or selection,
 * and the last one numbers the items.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>
/// The account's weapons beside an open survivor: first those that he can use, the strongest in front. It is filled up
/// with empty places.
/// </summary>
[Children(
    typeof(OnSurvivorDetailsWeaponBarAddSelectedWeaponTypeSystem),
    typeof(IfSelectedSurvivorChangesUpdateWeaponBarWeaponTypeSystem),
    typeof(WeaponCompareUIFeature),
    typeof(SelectMatchingWeaponOnSelectSurvivorChangeSystem),
    typeof(OnSelectChangeIfWeaponBarItemIsEquippedByTheSurvivorSystem),
    typeof(DestroyWeaponBarDeselectWeaponsSystem),
    typeof(SurvivorDetailsWeaponBarWeaponTypeFeature),
    typeof(UpdateWeaponBarItemOrderSystem)
)]
public sealed partial class SurvivorDetailsWeaponBarFeature : Feature;

public sealed class OnSurvivorDetailsWeaponBarAddSelectedWeaponTypeSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    ISurvivorService survivors
) : UIAddedSystem(ui, UIMatcher.SurvivorDetailsWeaponBar)
{
    protected override void ExecuteOnEach(UIEntity bar)
    {
        // With no survivor selected the bar gets no weapon type, and so no items until one is
        // selected.
        if (survivors.GetSelectedSurvivorTemplate(meta) is { } survivor)
            bar.ShowWeaponsFor(survivor, meta, core);
    }
}

public sealed class IfSelectedSurvivorChangesUpdateWeaponBarWeaponTypeSystem(
    MetaContext meta,
    CoreContext core,
    UIContext ui
) : MetaAddedSystem(meta, WeaponBar.SelectedSurvivor)
{
    /// <summary>
    /// The bar is null while the screen is closed, and the selection then has no effect here.
    /// </summary>
    protected override void ExecuteOnEach(MetaEntity survivor) =>
        ui.SurvivorDetailsWeaponBarEntity?.ShowWeaponsFor(survivor, Meta, core);
}

public sealed class SelectMatchingWeaponOnSelectSurvivorChangeSystem(
    MetaContext meta,
    UIContext ui,
    CommandContext commands,
    IWeaponEquipService equipment
) : MetaAddedSystem(meta, WeaponBar.SelectedSurvivor)
{
    protected override void ExecuteOnEach(MetaEntity survivor)
    {
        if (!ui.IsSurvivorDetailsWeaponBar)
            return;

        // Selects through a command instead of setting the flag. If the survivor has no matching
        // weapon the layer is cleared, or the weapon of the previous survivor would stay selected.
        if (equipment.GetMatchingWeaponForSurvivor(Meta, survivor) is { } weapon)
            commands.CreateEntity().AddSelectMetaCommand(weapon.id);
        else
            commands.CreateEntity().AddDeselectMetaSelectedLayerCommand(SelectedLayerType.Weapons);
    }
}

public sealed class OnSelectChangeIfWeaponBarItemIsEquippedByTheSurvivorSystem(MetaContext meta, UIContext ui)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.Selected;
    /// <summary>
    /// Both directions are needed: when the selection moves from one survivor to another, the first
    /// one's weapon loses the flag and the second one's gets it.
    /// </summary>
    protected override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    /// <summary>
    /// Weapons are selected in the same context, so entities without a survivor template are left
    /// out.
    /// </summary>
    protected override bool Filter(MetaEntity entity) => entity.HasSurvivorTemplate && ui.IsSurvivorDetailsWeaponBar;

    protected override void ExecuteOnEach(MetaEntity survivor)
    {
        if (
            context.TryGetEntityWithEquippedBy(survivor.id) is { } weapon
            && ui.TryGetEntityWithSurvivorDetailsWeaponBarItemTarget(weapon.id) is { } item
        )
            item.IsSurvivorDetailsWeaponBarIsEquippedBySelectedSurvivor = survivor.IsSelected;
    }
}

/// <summary>
/// Clears the weapon selection when the bar is marked for destruction, so that it does not outlast
/// the screen.
/// </summary>
public sealed class DestroyWeaponBarDeselectWeaponsSystem(UIContext ui, CommandContext commands)
    : ContextReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AllOf(UIMatcher.SurvivorDetailsWeaponBar, UIMatcher.Destroy);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnce() =>
        commands.CreateEntity().AddDeselectMetaSelectedLayerCommand(SelectedLayerType.Weapons);
}

[Children(
    typeof(FlagDestroyOldWeaponBarItemsOnWeaponBarWeaponTypeChangedSystem),
    typeof(OnRemoveWeaponRemoveWeaponBarItemSystem),
    typeof(OnWeaponRemoveCheckForFillWithEmptyWeaponBarItemSystem),
    typeof(CreateWeaponBarItemsForWeaponBarWeaponTypeChangedSystem),
    typeof(OnAddedSurvivorDetailsWeaponBarItemTargetFlagIfIsEquippedBySelectedSurvivorSystem),
    typeof(UpdateSurvivorDetailsWeaponBarIsEquippedBySelectedSurvivorOnEquippedByChangeSystem)
)]
public sealed partial class SurvivorDetailsWeaponBarWeaponTypeFeature : Feature;

/// <summary>
/// Clears the bar for a new weapon type. It takes whatever items exist, so it must run before the
/// creating system, or it would mark the new ones too.
/// </summary>
public sealed class FlagDestroyOldWeaponBarItemsOnWeaponBarWeaponTypeChangedSystem(UIContext ui)
    : ContextReactiveSystem<UIEntity, UIContext>(ui)
{
    readonly IGroup<UIEntity> items = ui.GetGroup(UIMatcher.SurvivorDetailsWeaponBarItem);

    protected override IMatcher<UIEntity> Matcher => UIMatcher.SurvivorDetailsWeaponBarSelectedSurvivorWeaponType;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnce()
    {
        foreach (var item in items)
        {
            // The item gives up its key at once, because a new item of the same weapon needs it.
            if (item.HasSurvivorDetailsWeaponBarItemTarget)
                item.RemoveSurvivorDetailsWeaponBarItemTarget();
            item.IsDestroy = true;
        }
    }
}

/// <summary>Acts at once, since the index no longer finds the weapon in the next pass.</summary>
public sealed class OnRemoveWeaponRemoveWeaponBarItemSystem(UIContext ui, MetaContext meta)
    : GroupEventSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.Weapon;

    protected override void EntityRemoved(MetaEntity weapon, IComponent component)
    {
        // The item of a weapon that is being upgraded stays, although its weapon component is
        // taken off.
        if (ui.IsSurvivorDetailsWeaponBar && !weapon.IsWeaponBeingUpgraded)
            ui.TryGetEntityWithSurvivorDetailsWeaponBarItemTarget(weapon.id)?.IsDestroy = true;
    }
}

/// <summary>
/// Replaces removed items with empty ones. It runs after the group event has marked the item, and
/// marked items are not counted. If two of 6 weapons go, the first call adds two empty items and
/// the second none.
/// </summary>
public sealed class OnWeaponRemoveCheckForFillWithEmptyWeaponBarItemSystem(MetaContext meta, UIContext ui)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.Weapon;
    protected override GroupEvent GroupEvent => GroupEvent.Removed;

    /// <summary>
    /// Leaves out a weapon whose component was removed and put back before this pass.
    /// </summary>
    protected override bool Filter(MetaEntity entity) => !entity.HasWeapon;

    protected override void ExecuteOnEach(MetaEntity weapon) => ui.SurvivorDetailsWeaponBarEntity?.FillUpWeaponBar(ui);
}

public sealed class CreateWeaponBarItemsForWeaponBarWeaponTypeChangedSystem(UIContext ui, MetaContext meta)
    : UIAddedSystem(ui, UIMatcher.SurvivorDetailsWeaponBarSelectedSurvivorWeaponType)
{
    readonly IGroup<MetaEntity> weapons = meta.GetGroup(MetaMatcher.Weapon);

    protected override void ExecuteOnEach(UIEntity bar)
    {
        // Weapons of other types get an item as well; the order system only places them behind the
        // usable ones. With 4 weapons two empty items follow, with 8 none.
        foreach (var weapon in weapons)
            bar.AddWeaponBarItem(UI).AddSurvivorDetailsWeaponBarItemTarget(weapon.id);
        bar.FillUpWeaponBar(UI);
    }
}

/// <summary>
/// Gives a new item its first equipped flag. The other two systems react only to changes of
/// selection or bearer, which for a new item may be long past.
/// </summary>
public sealed class OnAddedSurvivorDetailsWeaponBarItemTargetFlagIfIsEquippedBySelectedSurvivorSystem(
    UIContext ui,
    MetaContext meta
) : UIAddedSystem(ui, UIMatcher.SurvivorDetailsWeaponBarItemTarget)
{
    protected override void ExecuteOnEach(UIEntity item)
    {
        if (
            meta.TryGetEntityWithId(item.SurvivorDetailsWeaponBarItemTarget.Target) is { HasEquippedBy: true } weapon
            && meta.TryGetEntityWithId(weapon.EquippedBy.Value) is { HasSurvivorTemplate: true } bearer
        )
            item.IsSurvivorDetailsWeaponBarIsEquippedBySelectedSurvivor = bearer.IsSelected;
    }
}

public sealed class UpdateSurvivorDetailsWeaponBarIsEquippedBySelectedSurvivorOnEquippedByChangeSystem(
    MetaContext meta,
    UIContext ui
) : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.EquippedBy;
    protected override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    protected override void ExecuteOnEach(MetaEntity weapon)
    {
        if (
            !ui.IsSurvivorDetailsWeaponBar
            || ui.TryGetEntityWithSurvivorDetailsWeaponBarItemTarget(weapon.id) is not { } item
        )
            return;

        // A weapon without a bearer loses the flag. Otherwise the flag depends on whether the new
        // bearer is the selected survivor, so handing it to someone else clears it too.
        if (!weapon.HasEquippedBy)
            item.IsSurvivorDetailsWeaponBarIsEquippedBySelectedSurvivor = false;
        else if (context.TryGetEntityWithId(weapon.EquippedBy.Value) is { HasSurvivorTemplate: true } bearer)
            item.IsSurvivorDetailsWeaponBarIsEquippedBySelectedSurvivor = bearer.IsSelected;
    }
}

/// <summary>
/// Numbers the items again when the weapon type, the items, their targets, or a weapon's rating or
/// type change. The index is not among the watched components, so the system does not set itself
/// off.
/// </summary>
public sealed class UpdateWeaponBarItemOrderSystem(DioramaContexts all)
    : ChangeSystem(
        all.UI.CreateCollector(UIMatcher.SurvivorDetailsWeaponBarSelectedSurvivorWeaponType.AddedOrRemoved()),
        all.UI.CreateCollector(UIMatcher.SurvivorDetailsWeaponBarItem.AddedOrRemoved()),
        all.UI.CreateCollector(UIMatcher.SurvivorDetailsWeaponBarItemTarget.AddedOrRemoved()),
        all.Contexts.meta.CreateCollector(
            MetaMatcher.AllOf(MetaMatcher.MetaPowerRating, MetaMatcher.WeaponType).AddedOrRemoved()
        )
    )
{
    readonly UIContext ui = all.UI;
    readonly MetaContext meta = all.Contexts.meta;
    readonly IGroup<UIEntity> allItems = all.UI.GetGroup(UIMatcher.SurvivorDetailsWeaponBarItem);
    readonly IGroup<UIEntity> items = all.UI.GetGroup(WeaponBar.Items);

    protected override void ExecuteOnce()
    {
        // Takes off the old numbers first, also from items marked for destruction, because the
        // loop below adds the component and must not find one. Marked items get no new number.
        foreach (var item in allItems)
        {
            if (item.HasSurvivorDetailsWeaponBarItemIndex)
                item.RemoveSurvivorDetailsWeaponBarItemIndex();
        }
        if (ui.SurvivorDetailsWeaponBarEntity is not { } bar)
            return;

        // Without a type this is null, which equals no weapon's type, so no weapon is then placed
        // as usable.
        WeaponType? usable = bar.HasSurvivorDetailsWeaponBarSelectedSurvivorWeaponType
            ? bar.SurvivorDetailsWeaponBarSelectedSurvivorWeaponType.WeaponType
            : null;
        // The sort is stable, so items with equal places, such as the empty ones, keep the order
        // of the group.
        foreach (var (index, item) in items.OrderBy(item => PlaceOf(item, usable)).Index())
            item.AddSurvivorDetailsWeaponBarItemIndex(index);
    }

    /// <summary>
    /// Gives the sort key, lowest first. Usable weapons rated 120 and 80 get -120 and -80, an
    /// unusable one rated 200 gets int.MaxValue - 201, and an empty item gets int.MaxValue. The
    /// three ranges stay apart as long as ratings are not negative.
    /// </summary>
    int PlaceOf(UIEntity item, WeaponType? usable)
    {
        if (
            !item.HasSurvivorDetailsWeaponBarItemTarget
            || meta.TryGetEntityWithId(item.SurvivorDetailsWeaponBarItemTarget.Target) is not { } weapon
        )
            return int.MaxValue;

        // A weapon without a rating counts as 0 and comes last among its kind.
        var rating = weapon.HasMetaPowerRating ? (int)weapon.MetaPowerRating.Value : 0;
        return weapon.HasWeaponType && weapon.WeaponType.Value == usable ? -rating : int.MaxValue - 1 - rating;
    }
}
