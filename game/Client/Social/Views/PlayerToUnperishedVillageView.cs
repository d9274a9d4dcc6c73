/*
 * Offers one standing village out of those a player owns. The first village added is kept, later
 * ones are passed over, and a removal makes the view search the player's villages again.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Hands on a village of a player that still stands, and another when that one falls.</summary>
public sealed class PlayerToUnperishedVillageView : PlayerStateView, IUnperishedVillageOwnedByPlayerTargetListener
{
    public VillageStateViews VillageViews = new();

    bool hasValue;

    public void UnperishedVillageOwnedByPlayerAdded(MetaEntityId entityId)
    {
        // Keeps the shown village from jumping whenever another one is added.
        if (!hasValue)
            (VillageViews.Value, hasValue) = (entityId, true);
    }

    public void UnperishedVillageOwnedByPlayerRemoved(MetaEntityId entityId)
    {
        // The id that fell is not compared with the shown one, so each removal picks afresh,
        // perhaps the same village. If none stands, hasValue turns false and the next one added is
        // accepted.
        var other = Meta.GetEntitiesWithVillageOwnedByPlayer(RawValue)
            .FirstOrDefault(village => !village.IsVillagePerished);
        (VillageViews.Value, hasValue) = (other?.id ?? MetaEntityId.Empty, other is not null);
    }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.Add<IUnperishedVillageOwnedByPlayerTargetListener>(identifier, this);

    protected override void CleanUp()
    {
        VillageViews.Clear();
        hasValue = false;
    }
}
