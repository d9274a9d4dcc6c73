/*
 * Finds walking paths for survivors, either at once or as a task. Each request first copies the
 * cost field into a Ground on the caller's thread and then runs a query on that copy under one
 * lock, because the search and the remembered paths are shared. Requests for a building can return
 * its last path without a search. Random strolls pick their destination on the caller's thread
 * too, and leave only the search to the thread pool.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// Ways for survivors who walk about, which only the client shows. Call it on the simulation's thread: a task copies
/// the fields there and searches the copy on the thread pool.
/// </summary>
public interface IPathProvider
{
    IPath GetPath(ICostField costField, Vector2 fromPosition, Vector2 toPosition);
    Task<IPath> GetPathTask(ICostField costField, Vector2 fromPosition, Vector2 toPosition);

    /// <summary>Gives the building's last path again while its destination stays the same.</summary>
    IPath GetPathForNewBuildingPosition(
        ICostField costField,
        BuildingId buildingId,
        Vector2 newBuildingPosition,
        Vector2 positionWithinBuilding
    );

    Task<IPath> GetPathForNewBuildingPositionTask(
        ICostField costField,
        BuildingId buildingId,
        Vector2 newBuildingPosition,
        Vector2 positionWithinBuilding
    );

    /// <summary>Gives the building's last path again while both its ends stay the same.</summary>
    IPath GetPathFromSameStartPosition(
        ICostField costField,
        BuildingId buildingId,
        Vector2 destinationPosition,
        Vector2 startPosition
    );

    Task<IPath> GetPathFromSameStartPositionTask(
        ICostField costField,
        BuildingId buildingId,
        Vector2 destinationPosition,
        Vector2 startPosition
    );

    /// <summary>The path is empty when there is nowhere to go.</summary>
    Task<IPath> GetRandomWalkablePathTask(ICostField costField, Vector2 currentPosition);

    /// <inheritdoc cref="GetRandomWalkablePathTask"/>
    Task<IPath> GetRandomWalkablePathInLightPositionTask(
        ICostField costField,
        ILightField lightField,
        Vector2 currentPosition
    );
}

public interface IPath
{
    /// <summary>The length from the first node to the last, which is the time it takes at a speed of 1.</summary>
    float DurationMilliseconds { get; }

    /// <summary>In walking order, without the start.</summary>
    AStarPathNode[] PathNodes { get; }

    /// <summary>
    /// When false, the nodes may still lead part of the way, to the reached cell nearest to the
    /// destination.
    /// </summary>
    bool ReachedDestination { get; }
}

public readonly record struct AStarPathNode(Vector2 Position);

public sealed class SurvivorPath(AStarPathNode[] pathNodes, bool reachedDestination) : IPath
{
    public static readonly SurvivorPath None = new([], false);

    /// <summary>
    /// This is the array itself, not a copy. A remembered path is handed out repeatedly, so callers
    /// must not change its elements.
    /// </summary>
    public AStarPathNode[] PathNodes => pathNodes;
    public bool ReachedDestination => reachedDestination;

    /// <summary>
    /// Pairs each node with the next one: (0, 0), (3, 4), (3, 10) gives 5 + 6 = 11. Paths with no
    /// node or a single one give 0. The way from the start to the first node is not included, and
    /// the sum is worked out anew on each read.
    /// </summary>
    public float DurationMilliseconds =>
        pathNodes.Zip(pathNodes.Skip(1), (a, b) => Vector2.Distance(a.Position, b.Position)).Sum();
}

/// <param name="random">Its own: a walk that only the client shows must not take numbers from the simulation.</param>
public sealed class SurvivorPathProvider(IRandomNumberService random) : IPathProvider
{
    /// <summary>
    /// Held for a whole query, so a direct call waits until a search on the thread pool is done.
    /// </summary>
    readonly Lock queueLock = new();
    readonly AStarSearch search = new();
    /// <summary>
    /// One entry per building, shared by both kinds of building request: a new search for either
    /// replaces it. Read and written only inside queries, and so under the lock.
    /// </summary>
    readonly Dictionary<BuildingId, (Vector2 From, Vector2 To, IPath Path)> lastPaths = [];

    public SurvivorPathProvider(IUtcTimeService utcTimeService)
        : this(new RandomNumberService((int)utcTimeService.NowMilliSeconds)) { }

    public IPath GetPath(ICostField costField, Vector2 fromPosition, Vector2 toPosition) =>
        Run(costField, ground => search.Find(ground, fromPosition, toPosition));

    public Task<IPath> GetPathTask(ICostField costField, Vector2 fromPosition, Vector2 toPosition) =>
        Start(costField, ground => search.Find(ground, fromPosition, toPosition));

    public IPath GetPathForNewBuildingPosition(
        ICostField costField,
        BuildingId buildingId,
        Vector2 newBuildingPosition,
        Vector2 positionWithinBuilding
    ) => Run(costField, Remembered(buildingId, positionWithinBuilding, newBuildingPosition, fromAnywhere: true));

    public Task<IPath> GetPathForNewBuildingPositionTask(
        ICostField costField,
        BuildingId buildingId,
        Vector2 newBuildingPosition,
        Vector2 positionWithinBuilding
    ) => Start(costField, Remembered(buildingId, positionWithinBuilding, newBuildingPosition, fromAnywhere: true));

    public IPath GetPathFromSameStartPosition(
        ICostField costField,
        BuildingId buildingId,
        Vector2 destinationPosition,
        Vector2 startPosition
    ) => Run(costField, Remembered(buildingId, startPosition, destinationPosition, fromAnywhere: false));

    public Task<IPath> GetPathFromSameStartPositionTask(
        ICostField costField,
        BuildingId buildingId,
        Vector2 destinationPosition,
        Vector2 startPosition
    ) => Start(costField, Remembered(buildingId, startPosition, destinationPosition, fromAnywhere: false));

    public Task<IPath> GetRandomWalkablePathTask(ICostField costField, Vector2 currentPosition) =>
        StartStroll(costField, currentPosition, _ => true);

    public Task<IPath> GetRandomWalkablePathInLightPositionTask(
        ICostField costField,
        ILightField lightField,
        Vector2 currentPosition
    ) => StartStroll(costField, currentPosition, cell => lightField.GetNode(cell).IsLight);

    Task<IPath> StartStroll(ICostField costField, Vector2 from, Func<Int2, bool> isWanted)
    {
        // The cost field and the light field are live, so they are read here, before the task
        // starts. The same goes for the draw from the random generator, which the lock doesn't
        // cover.
        var geometry = costField.Geometry;
        var destinations = new List<Int2>();
        for (var index = 0; index < geometry.Count; index++)
        {
            if (costField.ObstacleIds[index] == 0 && isWanted(geometry.CellOf(index)))
                destinations.Add(geometry.CellOf(index));
        }

        // There is nothing to draw from, so a finished task with the empty path is returned.
        if (destinations.Count == 0)
            return Task.FromResult<IPath>(SurvivorPath.None);

        var destination = destinations[random.GetRandomInteger(0, destinations.Count)];
        // A destination is walkable but may be cut off from the survivor. The path then ends as
        // near to it as the search got.
        return Start(costField, ground => search.Find(ground, geometry.NearestCellTo(from), destination));
    }

    /// <summary>
    /// Builds a query and runs nothing yet; the lookup happens once the lock is held. Only the ends
    /// are compared, not the ground. If A to B is remembered, a request from C to B gets that same
    /// path when fromAnywhere is true, and a new search when it is false.
    /// </summary>
    Func<Ground, IPath> Remembered(BuildingId buildingId, Vector2 from, Vector2 to, bool fromAnywhere) =>
        ground =>
        {
            if (
                !lastPaths.TryGetValue(buildingId, out var last)
                || last.To != to
                || !(fromAnywhere || last.From == from)
            )
                lastPaths[buildingId] = last = (from, to, search.Find(ground, from, to));
            return last.Path;
        };

    IPath Run(ICostField costField, Func<Ground, IPath> query) => Run(new Ground(costField), query);

    Task<IPath> Start(ICostField costField, Func<Ground, IPath> query)
    {
        // The copy must be made before Task.Run. Inside the task, the field would be read while
        // the simulation may be changing it.
        var ground = new Ground(costField);
        return Task.Run(() => Run(ground, query));
    }

    /// <summary>
    /// The ground was copied before the lock was taken, so a query that had to wait searches the
    /// field as it was when requested.
    /// </summary>
    IPath Run(Ground ground, Func<Ground, IPath> query)
    {
        lock (queueLock)
            return query(ground);
    }
}
