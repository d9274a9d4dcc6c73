using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What the clan's finished projects give to each member.</summary>
public sealed class ClanProjectBonusViews
    : MetaEntityGenericScrollSnapGroupStateView<ClanProjectBonusView>,
        IBonusEventListener
{
    public Transform? BonusesItemParent;

    protected override Transform UseAsParent => BonusesItemParent ?? base.UseAsParent;

    public override MetaEntityId RequireEntityIdForIndex(int index) => Meta.GetEntityWithClanBonusIndex(index).id;

    /// <summary>
    /// A better bonus can replace another without changing the length of the list, so all views are made anew.
    /// </summary>
    public void BonusAddedOrRemoved(ICollection<MetaEntityId> entityIds)
    {
        ComponentAddedOrRemoved(entityIds);
        RecreateViews();
    }

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.Bonus;

    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasBonus: true } bonus
        && bonus.Bonus.BonusIdentificationType == BonusIdentificationType.ClanProject;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddBonusEventListener(this);
}
