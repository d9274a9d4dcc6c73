/*
 * Shows whether a night is being prepared and which day of the story it belongs to. Both follow
 * the preparation info, and everything is cleared when that goes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NightPreparationDayBehaviour : UIListenerBaseBehaviour, INightPreparationInfoUniqueStateListener
{
    public BoolViews isPreparationViews = new();
    public BoolViews isSurvivalNightViews = new();
    public IntViews dayViews = new();

    public void NightPreparationInfoChanged(
        UIEntityId entityId,
        TemplateId newNightTemplateId,
        int newSelectedDifficulty
    )
    {
        isPreparationViews.Value = true;
        // The night's template id is used to find its day in Meta, and the day's story index is
        // shown unchanged.
        dayViews.Value = Meta.GetEntityWithDayTemplateId(newNightTemplateId).DayOfStory.Index;
    }

    /// <summary>
    /// Removal returns to the same empty state as before initialization.
    /// </summary>
    public void NightPreparationInfoRemoved() => BeforeInitialize();

    protected override void BeforeInitialize() => Views.Clear(isPreparationViews, isSurvivalNightViews, dayViews);

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddNightPreparationInfoUniqueStateListener(this);
}
