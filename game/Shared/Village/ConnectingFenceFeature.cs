/*
 * Keeps connector entities between fences that touch, one for each pair of cells that share an
 * edge. Selecting, moving or killing a fence drops its connectors, and a fence that stands is
 * compared with the other fences to make new ones. The last system then gives each connector its
 * place, collider, look and pathfinding costs. Removal has to come before adding, because Connect
 * skips a pair whose connector still exists.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(RemoveOldConnectingFencesSystem),
    typeof(DestroyConnectingFenceSystem),
    typeof(AddConnectingFenceSystem),
    typeof(CreateConnectingFenceColliderSystem)
)]
public sealed partial class ConnectingFenceFeature : Feature;

/// <summary>A selected fence is about to be moved, so it lets go of its neighbours.</summary>
sealed class RemoveOldConnectingFencesSystem(CoreContext core)
    : DisconnectFenceSystem(
        core,
        CoreMatcher
            .AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.GridPosition)
            .NoneOf(CoreMatcher.Ruin, CoreMatcher.Selected),
        GroupEvent.AddedOrRemoved
    );

sealed class DestroyConnectingFenceSystem(CoreContext core)
    : DisconnectFenceSystem(core, CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.Dead), GroupEvent.Added);

/// <summary>
/// Drops the connectors of a building that enters or leaves the state given by the matcher. The
/// matchers aren't limited to fences; for another building the two lookups just find no connectors.
/// </summary>
abstract class DisconnectFenceSystem(CoreContext core, IMatcher<CoreEntity> matcher, GroupEvent groupEvent)
    : CoreReactiveSystem(core, matcher, groupEvent)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        // A fence may be the lower end of one connector and the upper end of another, so both
        // sides are searched.
        Destroy(Core.GetEntitiesWithConnectedFromFence(building.id));
        Destroy(Core.GetEntitiesWithConnectedToFence(building.id));
    }

    // The component goes at once, because it holds the connector's place. A fence that stays where it was is connected
    // anew in this tick.
    static void Destroy(EntitySet<CoreEntity> connectors)
    {
        foreach (var connector in connectors)
        {
            connector.RemoveConnectedFence();
            connector.IsDestroy = true;
        }
    }
}

sealed class AddConnectingFenceSystem(CoreContext core, MetaContext meta) : AddedSystem(core, Standing)
{
    /// <summary>
    /// Serves both as the trigger and as the test for the other fence. A selected fence drops out
    /// of it, so putting the fence down counts as an addition and connects it anew.
    /// </summary>
    static readonly IMatcher<CoreEntity> Standing = CoreMatcher
        .AllOf(CoreMatcher.Building, CoreMatcher.BuildingTemplate, CoreMatcher.GridPosition, CoreMatcher.GridSize)
        .NoneOf(CoreMatcher.Selected, CoreMatcher.Dead, CoreMatcher.Destroy);

    protected override void ExecuteOnEach(CoreEntity fence)
    {
        if (
            fence.BuildingTemplate.BuildingClass != BuildingClass.Fence
            || !meta.Balance.GetMisc().connectedFencesEnabled
        )
            return;

        foreach (var other in Core.GetEntitiesWithBuildingTemplate(BuildingClass.Fence))
        {
            // The lookup goes by building class alone, so fences that are selected, dead or being
            // destroyed have to be sorted out here.
            if (other == fence || !Standing.Matches(other))
                continue;

            // ConnectUpwards looks just for an upper fence that begins where the lower one ends,
            // so the pair is tried both ways round.
            ConnectUpwards(fence, other);
            ConnectUpwards(other, fence);
        }
    }

    /// <summary>Joins each pair of cells along the edge at which <paramref name="upper"/> follows on either axis.</summary>
    void ConnectUpwards(CoreEntity lower, CoreEntity upper)
    {
        // The ends are exclusive: a fence at x 0 with a width of 1 ends at 1, which is where its
        // neighbour starts.
        var (lowerStart, upperStart) = (lower.GridPosition.Value, upper.GridPosition.Value);
        var (lowerEnd, upperEnd) = (lowerStart + lower.GridSize.Value, upperStart + upper.GridSize.Value);
        if (lowerEnd.x == upperStart.x)
        {
            // Runs over the rows that both fences cover. A lower fence at (0,0) and an upper one
            // at (1,1), each of size (1,3), share y from 1 up to but not including 3, which gives
            // two connectors. Fences that meet at a corner share no row and get none.
            for (var y = Math.Max(lowerStart.y, upperStart.y); y < Math.Min(lowerEnd.y, upperEnd.y); y++)
                Connect(lower, upper, new Int2(upperStart.x, y), new Int2(upperStart.x - 1, y));
        }
        if (lowerEnd.y == upperStart.y)
        {
            for (var x = Math.Max(lowerStart.x, upperStart.x); x < Math.Min(lowerEnd.x, upperEnd.x); x++)
                Connect(lower, upper, new Int2(x, upperStart.y), new Int2(x, upperStart.y - 1));
        }
    }

    void Connect(CoreEntity lower, CoreEntity upper, Int2 upperCell, Int2 lowerCell)
    {
        // Two fences that come in the same tick are each compared with the other, so the same pair
        // of cells turns up twice. The second time ends here.
        if (Core.TryGetEntityWithCustomConnectedFence(lower.id, upper.id, upperCell, lowerCell) is not null)
            return;

        var connector = Core.CreateEntity();
        connector.AddConnectedFence(lower.id, upper.id, upperCell, lowerCell);
        // The connector depends on the lower fence alone. The loss of the upper one is handled by
        // DisconnectFenceSystem through its search by the To side.
        connector.AddDependency(lower.id);
    }
}

/// <summary>
/// Watches the pathfinding costs as well as the connectors, because a connector can exist before
/// its fence has costs. It then stays in the unfinished group until a later change lets it be
/// completed.
/// </summary>
sealed class CreateConnectingFenceColliderSystem(CoreContext core, IPhysicsService physics)
    : ChangeSystem(core.CreateCollector(CoreMatcher.ConnectedFence), core.CreateCollector(CoreMatcher.PathfindingCosts))
{
    const string Look = "Moulds/DunmarrowEngineMoulds/PoolResources/Views/Buildings/ConnectedFence.mould";

    static readonly Vector2 HalfCell = new(0.5f, 0.5f);

    /// <summary>
    /// A missing collider marks a connector as unfinished, so adding the collider below takes it
    /// out of this group.
    /// </summary>
    readonly IGroup<CoreEntity> unfinished = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.ConnectedFence).NoneOf(CoreMatcher.LocalCollider, CoreMatcher.Destroy)
    );

    protected override void ExecuteOnce()
    {
        foreach (var connector in unfinished)
        {
            var link = connector.ConnectedFence;
            if (core.TryGetEntityWithId(link.FromFence) is not { HasPathfindingCosts: true } fence)
                continue;

            // The mean of the two cells plus half a cell is the middle of their shared edge. Cells
            // (1,2) and (0,2) give (0.5,2) plus (0.5,0.5), so (1,2.5). Swapping the cells changes
            // nothing.
            var middleOfEdge = (link.FromPosition + link.ToPosition).ToVector2() * 0.5f + HalfCell;
            connector.ReplaceLocalTransform(Transform2D.CreateTranslation(middleOfEdge));
            connector.AddLocalCollider(Shape2D.Rect(Vector2.Zero, HalfCell));
            physics.ReplacePathfindingCosts(core, connector, fence.PathfindingCosts.Value);
            // Units that aim at the connector are led to the fence it starts from, which also
            // supplied the costs above.
            connector.ReplaceAimTargetableByUnits(fence.id);
            connector.ReplaceResource(Look);
            physics.SetIsStaticCollider(core, connector, true);
        }
    }
}
