/*
 * Shows a single emoji reaction left in a village, and gives it a spot on the screen by its slot.
 * The state listeners copy the reacting player, the emoji and the slot index from the entity into
 * bindable views. In the other direction, the view switches the reaction on or off through an
 * action and writes its display time onto the entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DisplayVillageReactionUI
    : UIEntityStateView,
        IVillageReactionStateListener,
        IVillageReactionsSlotIndexStateListener
{
    public StringViews playerId = new();
    public StringViews emojiTemplateId = new();
    public TriggerViews reInitializedViews = new();
    public IntViews reactionSlotIndexViews = new();
    public MetaEntityIdViews playerEntityStateView = new();

    public void DisplayVillageReactionActiveState(bool activeState) =>
        NewAction().AddToggleActiveDisplayVillageReactionAction(activeState, RawValue);

    /// <summary>
    /// Sets for how many seconds from now the emoji is shown. One that has an end already keeps it.
    /// </summary>
    public void SetLifeTimeOfReaction(int lifeTime)
    {
        // Read once, so that start and end share one base: at 1000 with a lifeTime of 5 the
        // reaction runs from 1000 to 1005. Nothing happens if the entity is gone.
        var now = Singletons.UtcTimeService.NowInSeconds;
        if (UI.TryGetEntityWithId(RawValue) is { HasStartEndRealTime: false } reaction)
            reaction.AddStartEndRealTime(now, now + lifeTime);
    }

    public void VillageReactionChanged(PlayerId newPlayerId, TemplateId newEmojiTemplateId, int newIndex)
    {
        playerEntityStateView.Show(newPlayerId);
        playerId.Value = newPlayerId.value;
        emojiTemplateId.Value = newEmojiTemplateId.value;
        // Comes last, so that whatever reacts to the trigger finds the new player and emoji
        // already in place.
        reInitializedViews.Trigger();
    }

    public void VillageReactionRemoved() => Views.Clear(playerId, emojiTemplateId, playerEntityStateView);

    public void VillageReactionsSlotIndexChanged(int newValue) => reactionSlotIndexViews.Value = newValue;

    public void VillageReactionsSlotIndexRemoved() => reInitializedViews.Clear();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddVillageReactionStateListener(identifier, this);
        listener.AddVillageReactionsSlotIndexStateListener(identifier, this);
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}

/// <summary>Each slot has a place of its own, so that no emoji covers another.</summary>
public sealed class ReactionPlaceView : IntView
{
    public List<System.Numerics.Vector2> places = [];

    /// <summary>
    /// Slots past the end of the list wrap round: with 4 places, slot 5 takes places[1], the same
    /// as slot 1. The list must not be empty, as the remainder by zero throws.
    /// </summary>
    protected override void Show() => ((RectTransform)Transform).AnchoredPosition = places[Value % places.Count];
}
