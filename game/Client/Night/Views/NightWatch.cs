using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells whether there is a night, to those who need none of its figures.</summary>
public sealed class NightWatch(Action<bool> changed) : INightContextStateListener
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
    ) => changed(true);

    public void NightRemoved() => changed(false);
}
