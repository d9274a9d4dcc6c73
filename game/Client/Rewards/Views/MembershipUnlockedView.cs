/*
 * Finds the meta entity for one configured membership template and mirrors it into views.
 * BeforeInitialize has to run ahead of Initialize, because it builds the template id that the
 * lookup at the end of Initialize depends on. After that both listener callbacks repeat the same
 * lookup, so TrySetMembershipViewValue is the one place that decides what is shown.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The state of one membership, whose template the scene file names.</summary>
public sealed class MembershipUnlockedView
    : UIListenerBaseBehaviour,
        IAnyMembershipUnlockedContextStateListener,
        IMembershipEventListener
{
    public string membershipId = "";
    public BoolViews anyMembershipUnlockedViews = new();
    public MembershipView? membershipView;
    public BoolViews dailyLoginBonusExistsViews = new();

    /// <summary>
    /// Built from membershipId in BeforeInitialize, so a later change to that text has no effect
    /// until it runs again.
    /// </summary>
    TemplateId membershipTemplateId;

    public void TrySetMembershipViewValue()
    {
        if (Meta.TryGetEntityWithMembership(membershipTemplateId) is not { } membership)
        {
            membershipView.TryClear();
            dailyLoginBonusExistsViews.Clear();
            return;
        }
        membershipView?.RawValue = membership.id;
        // The bonus is looked up by the entity's id, not by the template, so it needs the
        // membership found above. One matching UI entity is enough for true.
        dailyLoginBonusExistsViews.Value = UI.GetEntitiesWithDailyLoginBonusMembership(membership.id).Count > 0;
    }

    public void IsAnyMembershipUnlockedChanged(bool newValue)
    {
        anyMembershipUnlockedViews.Value = newValue;
        TrySetMembershipViewValue();
    }

    /// <summary>
    /// The ids are ignored: whichever membership changed, the lookup starts again from the template
    /// and clears the views if it finds nothing.
    /// </summary>
    public void MembershipAddedOrRemoved(ICollection<MetaEntityId> entityIds) => TrySetMembershipViewValue();

    protected override void BeforeInitialize()
    {
        Views.Clear(anyMembershipUnlockedViews, dailyLoginBonusExistsViews);
        membershipView.TryClear();
        membershipTemplateId = new(membershipId);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddAnyMembershipUnlockedContextStateListener(this);
        listener.AddMembershipEventListener(this);
        TrySetMembershipViewValue();
    }
}
