/*
 * Fills the weapon details window with tabs for the weapon types, an item for each weapon of the
 * shown type, and a panel with the weapon parts owned and needed. The window's
 * WeaponDetailsShowForType is the pivot: when it is written, the old items are flagged for
 * destruction and new ones are created. A selected tab doesn't write it here but sends an action
 * with its type. Tabs, items and panel all take the window as their dependency, as the dismantle
 * pop-up takes its info entity.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>The player's weapons of one type, with a tab for each type and the parts that an upgrade takes.</summary>
[Children(
    typeof(CreateWeaponDetailsTypeCategoryMenuItemUIsOnWeaponDetailsWindowSystem),
    typeof(SelectWeaponDetailsTypeCategoryOnCreateWeaponDetailsWindowSystem),
    typeof(ListWeaponsAnewOnWeaponsChangedSystem),
    typeof(DestroyFlagCurrentWeaponDetailsMenuItemUIsOnShowForTypeChangedSystem),
    typeof(CreateWeaponDetailsMenuItemUIsOnShowForTypeChangedSystem),
    typeof(OnSelectWeaponDetailsCategoryChangeShowForTypeSystem),
    typeof(WeaponUpgradeFeature)
)]
public sealed partial class WeaponDetailsUIFeature : Feature;

public sealed class CreateWeaponDetailsTypeCategoryMenuItemUIsOnWeaponDetailsWindowSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.WeaponDetailsWindow)
{
    /// <summary>
    /// Decides which types get a tab and in which order the tabs are created. A type that isn't in
    /// this list gets none.
    /// </summary>
    static readonly WeaponType[] types =
    [
        WeaponType.Assault,
        WeaponType.Flamethrower,
        WeaponType.Heavy,
        WeaponType.Launcher,
        WeaponType.Melee,
        WeaponType.Pistol,
        WeaponType.Shotgun,
        WeaponType.Sniper,
    ];

    protected override void ExecuteOnEach(UIEntity window)
    {
        foreach (var type in types)
        {
            var tab = UI.CreateEntity();
            tab.AddWeaponDetailsTypeCategoryMenuItemUI(type);
            tab.AddDependency(window.id);
        }
    }
}

public sealed class SelectWeaponDetailsTypeCategoryOnCreateWeaponDetailsWindowSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.WeaponDetailsWindow)
{
    protected override void ExecuteOnEach(UIEntity window)
    {
        // The tabs must exist by now, which is why the system that creates them stands first in
        // the feature's list. A type without a tab gives null and selects nothing. The flag also
        // makes the tab match OnSelectWeaponDetailsCategoryChangeShowForTypeSystem, so an action
        // for this type follows.
        if (window.HasWeaponDetailsShowForType)
            UI.TryGetEntityWithWeaponDetailsTypeCategoryMenuItemUI(
                window.WeaponDetailsShowForType.Type
            )?.IsWeaponDetailsSelectedTypeCategoryMenuItemUI = true;
    }
}

/// <summary>A dismantled weapon would leave its empty card behind.</summary>
public sealed class ListWeaponsAnewOnWeaponsChangedSystem(MetaContext meta, UIContext ui)
    : ChangeSystem(meta.CreateCollector(MetaMatcher.Weapon.AddedOrRemoved()))
{
    protected override void ExecuteOnce()
    {
        // The same type is written back on purpose: the value stays, but the write makes the two
        // systems on WeaponDetailsShowForType rebuild the list. A window that is already flagged
        // for destruction is left out, so that it gets no new items.
        if (ui.WeaponDetailsWindowEntity is { HasWeaponDetailsShowForType: true, IsDestroy: false } window)
            window.ReplaceWeaponDetailsShowForType(window.WeaponDetailsShowForType.Type);
    }
}

public sealed class DestroyFlagCurrentWeaponDetailsMenuItemUIsOnShowForTypeChangedSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.WeaponDetailsShowForType)
{
    readonly IGroup<UIEntity> items = ui.GetGroup(UIMatcher.WeaponDetailsMenuItemUI);

    protected override void ExecuteOnEach(UIEntity window)
    {
        // This has to run before the new items are created, as the feature's list has it; in the
        // other order they would be in this group and be flagged as well. The loop changes only
        // the flag and not the component that the group matches, so the group stays the same while
        // it is walked.
        foreach (var item in items)
            item.IsDestroy = true;
    }
}

public sealed class CreateWeaponDetailsMenuItemUIsOnShowForTypeChangedSystem(UIContext ui, MetaContext meta)
    : UIAddedSystem(ui, UIMatcher.WeaponDetailsShowForType)
{
    protected override void ExecuteOnEach(UIEntity window)
    {
        // A type of which the player has no weapon leaves the list empty. An item holds only the
        // weapon's id, not a copy of its data.
        foreach (var weapon in meta.GetEntitiesWithWeaponType(window.WeaponDetailsShowForType.Type))
        {
            var item = UI.CreateEntity();
            item.AddWeaponDetailsMenuItemUI(weapon.id);
            item.AddDependency(window.id);
        }
    }
}

public sealed class OnSelectWeaponDetailsCategoryChangeShowForTypeSystem(UIContext ui, ActionContext actions)
    : UIAddedSystem(
        ui,
        UIMatcher.AllOf(
            UIMatcher.WeaponDetailsSelectedTypeCategoryMenuItemUI,
            UIMatcher.WeaponDetailsTypeCategoryMenuItemUI
        )
    )
{
    /// <summary>
    /// This only asks for the change; the window's type isn't touched here.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity tab) =>
        actions
            .CreateEntity()
            .AddWeaponDetailsChangeShowingWeaponTypeAction(tab.WeaponDetailsTypeCategoryMenuItemUI.Type);
}

[Children(
    typeof(CreateWeaponPartsMenuOnWeaponDetailsSystem),
    typeof(ChangeCurrentWeaponPartsOnVillageResourcesUpdateSystem),
    typeof(ChangedSelectedUpgradeCostsUpdateWeaponPartsInfoSystem)
)]
public sealed partial class WeaponUpgradeFeature : Feature;

public sealed class CreateWeaponPartsMenuOnWeaponDetailsSystem(UIContext ui, CoreContext core, MetaContext meta)
    : UIAddedSystem(ui, UIMatcher.WeaponDetailsWindow)
{
    readonly IGroup<MetaEntity> priced = meta.GetGroup(WeaponParts.Priced);

    protected override void ExecuteOnEach(UIEntity window)
    {
        // The flag has to be set first, since the entity on the next line is reached through it.
        // The Replace calls below work on a new panel as well as on one that already has these
        // components.
        UI.IsWeaponDetailsWeaponPartsMenu = true;
        var panel = UI.WeaponDetailsWeaponPartsMenuEntity!;
        panel.ReplaceDependency(window.id);
        // The storage and the price may have been set before the panel existed, so their present
        // values are read here. Later changes arrive through the two systems below.
        if (core.HasCurrentVillageStorageIncome)
            panel.ReplaceWeaponUpgradeCostsCurrentWeaponParts(
                core.CurrentVillageStorageIncome.Value.resource.weaponParts
            );
        // Without a selected weapon that has upgrade costs, the needed parts are left unwritten.
        if (priced.FirstOrDefault() is { } weapon)
            panel.ReplaceWeaponUpgradeCostsWeaponParts(weapon.WeaponUpgradeCosts.Costs.resource.weaponParts);
    }
}

public sealed class ChangeCurrentWeaponPartsOnVillageResourcesUpdateSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.CurrentVillageStorageIncome)
{
    /// <summary>
    /// A change without an open panel is dropped, because the panel reads the current amount when
    /// it is created.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity storage) =>
        ui.WeaponDetailsWeaponPartsMenuEntity?.ReplaceWeaponUpgradeCostsCurrentWeaponParts(
            storage.CurrentVillageStorageIncome.Value.resource.weaponParts
        );
}

public sealed class ChangedSelectedUpgradeCostsUpdateWeaponPartsInfoSystem(MetaContext meta, UIContext ui)
    : MetaAddedSystem(meta, WeaponParts.Priced)
{
    protected override void ExecuteOnEach(MetaEntity weapon) =>
        ui.WeaponDetailsWeaponPartsMenuEntity?.ReplaceWeaponUpgradeCostsWeaponParts(
            weapon.WeaponUpgradeCosts.Costs.resource.weaponParts
        );
}

file static class WeaponParts
{
    /// <summary>
    /// Shared by the system that creates the panel and the one that updates it, so both take the
    /// price from a selected weapon.
    /// </summary>
    public static readonly IMatcher<MetaEntity> Priced = MetaMatcher.AllOf(
        MetaMatcher.Selected,
        MetaMatcher.WeaponUpgradeCosts
    );
}

[Children(typeof(CreateDismantleWeaponUIOnDismantleWeaponInfoSystem))]
public sealed partial class DismantleWeaponUIFeature : Feature;

public sealed class CreateDismantleWeaponUIOnDismantleWeaponInfoSystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.DismantleWeaponInfo)
{
    protected override void ExecuteOnEach(UIEntity info)
    {
        // The pop-up must be opened first: its entity is expected to exist as soon as this call
        // returns.
        menus.OpenDismantle_PopUp(asGlobalPopup: true);
        UI.Dismantle_PopUpEntity!.ReplaceDependency(info.id);
    }
}
