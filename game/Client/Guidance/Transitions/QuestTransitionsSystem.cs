/*
 * Makes the steps for the buttons of the quest menu and for buying another village worker. The two
 * quest classes share AddWay and differ in matcher, key and effect: a quest that gains
 * QuestCompleted leaves the first matcher, and once it fits the second its collecting step
 * appears. CreateBuyWorkerTransitionsSystem stands apart and goes through a popup of its own.
 */
using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

public abstract class QuestTransitionsSystem(
    DioramaContexts contexts,
    StateGroupType group,
    IMatcher<MetaEntity> matcher
) : CreateTransitionsSystem<MetaEntity>(contexts, group, contexts.Contexts.meta, matcher)
{
    /// <summary>
    /// The step leads from the menu back to itself and carries a scroll action for the quest list.
    /// It is returned so that the caller can add a change of game state.
    /// </summary>
    protected UIStateEntity AddWay(StepSet set, UIQuery control)
    {
        var menu = States.Screen(UIStateType.QuestMenu);
        var way = set.Step(menu, menu).Click(control);
        way.AddTransitionScrollAction(new() { id = "HUD_Day.Quest.ScrollRect" });
        return way;
    }
}

/// <summary>Makes the steps to the button by which a player asks to be led to a quest's goal.</summary>
public sealed class CreateStartQuestTutorialTransitionsSystem(DioramaContexts contexts)
    : QuestTransitionsSystem(
        contexts,
        StateGroupType.StartQuestTutorial,
        MetaMatcher.AllOf(MetaMatcher.Quest).NoneOf(MetaMatcher.QuestCompleted, MetaMatcher.HiddenQuest)
    )
{
    protected override object KeyOf(MetaEntity quest) => quest.Quest.QuestId;

    protected override void Create(MetaEntity quest, StepSet set) =>
        AddWay(
            set,
            new("QuestSlotMenuItemUI.HotlinkButton", QueryType.Quest, quest.Quest.QuestId, IdentifierType.QuestId)
        );
}

public sealed class CreateFinishQuestTransitions(DioramaContexts contexts)
    : QuestTransitionsSystem(
        contexts,
        StateGroupType.FinishQuest,
        MetaMatcher
            .AllOf(MetaMatcher.Quest, MetaMatcher.QuestCompleted, MetaMatcher.QuestTemplateId)
            .NoneOf(MetaMatcher.QuestCollected)
    )
{
    /// <summary>
    /// The collect button is looked up by template id, so the key is that id too, while the change
    /// of game state takes the QuestId.
    /// </summary>
    protected override object KeyOf(MetaEntity quest) => quest.QuestTemplateId.Value;

    protected override void Create(MetaEntity quest, StepSet set) =>
        AddWay(
                set,
                new(
                    "QuestSlotMenuItemUI.CollectButton",
                    QueryType.Quest,
                    quest.QuestTemplateId.Value,
                    IdentifierType.TemplateId
                )
            )
            .Changes(new TransitionGameStateFinishQuest(quest.Quest.QuestId));
}

public sealed class CreateBuyWorkerTransitionsSystem(DioramaContexts contexts)
    : CreateTransitionsSystem<CoreEntity>(
        contexts,
        StateGroupType.BuyVillageWorker,
        contexts.Contexts.core,
        CoreMatcher.MaxVillageWorkers
    )
{
    const string Popup = "ConfirmVillageWorkerPurchasePopup.Pannel_Resize.";

    /// <summary>
    /// An empty shop fails the list pattern and gives no steps. If the last item requires 4
    /// workers, the steps exist at a maximum of 4 and go at 5.
    /// </summary>
    protected override bool IsPossible =>
        Core.HasMaxVillageWorkers
        && Meta.Balance.GetVillageWorkersShop().shopItems is [.., var last]
        && Meta.Balance.GetVillageWorkerUnlockBalanceValues(last).requiredWorkers >= Core.MaxVillageWorkers.Value;

    /// <summary>
    /// One constant key means one set for the village, which stays in place when the number of
    /// workers changes.
    /// </summary>
    protected override object KeyOf(CoreEntity village) => 0;

    protected override void Create(CoreEntity village, StepSet set)
    {
        var (hud, popup) = (States.Screen(UIStateType.HUDDay), set.State(UIStateType.BuyVillageWorkerPopUp));
        set.Step(hud, popup)
            .Click(
                "Hud_Day.Element_Content.Top Left.Resources_Overview.Primary_Resources.Builder_Tool.Add_Button.button"
            );
        set.Step(popup, hud)
            .Click(Popup + "Membership_Benefits.Buy_Button.button")
            .Changes(new TransitionGameStateAddVillageWorker());
        // Closing gives a way out of the popup without a purchase.
        set.Step(popup, hud).Click(Popup + "Close_Button.button");
    }
}
