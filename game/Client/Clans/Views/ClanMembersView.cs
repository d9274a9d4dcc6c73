/*
 * Lists the members of one clan, in known order or sorted by trophies or contribution score.
 * Setting ClanId, or a change among the members, leads to PublicClanMemberInfoAddedOrRemoved,
 * which counts those that pass Filter and recreates the views. RequireEntityIdForIndex settles
 * which member belongs at an index.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public enum ClanMemberSortTypes
{
    None = 0,
    Trophies = 1,
    ContributionScore = 2,
}

public sealed class ClanMembersView
    : MetaEntityGenericScrollSnapGroupStateView<ClanMemberView>,
        IPublicClanMemberInfoEventListener
{
    public ClanMemberSortTypes SortBy;
    public Transform? BuildMenuItemParent;

    [SceneIgnore]
    public ClanId ClanId
    {
        get;
        set
        {
            field = value;
            // The new id is stored first because Filter compares against it. Setting the same id
            // again also rebuilds the list.
            PublicClanMemberInfoAddedOrRemoved(GetEntityIds());
        }
    }

    protected override Transform UseAsParent => BuildMenuItemParent ?? base.UseAsParent;

    /// <summary>Members who are equal keep the order in which they are known.</summary>
    public override MetaEntityId RequireEntityIdForIndex(int index)
    {
        // Queried and sorted anew on each call. With trophies of 300, 500 and no player info,
        // index 0 is the 500 and index 2 the one without, counted as 0. An index past the last
        // member throws.
        IEnumerable<MetaEntity> members = Meta.GetEntitiesWithPublicClanMemberInfo(ClanId);
        return (
            SortBy switch
            {
                ClanMemberSortTypes.Trophies => members.OrderByDescending(member =>
                    member.HasPublicPlayerInfo ? member.PublicPlayerInfo.trophies : 0
                ),
                ClanMemberSortTypes.ContributionScore => members.OrderByDescending(member =>
                    member.PublicClanMemberInfo.clanProjectContributionDetails?.contributionScore ?? 0
                ),
                _ => members,
            }
        )
            .ElementAt(index)
            .id;
    }

    public void PublicClanMemberInfoAddedOrRemoved(ICollection<MetaEntityId> entityIds)
    {
        // Must select the same members as the lookup by clan in RequireEntityIdForIndex, or the
        // count would not fit the indexes.
        MetaEntityId[] members = [.. entityIds.Where(Filter)];
        UpdateCount(members.Length);
        ComponentAddedOrRemoved(members);
        RecreateViews();
    }

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddPublicClanMemberInfoEventListener(this);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.PublicClanMemberInfo;

    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasPublicClanMemberInfo: true } member && member.PublicClanMemberInfo.clanId == ClanId;
}
