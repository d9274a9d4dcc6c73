/*
 * Shows the player a defeat and the responses that can follow it, by writing to view fields.
 * Initialize registers the behaviour with three listeners, and from then on their callbacks drive
 * the views. DefeatChanged raises the defeat views, and an added restart or game-over response
 * raises the flag of its own. DefeatRemoved clears the whole set and also runs before each
 * initialization.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DefeatUIBehaviour
    : UIListenerBaseBehaviour,
        IDefeatContextStateListener,
        IRestartNightResponseCommandGroupEventListener,
        IGameOverResponseCommandGroupEventListener
{
    public TriggerViews defeatViews = new();
    public BoolViews isDefeatedViews = new();
    public BoolViews canAffordRestartViews = new();
    public CostsViews nightRestartCostsViews = new();
    public BoolViews isMainBuildingDestroyedViews = new();
    public BoolViews receivedRestartNightResponseViews = new();
    public BoolViews receivedGameOverResponseViews = new();

    public void DefeatChanged(NightId newNightId, NightTypes newNightType)
    {
        defeatViews.Trigger();
        // Both flags rise together for every defeat, whatever night id and type come with it.
        isDefeatedViews.Value = isMainBuildingDestroyedViews.Value = true;
    }

    /// <summary>
    /// The response flags have to be in this list, because the removal callbacks of the responses
    /// leave them raised.
    /// </summary>
    public void DefeatRemoved() =>
        Views.Clear(
            defeatViews,
            isDefeatedViews,
            canAffordRestartViews,
            nightRestartCostsViews,
            isMainBuildingDestroyedViews,
            receivedRestartNightResponseViews,
            receivedGameOverResponseViews
        );

    public void RestartNightResponseCommandAdded(
        CommandEntityId entityId,
        RestartNightResponseCommandComponent component
    ) => receivedRestartNightResponseViews.Value = true;

    /// <summary>
    /// Does nothing, so the flag outlives the response entity and stays up until DefeatRemoved.
    /// </summary>
    public void RestartNightResponseCommandRemoved(
        CommandEntityId entityId,
        RestartNightResponseCommandComponent component
    ) { }

    public void GameOverResponseCommandAdded(CommandEntityId entityId, GameOverResponseCommandComponent component) =>
        receivedGameOverResponseViews.Value = true;

    public void GameOverResponseCommandRemoved(CommandEntityId entityId, GameOverResponseCommandComponent component) { }

    /// <summary>
    /// Takes the same path as a removed defeat, so nothing from an earlier use shows before the
    /// first callback.
    /// </summary>
    protected override void BeforeInitialize() => DefeatRemoved();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddDefeatContextStateListener(this);
        listener.AddRestartNightResponseCommandGroupEventListener(this);
        listener.AddGameOverResponseCommandGroupEventListener(this);
    }
}
