using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>For views that read the running night from the context, and only need to hear that it began or ended.</summary>
public sealed class NightWatcher(Action changed) : INightContextStateListener
{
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
    ) => changed();

    public void NightRemoved() => changed();
}

/// <summary>The same for the night's outcome.</summary>
public sealed class OutcomeWatcher(Action changed) : IWinContextStateListener, IDefeatContextStateListener
{
    public void ListenOn(IListenerHandle listener)
    {
        listener.AddWinContextStateListener(this);
        listener.AddDefeatContextStateListener(this);
    }

    public void WinChanged(NightId newNightId, int newDifficultyIndex, NightTypes newNightType) => changed();

    public void WinRemoved() => changed();

    public void DefeatChanged(NightId newNightId, NightTypes newNightType) => changed();

    public void DefeatRemoved() => changed();
}
