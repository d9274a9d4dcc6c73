/*
 * Recomputes one warning flag from the current contexts each time a state it depends on changes.
 * Initialize subscribes to five states: backend, night, win, defeat and tutorial. Their callbacks
 * drop their arguments and all end in Show, which reads everything afresh, so nothing is
 * remembered here between events, and a new condition needs both a subscription and a term in
 * Show.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Tutorial;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows that the server can't be reached, except where that doesn't matter yet: in a fight or the tutorial.</summary>
public sealed class ConnectionUI
    : UIListenerBaseBehaviour,
        IBackendAvailableContextStateListener,
        INightContextStateListener,
        IWinContextStateListener,
        IDefeatContextStateListener,
        ITutorialContextStateListener
{
    public BoolViews badConnectionViews = new();

    public void IsBackendAvailableChanged(bool newValue) => Show();

    public void IsTutorialChanged(bool newValue) => Show();

    public void NightChanged(
        NightId newID,
        UnitModifier newUnitModifier,
        SurvivorModifier newSurvivorModifier,
        SpawnModifier newSpawnModifier,
        int newPowerRating,
        int newDifficultyIndex,
        PowerRatingRequirementConfig newPowerRatingRequirement,
        TemplateId newStoryTemplateId,
        int newNightIndex,
        NightTypes newNightType
    ) => Show();

    public void NightRemoved() => Show();

    public void WinChanged(NightId newNightId, int newDifficultyIndex, NightTypes newNightType) => Show();

    public void WinRemoved() => Show();

    public void DefeatChanged(NightId newNightId, NightTypes newNightType) => Show();

    public void DefeatRemoved() => Show();

    protected override void BeforeInitialize() => badConnectionViews.Clear();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddBackendAvailableContextStateListener(this);
        listener.AddNightContextStateListener(this);
        listener.AddWinContextStateListener(this);
        listener.AddDefeatContextStateListener(this);
        listener.AddTutorialContextStateListener(this);
    }

    void Show()
    {
        var all = DioramaContexts.SharedInstance;
        // A fight runs from the night's start until a win or a defeat exists, so a decided night
        // whose HasNight is still true no longer counts.
        var isFighting = all.Contexts.core is { HasNight: true, HasWin: false, HasDefeat: false };
        // With the backend down, no tutorial, and both night and win set, isFighting is false and
        // the warning shows.
        badConnectionViews.Value = !all.UI.IsBackendAvailable && !all.Tutorial.IsTutorial && !isFighting;
    }
}
