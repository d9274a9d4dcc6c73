/*
 * Feeds the night's display from the game state: phase, story night, automatic defence, kill count
 * and defeat. The classes register their listeners in Initialize and write to their views when a
 * callback comes. The phase is worked out anew from Core at every signal, while the kill count and
 * automatic defence take the value that the callback brings. The toggle for automatic defence also
 * sends an action back, and its views wait for the listener to report the result.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Statistics;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The phases of a night: waiting for the player's word, the fight, and what comes after.</summary>
public sealed class HUDNightUIBehaviour : UIListenerBaseBehaviour, INightSpawningStartContextStateListener
{
    public BoolViews hasNightViews = new();
    public TemplateIdViews nightViews = new();
    public BoolViews isWaitingViews = new();
    public BoolViews isFightingViews = new();
    public BoolViews isUndecidedViews = new();
    public BoolViews isWonViews = new();

    public void IsNightSpawningStartChanged(bool newValue) => ShowPhase();

    protected override void BeforeInitialize() => hasNightViews.Clear();

    protected override void Initialize(IListenerHandle listener)
    {
        // The argument is dropped because ShowPhase reads all it needs from Core, so the order in
        // which night, start and outcome are reported does not matter.
        listener.AddNightContextStateListener(new NightWatch(_ => ShowPhase()));
        listener.AddNightSpawningStartContextStateListener(this);
        new OutcomeWatcher(ShowPhase).ListenOn(listener);
        // Fills the views from the present state, without waiting for a first change.
        ShowPhase();
    }

    void ShowPhase()
    {
        // A win or a defeat ends both waiting and fighting. With a night and no outcome, the start
        // flag picks one of the two: unset gives waiting, set gives fighting.
        var isUndecided = Core is { HasNight: true, HasWin: false, HasDefeat: false };
        hasNightViews.Value = Core.HasNight;
        // The id may be read only while there is a night. Without one the views keep the last id,
        // so hasNightViews tells whether it still counts.
        if (Core.HasNight)
            nightViews.Value = new(Core.Night.ID.value);
        isUndecidedViews.Value = isUndecided;
        isWaitingViews.Value = isUndecided && !Core.IsNightSpawningStart;
        isFightingViews.Value = isUndecided && Core.IsNightSpawningStart;
        isWonViews.Value = Core.HasWin;
    }
}

/// <summary>Which night of the story it is.</summary>
public sealed class StoryUIBehaviour : UIListenerBaseBehaviour
{
    public BoolViews isStory = new();
    public IntViews storyNightIndex = new();

    /// <summary>
    /// Show ignores the end of a night, so the views keep their values until this clears them.
    /// </summary>
    public override void CleanUp() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceNightContextStateListener(new NightWatch(Show));

    // After its end, the night stays on the display.
    void Show(bool isNight)
    {
        // The index is set for nights of other types too, so it is a story night's number only
        // while isStory is true.
        if (isNight)
            (isStory.Value, storyNightIndex.Value) = (Core.Night.NightType == NightTypes.Story, Core.Night.NightIndex);
    }
}

public sealed class AutoDefendUI : UIListenerBaseBehaviour, IAutoDefendContextStateListener
{
    public BoolViews AutoDefendEnabeldViews = new();

    /// <summary>
    /// Asks for the opposite of the present state. A missing component counts as off, so the first
    /// press asks for true; HasAutoDefend must be tested before AutoDefend is read.
    /// </summary>
    public void ToggleAutoDefend() => NewAction().AddAutoDefendAction(!(Core.HasAutoDefend && Core.AutoDefend.Enabled));

    public void AutoDefendChanged(bool newEnabled) => AutoDefendEnabeldViews.Value = newEnabled;

    public void AutoDefendRemoved() => AutoDefendEnabeldViews.Clear();

    protected override void BeforeInitialize() => AutoDefendRemoved();

    protected override void Initialize(IListenerHandle listener) => listener.AddAutoDefendContextStateListener(this);
}

public sealed class KilledUnitCounterBehaviour : UIListenerBaseBehaviour, IKilledUnitCountContextStateListener
{
    public IntViews killedUnitCount = new();

    public void KilledUnitCountChanged(int newValue) => killedUnitCount.Value = newValue;

    public void KilledUnitCountRemoved() { }

    protected override void BeforeInitialize() => killedUnitCount.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddKilledUnitCountContextStateListener(this);
}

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
        isDefeatedViews.Value = isMainBuildingDestroyedViews.Value = true;
    }

    /// <summary>
    /// BeforeInitialize calls this too, so a view added to this class belongs in the list, or it
    /// would carry the last defeat into the next use.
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

    /// <summary>
    /// The flag outlives the command, whose removal does nothing; DefeatRemoved resets it.
    /// </summary>
    public void RestartNightResponseCommandAdded(
        CommandEntityId entityId,
        RestartNightResponseCommandComponent component
    ) => receivedRestartNightResponseViews.Value = true;

    public void RestartNightResponseCommandRemoved(
        CommandEntityId entityId,
        RestartNightResponseCommandComponent component
    ) { }

    public void GameOverResponseCommandAdded(CommandEntityId entityId, GameOverResponseCommandComponent component) =>
        receivedGameOverResponseViews.Value = true;

    public void GameOverResponseCommandRemoved(CommandEntityId entityId, GameOverResponseCommandComponent component) { }

    protected override void BeforeInitialize() => DefeatRemoved();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddDefeatContextStateListener(this);
        listener.AddRestartNightResponseCommandGroupEventListener(this);
        listener.AddGameOverResponseCommandGroupEventListener(this);
    }
}
