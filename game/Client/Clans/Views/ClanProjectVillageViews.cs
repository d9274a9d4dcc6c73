using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Each building of the clan's village, with the project that stands for it.</summary>
public sealed class ClanProjectVillageViews
    : MetaEntityGroupStateView<ClanProjectView>,
        IClanProjectSubTypeEventListener
{
    /// <summary>Where the buildings go, if not under this view.</summary>
    public Transform? ClanProjectBuildingItemParent;

    protected override Transform UseAsParent => ClanProjectBuildingItemParent ?? base.UseAsParent;

    public void ClanProjectSubTypeAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.ClanProjectSubType;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddClanProjectSubTypeEventListener(this);
}

/// <summary>Asks the server for the latest about the clan.</summary>
public sealed class ClanProjectContributionUIBehaviour : UIListenerBaseBehaviour
{
    public void GetClanInfo() => NewAction().IsGetClanInfoMessageAction = true;

    protected override void Initialize(IListenerHandle listener) { }
}
