/*
 * Looks after what the interface shows about a stranger's village. When such a village is on the
 * board, its owner's public info is copied into a header entity, which is marked for destruction
 * once the StrangerVillage component goes. Apart from that, UpdateStrangerVillageUISystem works
 * out a single flag from the running visit or, without one, from the board.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(CreateStrangerPlayerInfoOnVisitStrangerSystem), typeof(DestroyFlagStrangerPlayerInfoOnVisitSystem))]
public sealed partial class VisitStrangerFeature : Feature;

public sealed class CreateStrangerPlayerInfoOnVisitStrangerSystem(UIContext ui, CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.StrangerVillage, CoreMatcher.Village))
{
    protected override void ExecuteOnEach(CoreEntity village)
    {
        // The header needs the owner's public info; if the owner is unknown or has none, whatever
        // header there is stays untouched.
        if (
            meta.TryGetEntityWithPlayerId(village.Village.OwnerPlayerId)
            is not { HasPublicPlayerInfo: true, PublicPlayerInfo: var info } owner
        )
            return;

        // When the player goes from one stranger straight to the next, the old header is still on its way out.
        ui.StrangerPlayerInfoOnVisitEntity?.IsDestroy = false;
        // Replace serves both cases: it makes the header on a first visit and overwrites the old
        // one on the way from stranger to stranger.
        ui.ReplaceStrangerPlayerInfoOnVisit(
            DesertedVillages.NameOwner(village.Village.OwnerPlayerId, info.displayName),
            info.level,
            info.portraitTemplateId,
            info.trophies,
            owner.IsVipPlayer
        );
    }
}

public sealed class DestroyFlagStrangerPlayerInfoOnVisitSystem(CoreContext core, UIContext ui)
    : GroupEventSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.StrangerVillage;

    /// <summary>
    /// This only marks the header, which is why the system above can still take it back for the
    /// next stranger.
    /// </summary>
    protected override void EntityRemoved(CoreEntity village, IComponent component) =>
        ui.StrangerPlayerInfoOnVisitEntity?.IsDestroy = true;
}

[Children(typeof(UpdateStrangerVillageUISystem))]
public sealed partial class StrangerVillageUIFeature : Feature;

/// <summary>During a change of village the interface already follows the one that is coming.</summary>
public sealed class UpdateStrangerVillageUISystem(UIContext ui, CoreContext core)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.StrangerVillage.AddedOrRemoved()),
        ui.CreateCollector(UIMatcher.AllOf(UIMatcher.VisitVillage, UIMatcher.VisitStrangerVillage).AddedOrRemoved())
    )
{
    /// <summary>
    /// The board is asked only when no visit is running, since a visit's false is an answer too. On
    /// the way home from a stranger the visit says false and wins, though the stranger's village
    /// may still be on the board.
    /// </summary>
    protected override void ExecuteOnce() =>
        ui.IsStrangerVillageUI = ui.VisitVillageEntity?.IsVisitStrangerVillage ?? core.IsStrangerVillage;
}
