/*
 * Works out from each change of the night context whether the night's type is Story, and hands the
 * night's index on with it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether tonight is a night of the story.</summary>
public sealed class StoryUIBehaviour : UIListenerBaseBehaviour, INightContextStateListener
{
    public BoolViews isStory = new();
    public IntViews storyNightIndex = new();

    /// <summary>
    /// The index is set for other types of night too: one that is not Story, with index 4, gives
    /// false and 4.
    /// </summary>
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
    ) => (isStory.Value, storyNightIndex.Value) = (newNightType == NightTypes.Story, newNightIndex);

    /// <summary>
    /// The last night's values stay in the views until CleanUp.
    /// </summary>
    public void NightRemoved() { }

    public override void CleanUp() => Views.Clear(isStory, storyNightIndex);

    protected override void Initialize(IListenerHandle listener) => listener.ReplaceNightContextStateListener(this);
}
