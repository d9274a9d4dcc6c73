using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps the publisher's quests above the game's own, and asks for new ones when the list opens.</summary>
public sealed class ParleyQuestsUIBehaviour : UIListenerBaseBehaviour, IQuestSlotEventListener
{
    public Transform ParleyQuestsParent = null!;

    public void QuestSlotAddedOrRemoved(ICollection<MetaEntityId> entityIds) => UpdateSorting();

    public void UpdateSorting() => ParleyQuestsParent.SetAsFirst();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddQuestSlotEventListener(this);
        UpdateSorting();
        CampaignQuests.Refresh();
    }
}
