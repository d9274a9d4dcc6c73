/*
 * Makes the steps to a survivor's page and those that begin on it: levelling up, and equipping,
 * upgrading or dismantling weapons. CreateDetailsSurvivorInfoTransitionsSystem makes the page
 * state itself; the others look it up and add nothing while it is missing, so they depend on it
 * having run. Classes whose steps follow from single entities build on CreateTransitionsSystem.
 * Equipping and dismantling first have to choose a weapon, so they build on
 * SurvivorWeaponTransitionsSystem, which compares the choices from Wanted with the sets that
 * exist.
 */
using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>One weapon on one survivor's page.</summary>
public readonly record struct SelectWeaponDependency(
    TemplateId SurvivorTemplateId,
    WeaponId WeaponId,
    bool isForBestWeapon
);

/// <summary>
/// Several subclasses use the same template id as their key. Their sets stay apart only because
/// each has its own StateGroupType.
/// </summary>
public abstract class SurvivorTransitionsSystem(
    DioramaContexts contexts,
    StateGroupType group,
    IMatcher<MetaEntity> matcher
) : CreateTransitionsSystem<MetaEntity>(contexts, group, contexts.Contexts.meta, matcher)
{
    protected const string LevelContent =
        "SurvivorInfoMenu.Pannel_Resize.Survivor_and_Weapon_Content.Survivor_Level_Content.Survivor_Levelup_Content.";

    protected override object KeyOf(MetaEntity survivor) => survivor.SurvivorTemplate.TemplateId;

    /// <summary>
    /// The matchers of the subclasses do not ask for SurvivorTemplate, but KeyOf and Create read
    /// it. This check runs before both.
    /// </summary>
    protected override bool Serves(MetaEntity survivor) => survivor.HasSurvivorTemplate;
}

public static class SurvivorPages
{
    /// <summary>
    /// Finds the page only if the query equals the one it was made with, MetaSurvivor and the
    /// template id. The result is null while there is no such page, and callers have to allow for
    /// that.
    /// </summary>
    public static UIStateEntity? SurvivorPage(this UIStateContext states, TemplateId survivor) =>
        states.TryGetEntityWithStateAndActiveStateQuery(
            UIStateType.SurvivorInfoMenu,
            new(QueryType.MetaSurvivor, survivor)
        );
}

/// <summary>
/// The path goes from the list of survivors to a selected entry, to the page, and from there to the
/// day's HUD, not back to the list.
/// </summary>
public sealed class CreateDetailsSurvivorInfoTransitionsSystem(DioramaContexts contexts)
    : SurvivorTransitionsSystem(
        contexts,
        StateGroupType.SurvivorDetailsInfo,
        MetaMatcher.AllOf(MetaMatcher.SurvivorUnlocked).NoneOf(MetaMatcher.StrangerSurvivorSetup)
    )
{
    protected override void Create(MetaEntity survivor, StepSet set)
    {
        var template = survivor.SurvivorTemplate.TemplateId;
        // The systems for equipping and dismantling read the template id back from the group key
        // of this state by a cast. A key of another type would break them.
        var page = set.State(UIStateType.SurvivorInfoMenu, QueryType.MetaSurvivor, template);
        var selected = set.State(UIStateType.SurvivorDetailsItemSelected, QueryType.MetaSurvivor, template);
        set.Step(States.Screen(UIStateType.SurvivorDetailsUI), selected)
            .Click("SurvivorDetailsItemUI.EventTrigger", QueryType.MetaSurvivor, template, IdentifierType.TemplateId);
        set.Step(selected, page).Click("SurvivorDetailsItem_SelectionUI.Info_Button.button");
        set.Step(page, States.Screen(UIStateType.HUDDay))
            .Click("SurvivorInfoMenu.Pannel_Resize.Header.Close_PopUp_Button.button");
    }
}

/// <summary>
/// Makes the way over a survivor's card. A press on the card of somebody who is busy means his work instead.
/// </summary>
public sealed class CreateSurvivorInfoTransitionsSystem(DioramaContexts contexts)
    : CreateTransitionsSystem<CoreEntity>(
        contexts,
        StateGroupType.SurvivorInfo,
        contexts.Contexts.core,
        CoreMatcher
            .AllOf(CoreMatcher.Survivor, CoreMatcher.ActiveSurvivor, CoreMatcher.SurvivorStatus)
            .NoneOf(CoreMatcher.StrangerSurvivor),
        contexts.UIState.CreateCollector(UIStateMatcher.StateGroup.Added())
    )
{
    /// <summary>
    /// The key is the id of the survivor in the core context, while the page is found by the
    /// template id of the matching account in the meta context.
    /// </summary>
    protected override object KeyOf(CoreEntity survivor) => survivor.Survivor.SurvivorId;

    protected override bool Serves(CoreEntity survivor) => SurvivorService.IsAvailable(survivor);

    protected override void Create(CoreEntity survivor, StepSet set)
    {
        // Returning before the first set.State matters. The set then has no members, so the base
        // class calls Create again on its next run, and the StateGroup trigger brings such a run
        // when a page is added. A state left behind here would make the set count as done.
        if (
            Meta.AccountOf(survivor) is not { } account
            || States.SurvivorPage(account.SurvivorTemplate.TemplateId) is not { } page
        )
            return;

        var id = survivor.Survivor.SurvivorId;
        var selected = set.State(UIStateType.SurvivorSelected, QueryType.Survivor, id);
        set.Step(States.Screen(UIStateType.HUDDaySurvivorBar), selected)
            .Click(StepExtensions.SurvivorCard, QueryType.Survivor, id, IdentifierType.SurvivorId);
        set.Step(selected, page)
            .Click(
                "SurvivorPanelUI.SurvivorUI_Offset.SurvivorUI_Bone.Info.Info_Button.button",
                QueryType.Survivor,
                id,
                IdentifierType.SurvivorId
            );
    }
}

/// <summary>
/// Upgradable divides the unlocked survivors between this class and
/// CreateRushLevelUpSurvivorTransitionsSystem. When it comes or goes, one set is removed and the
/// other is made.
/// </summary>
public sealed class CreateLevelUpSurvivorTransitionsSystem(DioramaContexts contexts)
    : SurvivorTransitionsSystem(
        contexts,
        StateGroupType.SurvivorUpgrade,
        MetaMatcher.AllOf(MetaMatcher.SurvivorUnlocked, MetaMatcher.Upgradable)
    )
{
    protected override void Create(MetaEntity survivor, StepSet set)
    {
        var template = survivor.SurvivorTemplate.TemplateId;
        // The step returns to the page it starts from. Without a page the set stays empty, and a
        // later run tries again.
        if (States.SurvivorPage(template) is { } page)
            set.Step(page, page)
                .Click(LevelContent + "Survivor_LevelUp_Button_Offset.Survivor_LevelUp_Button.button")
                .Changes(new TransitionGameStateLevelUpSurvivor(template));
    }
}

/// <summary>
/// Serves those who are unlocked but not Upgradable. The rush ends in the same change of game state
/// as a plain level-up, only by way of a confirming popup.
/// </summary>
public sealed class CreateRushLevelUpSurvivorTransitionsSystem(DioramaContexts contexts)
    : SurvivorTransitionsSystem(
        contexts,
        StateGroupType.SurvivorRushUpgrade,
        MetaMatcher.AllOf(MetaMatcher.SurvivorUnlocked).NoneOf(MetaMatcher.Upgradable)
    )
{
    protected override void Create(MetaEntity survivor, StepSet set)
    {
        var template = survivor.SurvivorTemplate.TemplateId;
        // The page is looked up before the popup state is made, since a popup without steps would
        // count as a member and keep the base class from trying again.
        if (States.SurvivorPage(template) is not { } page)
            return;

        var popup = set.State(UIStateType.RushSurvivorLevelPopUp, QueryType.MetaSurvivor, template);
        set.Step(page, popup).Click(LevelContent + "Survivor_LevelUp_Bar_Offset.Survivor_Rush.button");
        set.Step(popup, page)
            .Click("ConfirmRushLevelUpSurvivorPopup.Panel_Resize.Rush_Button.button")
            .Changes(new TransitionGameStateLevelUpSurvivor(template));
    }
}

/// <summary>
/// Makes one way for each survivor: to the best weapon that nobody else carries, since nobody is to be disarmed for a
/// lesson. When a better one turns up, the way leads there.
/// </summary>
public sealed class CreateEquipWeaponTransitionsSystem(DioramaContexts contexts)
    : SurvivorWeaponTransitionsSystem(contexts, StateGroupType.EquipWeapon)
{
    /// <summary>
    /// Weapons carried by others are dropped before the best is picked, but the survivor's own
    /// stays in. If his own is rated 50 and a free one 40, his own wins and the last condition
    /// drops it, so no way is made. With a free one at 60, the way leads there. If no weapon
    /// qualifies, best is null and is dropped as well.
    /// </summary>
    protected override IEnumerable<SelectWeaponDependency> Wanted() =>
        from page in States.GetEntitiesWithState(UIStateType.SurvivorInfoMenu)
        where !page.IsDestroy
        let template = (TemplateId)page.StateGroup.GroupObject
        let survivor = Meta.TryGetEntityWithSurvivorTemplate(template)
        where survivor is not null
        let type = Meta.Balance.GetSurvivor(template).meta.equippableWeaponType
        let best = Meta.GetEntitiesWithWeaponType(type)
            .Where(weapon => weapon is { HasWeapon: true, HasMetaPowerRating: true, MetaPowerRating.Value: > 0 })
            .Where(weapon => !weapon.HasEquippedBy || weapon.EquippedBy.Value == survivor.id)
            .MaxBy(weapon => weapon.MetaPowerRating.Value)
        where best is { HasEquippedBy: false }
        select new SelectWeaponDependency(template, best.Weapon.Value, isForBestWeapon: true);

    /// <summary>
    /// The path goes from the page to the selected weapon and back to the page. Once the weapon is
    /// equipped it is no longer free, so the next run does not want this choice and its steps go.
    /// </summary>
    protected override void Create(SelectWeaponDependency choice, UIStateEntity page, StepSet set)
    {
        var selected = set.State(UIStateType.SelectedWeapon, QueryType.WeaponInSurvivorInfo, choice);
        set.Step(page, selected).Click(WeaponCard, QueryType.WeaponBarItem, choice.WeaponId, IdentifierType.WeaponId);
        set.Step(selected, page)
            .Click("SurvivorInfoMenu.EquipWeapon")
            .Changes(new TransitionGameStateEquipWeapon(choice.SurvivorTemplateId, choice.WeaponId));
    }
}

/// <summary>A weapon that can still be improved, and whose it is. It makes room for the next level.</summary>
public readonly record struct UpgradableWeapon(TemplateId Owner, WeaponId Weapon, int Level);

/// <summary>Makes the way to the improvement of each weapon that somebody carries: his page shows it.</summary>
public sealed class CreateUpgradeWeaponTransitionsSystem(DioramaContexts contexts)
    : CreateTransitionsSystem<MetaEntity>(
        contexts,
        StateGroupType.UpgradeWeapon,
        contexts.Contexts.meta,
        MetaMatcher.AllOf(
            MetaMatcher.Weapon,
            MetaMatcher.EquippedBy,
            MetaMatcher.TotalWeaponLevel,
            MetaMatcher.MaxWeaponUpgradeLevel
        ),
        contexts.UIState.CreateCollector(UIStateMatcher.StateGroup.Added())
    )
{
    /// <summary>
    /// The comparison is strict, so a weapon at level 9 of 10 is served and one at 10 of 10 is not.
    /// KeyOf and Create rely on the owner check here when they read the owner without one.
    /// </summary>
    protected override bool Serves(MetaEntity weapon) =>
        weapon.TotalWeaponLevel.Value < weapon.MaxWeaponUpgradeLevel.Value
        && OwnerOf(weapon) is { HasSurvivorTemplate: true };

    /// <summary>
    /// Each part of the key can replace the set: a weapon that changes hands gets a step on the new
    /// owner's page, and one that goes from level 3 to 4 gets a fresh step for level 4.
    /// </summary>
    protected override object KeyOf(MetaEntity weapon) =>
        new UpgradableWeapon(
            OwnerOf(weapon)!.SurvivorTemplate.TemplateId,
            weapon.Weapon.Value,
            weapon.TotalWeaponLevel.Value
        );

    /// <summary>
    /// If the owner has no page yet, nothing is made. The StateGroup trigger leads to another try
    /// when states are added.
    /// </summary>
    protected override void Create(MetaEntity weapon, StepSet set)
    {
        if (States.SurvivorPage(OwnerOf(weapon)!.SurvivorTemplate.TemplateId) is { } page)
            set.Step(page, page)
                .Click("SurvivorInfoMenu.Pannel_Resize.WeaponBar.Upgrade_Button.button")
                .Changes(new TransitionGameStateUpgradeWeapon());
    }

    /// <summary>
    /// EquippedBy holds the entity id of the owner, not a template id. The result is null if no
    /// entity has that id.
    /// </summary>
    MetaEntity? OwnerOf(MetaEntity weapon) => Meta.TryGetEntityWithId(weapon.EquippedBy.Value);
}

/// <summary>Makes one way in all: to the first weapon that nobody carries.</summary>
public sealed class CreateDismantleWeaponTransitionsSystem(DioramaContexts contexts)
    : SurvivorWeaponTransitionsSystem(contexts, StateGroupType.DismantleWeapon)
{
    readonly IGroup<MetaEntity> spare = contexts.Contexts.meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.Weapon, MetaMatcher.WeaponTemplate).NoneOf(MetaMatcher.EquippedBy)
    );

    /// <summary>
    /// Yields one choice at most. Without a spare weapon or a page it yields none, and ExecuteOnce
    /// then clears the group. The first page found will do, because the weapon belongs to nobody.
    /// </summary>
    protected override IEnumerable<SelectWeaponDependency> Wanted()
    {
        if (
            spare.FirstOrDefault() is { } weapon
            && States.GetEntitiesWithState(UIStateType.SurvivorInfoMenu).FirstOrDefault() is { } page
        )
            yield return new((TemplateId)page.StateGroup.GroupObject, weapon.Weapon.Value, isForBestWeapon: false);
    }

    protected override void Create(SelectWeaponDependency choice, UIStateEntity page, StepSet set)
    {
        // The choice is part of the state's query. Since isForBestWeapon is false here and true
        // for equipping, the two selected states differ even for the same weapon on the same page.
        var selected = set.State(UIStateType.SelectedWeapon, QueryType.WeaponInSurvivorInfo, choice);
        var dismantle = set.State(UIStateType.DismantleWeaponMenu);
        set.Step(page, selected).Click(WeaponCard, QueryType.WeaponBarItem, choice.WeaponId, IdentifierType.WeaponId);
        set.Step(selected, dismantle)
            .Click(
                "SurvivorDetailsWeaponBarItemUI.Consumable_Card.Equip_Tween.Equip.button",
                QueryType.WeaponBarItem,
                choice.WeaponId,
                IdentifierType.WeaponId
            );
        // The confirming click leads back to the page. The change names no weapon, so the
        // selection made earlier on the path has to stand.
        set.Step(dismantle, page)
            .Click("Dismantle_PopUp.Pannel_Resize.Buy_Button.button")
            .Changes(new TransitionGameStateDismantleWeapon());
    }
}

/// <summary>
/// Works like CreateTransitionsSystem, but the key is a whole choice and not an entity, as a choice
/// depends on comparing many weapons. A better weapon makes a new choice, so one run removes the
/// old steps and makes the new ones.
/// </summary>
public abstract class SurvivorWeaponTransitionsSystem(DioramaContexts contexts, StateGroupType group)
    : MultiContextReactiveSystem<DioramaContexts>(contexts)
{
    protected const string WeaponCard = "SurvivorDetailsWeaponBarItemUI.button";

    protected UIStateContext States => contexts.UIState;
    protected MetaContext Meta => contexts.Contexts.meta;

    /// <summary>
    /// EquippedBy needs a collector of its own, because the first matcher does not contain it and
    /// would miss a weapon that only changes hands.
    /// </summary>
    protected override ICollector[] GetTriggers(DioramaContexts contexts) =>
        [
            contexts.Contexts.meta.CreateCollector(
                MetaMatcher
                    .AllOf(MetaMatcher.Weapon, MetaMatcher.WeaponTemplate, MetaMatcher.MetaPowerRating)
                    .AddedOrRemoved()
            ),
            contexts.Contexts.meta.CreateCollector(MetaMatcher.EquippedBy.AddedOrRemoved()),
            contexts.Contexts.meta.CreateCollector(MetaMatcher.SurvivorUnlocked.AddedOrRemoved()),
        ];

    /// <summary>
    /// Each choice becomes a group key, so it is compared by value, and equal ones count once.
    /// </summary>
    protected abstract IEnumerable<SelectWeaponDependency> Wanted();
    protected abstract void Create(SelectWeaponDependency choice, UIStateEntity page, StepSet set);

    protected override void ExecuteOnce()
    {
        // The set is filled before the loops start, so that the states they add or mark cannot
        // disturb a query that is still running over the same context.
        var wanted = Wanted().ToHashSet();
        foreach (var member in States.GetEntitiesWithStateGroup(group))
        {
            // The cast requires that every member of this group has a SelectWeaponDependency as
            // its key. Steps with another kind of key must not be put into the group.
            if (!wanted.Contains((SelectWeaponDependency)member.StateGroup.GroupObject))
                member.IsDestroy = true;
        }
        foreach (var choice in wanted)
        {
            // A choice whose page is missing is passed over and gets no members, so a later run
            // can still make its steps.
            if (
                States.GetEntitiesWithStateGroupQuery(group, choice).Count == 0
                && States.SurvivorPage(choice.SurvivorTemplateId) is { } page
            )
                Create(choice, page, new(States, group, choice));
        }
    }
}
