using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The player's outposts on the map, those to come as well.</summary>
public sealed class SubVillagesView : MetaEntityGroupStateView<SubVillageView>, ISubVillageEventListener
{
    public Transform? ItemParent;

    protected override Transform UseAsParent => ItemParent ?? base.UseAsParent;

    public void SubVillageAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.SubVillage;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddSubVillageEventListener(this);
}
