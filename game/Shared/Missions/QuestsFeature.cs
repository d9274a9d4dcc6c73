/*
 * Checks the open milestone quests against the state of the village and its survivors when one of
 * the watched components changes. For each open quest the system asks QuestRules whether the
 * objective is reached, passing itself as the source of facts through IMilestoneFacts, and reports
 * the outcome to the quest factory. The interface members read live entities and keep no counts
 * between runs.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(UpdateMilestoneQuestsSystem))]
public sealed partial class QuestsFeature : Feature;

/// <summary>Milestones describe a state, so they are counted here. The server counts the quests that collect events.</summary>
sealed class UpdateMilestoneQuestsSystem(CoreContext core, MetaContext meta, IQuestFactory factory)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.Date),
        core.CreateCollector(CoreMatcher.Building),
        core.CreateCollector(CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Level)),
        core.CreateCollector(CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Upgrade)),
        meta.CreateCollector(MetaMatcher.Quest),
        core.CreateCollector(CoreMatcher.MaxVillageWorkers),
        meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.Level)),
        meta.CreateCollector(MetaMatcher.EquippedBy),
        meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked))
    ),
        IMilestoneFacts
{
    /// <summary>
    /// Completed quests leave this group, so a finished milestone isn't checked again unless its
    /// flag is cleared.
    /// </summary>
    readonly IGroup<MetaEntity> openQuests = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.Quest, MetaMatcher.QuestBalanceValues).NoneOf(MetaMatcher.QuestCompleted)
    );
    readonly IGroup<MetaEntity> survivors = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked).NoneOf(MetaMatcher.SurvivorLocked)
    );

    protected override void ExecuteOnce()
    {
        if (core.IsStrangerVillage)
            return;

        foreach (var quest in openQuests)
        {
            var values = quest.QuestBalanceValues.Value;
            // Relies on DismantleWeaponCollect being the highest valid quest type; a type added
            // after it throws here until this bound is moved.
            if (values.type > QuestTypes.DismantleWeaponCollect)
                throw new ArgumentException($"{(int)values.type} is an invalid QuestTypes argument");

            var objective = quest.HasOverrideQuestObjective
                ? quest.OverrideQuestObjective.OverriddenQuestObjective
                : values.objectiveId;
            // A reached quest is completed outright. Otherwise a positive count is passed on as an
            // amount, and QuestFactory ignores it if it isn't above the current one, so losing a
            // building doesn't lower the progress.
            if (QuestRules.IsReached(values, objective, this))
                factory.UpdateQuestProgress(meta, quest.Quest.QuestId, completed: true);
            else if (QuestRules.Count(values, this) is > 0 and var amount)
                factory.UpdateQuestProgress(meta, quest.Quest.QuestId, amount);
        }
    }

    /// <summary>
    /// With no date yet, -1 stays below day 0.
    /// </summary>
    int IMilestoneFacts.Day => core.HasDate ? core.Date.Day : -1;

    int IMilestoneFacts.Workers => core.HasMaxVillageWorkers ? core.MaxVillageWorkers.Value : 0;

    int IMilestoneFacts.CountBuildings(QuestBalanceValues quest)
    {
        var count = 0;
        foreach (var building in core.GetEntitiesWithBuildingAndBuildingClass(quest.buildingClass))
        {
            // A building without a Level component counts as level 0.
            if (QuestRules.CountsBuilding(quest, building.HasLevel ? building.Level.Value : 0, building.HasUpgrade))
                count++;
        }

        return count;
    }

    int IMilestoneFacts.CountSurvivors(int level)
    {
        var count = 0;
        foreach (var survivor in survivors)
        {
            if (HasLevel(survivor, level))
                count++;
        }

        return count;
    }

    bool IMilestoneFacts.HasLevel(TemplateId survivor, int level) =>
        HasLevel(meta.TryGetEntityWithSurvivorTemplate(survivor), level);

    /// <summary>
    /// False for a survivor with no entity, as the pattern needs a non-null match.
    /// </summary>
    bool IMilestoneFacts.IsWellArmed(TemplateId survivor) =>
        meta.TryGetEntityWithSurvivorTemplate(survivor) is { IsBetterWeaponAvailable: false };

    static bool HasLevel(MetaEntity? survivor, int level) =>
        survivor is { HasLevel: true } && survivor.Level.Value >= level;
}
