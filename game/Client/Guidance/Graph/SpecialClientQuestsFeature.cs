/*
 * Gives two lessons of the client's own, on changing a weapon and on clicking a quest, and points
 * hands at two buttons. A flag in the player settings limits each lesson, and its create system
 * reads that flag before it starts anything. The weapon lesson is a hidden quest, and its flag is
 * set when that quest is completed or a survivor is seen with a weapon that isn't his default. The
 * click lesson makes no quest: it sets the guidance's target on an existing step and marks that
 * step, until an active tutorial quest takes over. Neither lesson starts while a tutorial quest is
 * active or all of them are ignored.
 */
namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Lessons that the client gives by itself.</summary>
[Children(
    typeof(UpdatePlayerSettingsOnNonDefaultWeaponEquippedSystem),
    typeof(CreateWeaponEquipTutorialSystem),
    typeof(DestroyWeaponEquipQuestSystem),
    typeof(PointAtUnitShopSystem),
    typeof(PointAtFindRaidMatchSystem),
    typeof(CreateClickQuestTutorialSystem),
    typeof(DestroyClickQuestTutorialSystem)
)]
public sealed partial class SpecialClientQuestsFeature : Feature;

public static class ClientLessons
{
    /// <summary>
    /// Both strings are keys under which the player settings keep a flag. A key that isn't stored
    /// reads as false, so renaming one would give its lesson again to players who have had it.
    /// </summary>
    public const string WeaponEquipped = "FinishedEquipWeaponTutorial";
    public const string QuestClicked = "FinishedClickQuestTutorial";

    /// <summary>
    /// The lesson's quest is created from this template and recognised by it on completion, so both
    /// places must use the same one.
    /// </summary>
    public static readonly TemplateId WeaponEquipQuest = new("json/quests/Quest_Weapon_Equip_01");
}

/// <summary>
/// Counts the weapon lesson as learnt once a survivor holds a weapon whose template differs from
/// the default in his balance entry, whether or not the lesson was ever shown. A default weapon, or
/// a holder that isn't found or has no survivor template, leaves the flag as it is.
/// </summary>
public sealed class UpdatePlayerSettingsOnNonDefaultWeaponEquippedSystem(
    MetaContext meta,
    IPlayerSettingsService settings
) : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher =>
        MetaMatcher.AllOf(MetaMatcher.Weapon, MetaMatcher.WeaponTemplate, MetaMatcher.EquippedBy);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(MetaEntity weapon)
    {
        if (
            !settings.Get(ClientLessons.WeaponEquipped, false)
            && context.TryGetEntityWithId(weapon.EquippedBy.Value) is { HasSurvivorTemplate: true } survivor
            && context.Balance.GetSurvivor(survivor.SurvivorTemplate.TemplateId).meta.defaultWeaponTemplateId
                != weapon.WeaponTemplate.Value.value
        )
            settings.Change(ClientLessons.WeaponEquipped, true);
    }
}

/// <summary>
/// Teaches how to change weapons when a better one lies ready, and the player has never given anybody one.
/// </summary>
public sealed class CreateWeaponEquipTutorialSystem(
    DioramaContexts contexts,
    IPlayerSettingsService settings,
    IQuestFactory quests,
    IUtcTimeService utcTime
) : MultiContextReactiveSystem<DioramaContexts>(contexts)
{
    // When the game starts, no lesson is active yet. One of the story still comes first, and this one is given only once.
    readonly IGroup<MetaEntity> open = contexts.Contexts.meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.Quest, MetaMatcher.QuestTemplateId).NoneOf(MetaMatcher.QuestCollected)
    );

    protected override ICollector[] GetTriggers(DioramaContexts contexts) =>
        [
            contexts.Contexts.meta.CreateCollector(MetaMatcher.Weapon.Added()),
            contexts.Contexts.meta.CreateCollector(MetaMatcher.ActiveTutorialQuest.AddedOrRemoved()),
            contexts.Contexts.meta.CreateCollector(MetaMatcher.BetterWeaponAvailable.Added()),
            contexts.Contexts.meta.CreateCollector(MetaMatcher.IgnoreAllTutorialQuests.Removed()),
            contexts.Contexts.core.CreateCollector(
                CoreMatcher.AllOf(CoreMatcher.Survivor).NoneOf(CoreMatcher.StrangerSurvivor).Added()
            ),
        ];

    protected override void ExecuteOnce()
    {
        var (core, meta) = (contexts.Contexts.core, contexts.Contexts.meta);
        // None of these checks writes anything, so an attempt that ends here can be repeated at
        // the next trigger.
        if (
            meta.ActiveTutorialQuestEntity is not null
            || meta.IsIgnoreAllTutorialQuests
            || settings.Get(ClientLessons.WeaponEquipped, false)
            || open.Any(quest => meta.Balance.GetQuest(quest.QuestTemplateId.Value).tutorial)
        )
            return;

        // Availability of a better weapon is noted on the meta account, not on the core survivor,
        // so each survivor is mapped to his account first. One without an account fails the
        // pattern, and the first match in group order is taken.
        var survivor = core.GetGroup(CoreMatcher.AllOf(CoreMatcher.ActiveSurvivor).NoneOf(CoreMatcher.StrangerSurvivor))
            .Select(meta.AccountOf)
            .FirstOrDefault(account => account is { IsBetterWeaponAvailable: true });
        if (survivor is null)
            return;

        var config = new QuestConfig
        {
            questId = new(-1),
            currentQuest = ClientLessons.WeaponEquipQuest,
            goalAmount = 1,
        };
        // The objective is overridden with the template of the survivor found above, so the lesson
        // is about him. If no quest comes back, nothing is overridden. The flag isn't set here but
        // on completion or when the weapon is equipped.
        quests
            .CreateQuest(meta, config, utcTime, hiddenQuest: true)
            ?.AddOverrideQuestObjective(survivor.SurvivorTemplate.TemplateId);
    }
}

public sealed class DestroyWeaponEquipQuestSystem(MetaContext meta, IPlayerSettingsService settings)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher =>
        MetaMatcher.AllOf(MetaMatcher.QuestTemplateId, MetaMatcher.QuestCompleted);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(MetaEntity quest)
    {
        // Completed quests of every template arrive here, and only the lesson's own may be
        // destroyed.
        if (quest.QuestTemplateId.Value != ClientLessons.WeaponEquipQuest)
            return;

        quest.IsDestroy = true;
        // Without the flag, the create system could give the lesson again as soon as a better
        // weapon turns up.
        settings.Change(ClientLessons.WeaponEquipped, true);
    }
}

/// <summary>
/// Points a hand at a button, without leading the player there: the hand comes with the button's screen, and goes with
/// it.
/// </summary>
public abstract class PointAtButtonSystem(UIContext ui, IMatcher<UIEntity> menu, string control)
    : ContextReactiveSystem<UIEntity, UIContext>(ui)
{
    /// <summary>
    /// The screen counts only while its entity also has UIMenuActive. With the event below, the
    /// system runs both when the screen becomes active and when it stops being so.
    /// </summary>
    protected override IMatcher<UIEntity> Matcher => UIMatcher.AllOf(menu, UIMatcher.UIMenuActive);
    protected override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    /// <summary>
    /// The entity that asks for the hand and carries its query. Null means that no hand is wanted,
    /// and then a change of screen does nothing.
    /// </summary>
    protected abstract ButtonEntity? Wish { get; }

    protected override void ExecuteOnce()
    {
        if (Wish is not { } wish)
            return;

        // Whether the wish has a query tells if its hand is already placed. With no active screen,
        // a wish with a query is destroyed, while one without stays and waits for the screen. With
        // an active screen, a wish without a query gets one, and one that has it is left alone, so
        // the query is never added twice.
        if (context.GetGroup(CachedMatcher).count == 0)
        {
            if (wish.HasEntityQuery)
                wish.IsDestroy = true;
        }
        else if (!wish.HasEntityQuery)
        {
            wish.AddEntityQuery(new() { id = control });
            wish.IsTutorialHandQuery = true;
        }
    }
}

public sealed class PointAtUnitShopSystem(UIContext ui, ButtonContext buttons)
    : PointAtButtonSystem(ui, UIMatcher.HUD_Day, "HUD_Day.UnitShop_Button")
{
    protected override ButtonEntity? Wish => buttons.ClickUnitShopEntity;
}

public sealed class PointAtFindRaidMatchSystem(UIContext ui, ButtonContext buttons)
    : PointAtButtonSystem(ui, UIMatcher.Galaxy_UI, "GalaxyUI.Find_Match_Button.button")
{
    protected override ButtonEntity? Wish => buttons.ClickFindRaidMatchEntity;
}

/// <summary>
/// Shows the player where to ask for the way to any other quest, once the story's lessons are over.
/// </summary>
public sealed class CreateClickQuestTutorialSystem(DioramaContexts contexts, IPlayerSettingsService settings)
    : MultiContextReactiveSystem<DioramaContexts>(contexts)
{
    // The lesson would lock the buttons that claim rewards, so it waits while a quest is finished but not yet claimed.
    readonly IGroup<MetaEntity> finished = contexts.Contexts.meta.GetGroup(
        MetaMatcher
            .AllOf(MetaMatcher.Quest, MetaMatcher.QuestCompleted)
            .NoneOf(MetaMatcher.QuestCollected, MetaMatcher.HiddenQuest, MetaMatcher.Destroy)
    );

    /// <summary>
    /// These events can each turn one of the conditions in ExecuteOnce in the lesson's favour: a
    /// reward is claimed, a screen opens, a transition ends, the day begins. A condition added
    /// there needs its trigger here, or the lesson may not be tried when it is met.
    /// </summary>
    protected override ICollector[] GetTriggers(DioramaContexts contexts) =>
        [
            contexts.Contexts.meta.CreateCollector(MetaMatcher.QuestCollected.Added()),
            contexts.Contexts.meta.CreateCollector(
                MetaMatcher
                    .AllOf(MetaMatcher.Quest, MetaMatcher.QuestTemplateId)
                    .NoneOf(MetaMatcher.QuestCompleted)
                    .Added()
            ),
            contexts.UI.CreateCollector(UIMatcher.AllOf(UIMatcher.QuestMenu, UIMatcher.UIMenuActive).Added()),
            contexts.UI.CreateCollector(UIMatcher.AllOf(UIMatcher.HUD_Day, UIMatcher.UIMenuActive).Added()),
            contexts.UIState.CreateCollector(UIStateMatcher.ActiveTransition.Removed()),
            contexts.Contexts.meta.CreateCollector(MetaMatcher.ActiveTutorialQuest.Removed()),
            contexts.Contexts.meta.CreateCollector(MetaMatcher.IgnoreAllTutorialQuests.Removed()),
            contexts.Contexts.core.CreateCollector(CoreMatcher.Day.Added()),
        ];

    protected override void ExecuteOnce()
    {
        var (core, meta, states) = (contexts.Contexts.core, contexts.Contexts.meta, contexts.UIState);
        if (
            meta.ActiveTutorialQuestEntity is not null
            || meta.IsIgnoreAllTutorialQuests
            || states.ActiveTransitionEntity is not null
            || !core.IsDay
            || contexts.UI is not ({ QuestMenuEntity.IsUIMenuActive: true } or { HUD_DayEntity.IsUIMenuActive: true })
            || settings.Get(ClientLessons.QuestClicked, false)
            || finished.count > 0
            || meta.GetGroup(
                    MetaMatcher
                        .AllOf(MetaMatcher.Quest, MetaMatcher.QuestBalanceValues)
                        .NoneOf(MetaMatcher.QuestCompleted)
                )
                .Any(quest => quest.QuestBalanceValues.Value.tutorial)
        )
            return;

        // Locked slots are dropped and the order of the balance is kept, so the check below sees
        // the quest of the first unlocked slot. With the first slot locked and the second open,
        // that is the second's quest. An unlocked slot whose quest isn't found stays in the list
        // as null.
        var quests = meta
            .Balance.GetQuestSlots()
            .slotTemplateIds.Select(slot => meta.TryGetEntityWithQuestSlotTemplateId(slot))
            .Where(slot => slot is { HasQuestSlot: true, QuestSlot.Unlocked: true })
            .Select(slot => meta.TryGetEntityWithQuest(slot!.QuestSlot.QuestId))
            .ToList();
        // The story's next quest is on its way. Without it, the lesson would lead to the quest of the day and lock the
        // button of the story.
        if (quests is [{ IsQuestCollected: true }, ..])
            return;

        // Quests that are missing, completed or collected are passed over. The query is lazy, so
        // steps are looked up only until the first quest that has one.
        var open = quests
            .Where(quest => quest is { IsQuestCompleted: false, IsQuestCollected: false })
            .Select(quest => WayToShow(quest!.Quest.QuestId))
            .FirstOrDefault(step => step is not null);
        // Written before the result is checked, so the lesson is spent even if no open quest has a
        // step to show.
        settings.Change(ClientLessons.QuestClicked, true);
        if (open is null)
            return;

        // The target leads the player to the step. The mark on the same step lets the destroy
        // system find it again later.
        states.ReplaceTargetTransition(open, true);
        states.SetClickTutorialQuestTransition(open);
    }

    /// <summary>
    /// No step gives null, one gives that step, and two or more throw, since the lesson couldn't
    /// tell which to show.
    /// </summary>
    UIStateEntity? WayToShow(QuestId quest) =>
        contexts.UIState.GetEntitiesWithStateGroupQuery(StateGroupType.StartQuestTutorial, quest) is var steps
        && steps.Count > 1
            ? throw new InvalidOperationException("StartQuestTutorial stateGroup can't have more then one transition!")
            : steps.FirstOrDefault();
}

public sealed class DestroyClickQuestTutorialSystem(MetaContext meta, UIStateContext states)
    : ContextReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.ActiveTutorialQuest;

    protected override void ExecuteOnce()
    {
        if (states.ClickTutorialQuestTransitionEntity is not { } step)
            return;

        // The target may have moved to another step by now, and that one must keep it. The
        // lesson's mark goes in either case.
        if (step.HasTargetTransition)
            states.UnsetTargetTransition();
        states.UnsetClickTutorialQuestTransition();
    }
}
