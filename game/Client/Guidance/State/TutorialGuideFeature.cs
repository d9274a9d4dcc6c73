using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Says the sentences that quests can have for their beginning and their end.</summary>
[Children(
    typeof(QuestStartTutorialGuideSystem),
    typeof(QuestEndTutorialGuideSystem),
    typeof(SetTutorialGuideActiveSystem),
    typeof(SetTutorialGuideActiveOnMenuSystem)
)]
public sealed partial class TutorialGuideFeature : Feature;

public sealed class QuestStartTutorialGuideSystem(
    MetaContext meta,
    UIContext ui,
    IMenuService menus,
    GuidanceSwitch guidance
) : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.QuestTemplateId;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(MetaEntity quest)
    {
        if (
            !guidance.IsOn
            || quest.QuestTemplateId.Value.IsEmpty()
            || quest.IsQuestCompleted
            || context.Balance.GetQuest(quest.QuestTemplateId.Value).guideStartString is not { Length: > 0 } text
        )
            return;

        var guide = ui.CreateEntity();
        guide.AddTutorialGuide(text, "");
        guide.AddTutorialGuideActiveOnMenuActive(menus.HUD_Day);
    }
}

/// <summary>
/// Says its sentence at once, whatever screen is open. A quest that was over before the game started has had it.
/// </summary>
public sealed class QuestEndTutorialGuideSystem(MetaContext meta, UIContext ui, GuidanceSwitch guidance)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    readonly HashSet<MetaEntityId> open = [];

    protected override IMatcher<MetaEntity> Matcher =>
        MetaMatcher.AllOf(MetaMatcher.QuestProgress, MetaMatcher.Quest, MetaMatcher.QuestBalanceValues);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(MetaEntity quest)
    {
        if (!quest.IsQuestCompleted)
        {
            open.Add(quest.id);
            return;
        }
        if (
            !open.Remove(quest.id)
            || !guidance.IsOn
            || quest.QuestBalanceValues.Value.guideFinishString is not { Length: > 0 } text
        )
            return;

        ui.CreateEntity().AddTutorialGuide(text, "");
    }
}

public sealed class SetTutorialGuideActiveSystem(UIContext ui) : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AllOf(UIMatcher.TutorialGuide).NoneOf(UIMatcher.TutorialGuideActiveOnMenuActive);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(UIEntity guide) => guide.IsTutorialGuideActive = true;
}

/// <summary>
/// Shows a text that belongs to a screen as soon as no other screen covers that one, and any newcomer has been welcomed:
/// the figure that speaks would hide his card. Who asks for a mission waits for the morning, since nobody can be sent in
/// the evening.
/// </summary>
public sealed class SetTutorialGuideActiveOnMenuSystem(UIContext ui, CoreContext core, MetaContext meta)
    : IExecuteSystem
{
    readonly IGroup<UIEntity> guides = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.TutorialGuide, UIMatcher.TutorialGuideActiveOnMenuActive)
    );
    readonly IGroup<MetaEntity> quests = meta.GetGroup(MetaMatcher.QuestTemplateId);

    public void Execute()
    {
        foreach (var guide in guides)
        {
            var quest = quests.FirstOrDefault(quest =>
                ValuesOf(quest).guideStartString == guide.TutorialGuide.LocaText
            );
            var asksForMission = quest is not null && ValuesOf(quest).type == QuestTypes.MissionCollect;
            guide.IsTutorialGuideActive =
                !ui.IsNewSurvivorRewardUI
                && ui.TryGetEntityWithUIMenuConfig(guide.TutorialGuideActiveOnMenuActive.TargetMenuConfig)
                    is { IsUIMenuActive: true }
                && !(core.EveningEntity is not null && asksForMission);

            // Who starts the game in a night hears of his quest in the morning, and the night may have brought it.
            guide.IsDestroy |= quest is { IsQuestCompleted: true };
        }
    }

    QuestBalanceValues ValuesOf(MetaEntity quest) => meta.Balance.GetQuest(quest.QuestTemplateId.Value);
}
