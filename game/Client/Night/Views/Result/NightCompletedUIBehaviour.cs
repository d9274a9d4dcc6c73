/*
 * Mirrors the context's flag for a new survivor reward into isSurvivorReward, which
 * BeforeInitialize clears and each reported change then sets, so it holds the last reported value.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NightCompletedUIBehaviour : UIListenerBaseBehaviour, INewSurvivorRewardUIContextStateListener
{
    public BoolViews isSurvivorReward = new();

    public void IsNewSurvivorRewardUIChanged(bool newValue) => isSurvivorReward.Value = newValue;

    protected override void BeforeInitialize() => isSurvivorReward.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddNewSurvivorRewardUIContextStateListener(this);
}
