/*
 * Decides whether the entry to the unit shop is on offer, by following the level of the main
 * building.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The way to the unit shop from the day's display. It shows once the farmhouse allows a camp.</summary>
public sealed class ArmyEntry : UIListenerBaseBehaviour, IMainTargetEventListener, ILevelStateListener
{
    public BoolViews isOnOfferViews = new();

    public void MainTargetAddedOrRemoved(ICollection<CoreEntityId> entityIds) => FollowMainBuilding();

    /// <summary>
    /// The level is enough for one camp or more; a maximum of 0 hides the entry.
    /// </summary>
    public void LevelChanged(int newValue) =>
        isOnOfferViews.Value = VillageRules.GetMaxCount(Meta.Balance.GetBuilding(FixedIds.ArmyCamp), newValue) > 0;

    public void LevelRemoved() => isOnOfferViews.Clear();

    protected override void BeforeInitialize() => isOnOfferViews.Clear();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddMainTargetEventListener(this);
        // Called by hand for a main building that is already there.
        FollowMainBuilding();
    }

    void FollowMainBuilding()
    {
        // Replace moves the level listener over when the main building is another entity.
        if (Core.MainTargetEntity is { } mainBuilding)
            listener?.ReplaceLevelStateListener(mainBuilding.id, this);
    }
}
