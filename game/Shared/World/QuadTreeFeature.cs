/*
 * Feeds the spatial index and the physics service as entities come and go, and sets up the game
 * board. A tick system puts dynamic bodies into the index; an entity flagged with Destroy is taken
 * out of it and handed to physics for its own preparation. The board is made from the config on
 * initialize, and tear-down clears the physics nodes.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(AddDynamicRigidBodyToQuadTreeSystem), typeof(RemoveFromQuadTreeSystem))]
public sealed partial class QuadTreeFeature : Feature;

/// <summary>Moving bodies enter the grid with the box of their last tick, before anything asks for them.</summary>
public sealed class AddDynamicRigidBodyToQuadTreeSystem(CoreContext core, IQuadTree<CoreEntity> entityBoundsTree)
    : TickEntitySystem(core, CoreMatcher.DynamicRigidBody)
{
    protected override void ExecuteOnEach(CoreEntity body)
    {
        // Insert also moves an entity that is already held, so a body needs no Remove first.
        if (Core.IsCombat && body.HasBounds)
            entityBoundsTree.Insert(body, body.Bounds.Value);
    }
}

public sealed class RemoveFromQuadTreeSystem(CoreContext core, IQuadTree<CoreEntity> entityBoundsTree)
    : AddedSystem(core, CoreMatcher.Destroy)
{
    /// <summary>
    /// Both index classes ignore an item they don't hold, so entities that were never inserted may
    /// pass through.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity entity) => entityBoundsTree.Remove(entity);
}

[Children(typeof(CreateGameBoardInitializeSystem))]
public sealed partial class GameBoardFeature : Feature;

public sealed class CreateGameBoardInitializeSystem(
    CoreContext core,
    GameBoardConfig config,
    IGameBoardTransformService boardTransform
) : IInitializeSystem
{
    public void Initialize() => core.SetGameBoard(boardTransform.CreateGameBoardTransform(config), config.size);
}

/// <summary>Runs just before flagged entities go, while they still have their shapes.</summary>
public sealed class RemoveFromCostFieldSystem(CoreContext core, IPhysicsService physics)
    : AddedSystem(core, CoreMatcher.Destroy)
{
    protected override void ExecuteOnEach(CoreEntity entity) => physics.PrepareForDestroy(Core, entity);
}

public sealed class ClearAllGridNodesSystem(IPhysicsService physics) : ITearDownSystem
{
    public void TearDown() => physics.ClearAllNodes();
}
