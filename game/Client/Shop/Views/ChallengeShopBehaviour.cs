/*
 * Turns the beginning, change and end of a limited challenge into a single call of
 * ChallengeChanged, which the derived page implements. The details of the event aren't passed on.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A page whose entries change when a limited challenge begins or ends.</summary>
public abstract class ChallengeShopBehaviour : ScrollShopBaseBehaviour, IActiveLimitedChallengeAnyStateListener
{
    public void ActiveLimitedChallengeChanged(
        MetaEntityId entityId,
        int newStartTimeUtcMinutes,
        int newEndTimeUtcMinutes,
        int newRewardIndex,
        TemplateId newLimitedChallengeTemplateId
    ) => ChallengeChanged();

    public void ActiveLimitedChallengeRemoved(MetaEntityId entityId) => ChallengeChanged();

    protected abstract void ChallengeChanged();

    protected override void InitializeListener(IListenerHandle listener)
    {
        // A derived page that overrides this method has to call it as well, or it hears of no
        // challenge.
        base.InitializeListener(listener);
        listener.AddActiveLimitedChallengeAnyStateListener(this);
    }
}
