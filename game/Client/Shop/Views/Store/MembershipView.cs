/*
 * Mirrors the locked and unlocked flags of one membership entity into two bool views, which the
 * two listeners registered in InitializeListener keep up to date until CleanUp clears them.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class MembershipView
    : MetaEntityStateView,
        IMembershipLockedStateListener,
        IMembershipUnlockedStateListener
{
    public BoolViews IsLockedViews = new();
    public BoolViews IsUnlockedViews = new();

    /// <summary>
    /// Needs both flags to agree: unlocked true with locked also true gives false, as does a
    /// cleared view.
    /// </summary>
    public bool HasMembershipUnlocked => IsUnlockedViews.Value && !IsLockedViews.Value;

    public void IsMembershipLockedChanged(bool newValue) => IsLockedViews.Value = newValue;

    public void IsMembershipUnlockedChanged(bool newValue) => IsUnlockedViews.Value = newValue;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddMembershipLockedStateListener(identifier, this);
        listener.AddMembershipUnlockedStateListener(identifier, this);
    }

    protected override void CleanUp() => Views.Clear(IsLockedViews, IsUnlockedViews);
}

public sealed class MembershipViews : ValueTypeViews<MembershipView, MetaEntityId>;
