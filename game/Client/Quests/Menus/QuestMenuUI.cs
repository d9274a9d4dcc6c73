/*
 * Counts what the quest menu has to show, unlocked slots plus quests that stand alone, and sets
 * the menu's height by it. The count is taken on initialization and again at each slot or quest
 * event, and CleanUp restores the default height.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes the menu lower while it has only one quest to show.</summary>
public sealed class QuestMenuUI : UIListenerBaseBehaviour, IQuestSlotEventListener, IQuestEventListener
{
    public RectTransform? menuTransform;
    public float defaultHeight = 261.45f;
    public float heightForSingleQuestSlot = 161.45f;
    /// <summary>
    /// While this is set, SetHeight changes nothing, not even in CleanUp.
    /// </summary>
    public bool disableDynamicQuestMenuHeight;

    public void CloseQuestMenu() => Singletons.MenuService.CloseQuestMenu();

    public void QuestSlotAddedOrRemoved(ICollection<MetaEntityId> entityIds) => UpdateHeight();

    public void QuestAddedOrRemoved(ICollection<MetaEntityId> entityIds) => UpdateHeight();

    public override void CleanUp()
    {
        base.CleanUp();
        SetHeight(defaultHeight);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.ReplaceQuestSlotEventListener(this);
        listener.AddQuestEventListener(this);
        UpdateHeight();
    }

    /// <summary>
    /// One unlocked slot and no lone quest make 1, which gives the lower height, as 0 does; one of
    /// each makes 2 and the default height. StandsAlone leaves out quests that a slot holds, so
    /// none counts twice.
    /// </summary>
    void UpdateHeight() =>
        SetHeight(
            Meta.GetGroup(MetaMatcher.QuestSlot).Count(slot => slot.QuestSlot.Unlocked)
                + Meta.GetGroup(MetaMatcher.Quest).Count(QuestsView.StandsAlone)
            > 1
                ? defaultHeight
                : heightForSingleQuestSlot
        );

    void SetHeight(float height)
    {
        if (!disableDynamicQuestMenuHeight && Alive(menuTransform) is { } menu)
            menu.Height = height;
    }
}
