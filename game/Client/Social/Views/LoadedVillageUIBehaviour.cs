/*
 * Turns the village id reported by VillageChanged into the id of its meta entity and hands that to
 * VillageViews.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The village on the screen, the player's own or another's.</summary>
public sealed class LoadedVillageUIBehaviour : UIListenerBaseBehaviour, IVillageContextStateListener
{
    public VillageStateViews VillageViews = new();

    /// <summary>
    /// If no entity is found for the village id, the null result becomes MetaEntityId.Empty, so the
    /// views do not keep the previous village.
    /// </summary>
    public void VillageChanged(VillageId newVillageId, PlayerId newOwnerPlayerId) =>
        VillageViews.Value = Meta.TryGetEntityWithVillageId(newVillageId)?.id ?? MetaEntityId.Empty;

    public void VillageRemoved() => VillageViews.Value = MetaEntityId.Empty;

    public override void CleanUp() => VillageViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddVillageContextStateListener(this);
}
