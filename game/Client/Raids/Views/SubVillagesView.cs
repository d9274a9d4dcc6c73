using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The player's outposts on the map, those to come as well.</summary>
public sealed class SubVillagesView : MetaEntityGroupStateView<SubVillageView>, ISubVillageEventListener
{
    public Transform? ItemParent;

    protected override Transform UseAsParent => ItemParent ?? base.UseAsParent;

    public void SubVillageAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    /// <summary>On a map that has a place of its name, an outpost stands there.</summary>
    protected override void AdjustStateViewAfterSetup(SubVillageView outpost)
    {
        if (
            Transform.Find($"Places/{outpost.subVillageMappingId.Value}") is RectTransform place
            && outpost.Transform is RectTransform view
        )
            view.AnchoredPosition = place.AnchoredPosition;
    }

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.SubVillage;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddSubVillageEventListener(this);
}
