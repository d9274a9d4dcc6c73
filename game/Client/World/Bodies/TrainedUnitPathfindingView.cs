/*
 * Moves and animates one unit stationed at a camp, working out its place here rather than reading
 * it from the simulation. Listener callbacks supply the camp, the flags and the first place; from
 * then on DoUpdate drives it. Each update takes over a finished path search, then Act rests,
 * chooses a way or makes a step, and its state goes to the animation. The points to visit lie in
 * way, with nextNode as the cursor, and Act asks for a new way only once the cursor has passed the
 * end. At most one search is held at a time, and its result is applied only inside DoUpdate.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Input;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A trained unit by day. It strolls about its army camp, walks there when it is new or the camp has moved, and roams an
/// outpost wherever there is light. The simulation only learns where it is drawn.
/// </summary>
public sealed class TrainedUnitPathfindingView
    : ResourceView,
        IUpdatable,
        ISubVillageContextStateListener,
        ISimulationTimeScaleContextStateListener,
        ICombatContextStateListener,
        IStationedInArmyCampStateListener,
        IBaseEditorMenuContextStateListener
{
    /// <summary>
    /// Turns the step length into a speed: 0.025 * 30 is 0.75 cells a second, or 0.0125 cells in an
    /// update of 1/60 second.
    /// </summary>
    const float StepsPerSecond = 30;
    const float StrollRange = 1;

    public BoolViews Hide = new();
    /// <summary>
    /// Becomes 2 on a searched path and 1 on a stroll. Step does not read it, so the ground covered
    /// per second is the same for both.
    /// </summary>
    public FloatViews WalksSpeed = new();
    public Figure figure = null!;

    /// <summary>The longest step of the unit, in cells. There are thirty steps in a second.</summary>
    public float MaxSpeed = 0.025f;
    public int idleMin = 1;
    public int idleMax = 5;

    /// <summary>A set of clips that is left out comes from the atlas, by the figure's picture.</summary>
    public DioramaAnimationClips? IdleAnimationClips;
    public DioramaAnimationClips? WalkAnimationClips;
    public DioramaAnimationClips? AttackAnimationClips;
    public DioramaAnimationClips? Special01AnimationClips;
    public DioramaAnimationClips? Special02AnimationClips;

    CoreEntityId campId;
    /// <summary>
    /// The camp position last acted upon, not the live one; ChooseWay compares the two to notice a
    /// move.
    /// </summary>
    Vector2 campPosition;
    Vector2? place;
    Int2 facing;
    Task<IPath>? search;
    Vector2[] way = [];
    int nextNode;
    float idleSeconds;
    bool inSubVillage;
    bool isCombat;
    bool isBaseEditor;

    IUnitAnimationStateMachine StateMachine =>
        field ??= figure.CreateStateMachine(
            IdleAnimationClips,
            WalkAnimationClips,
            AttackAnimationClips,
            Special01AnimationClips,
            Special02AnimationClips
        );

    CoreEntity? Camp => Core.TryGetEntityWithId(campId);

    public override void TransformChanged(Transform2D newValue)
    {
        // Only the first position is accepted. Later ones would pull the unit back from where its
        // walk has brought it.
        if (place is null)
            MoveTo(newValue.Position.Convert());
    }

    public void StationedInArmyCampChanged(CoreEntityId newBuildingEntityId, bool newIsNewSpawn)
    {
        campId = newBuildingEntityId;
        campPosition = PositionOf(Camp);
        // A new unit walks in from its present place; one that was already stationed is put
        // straight at the camp.
        if (newIsNewSpawn)
            Search(
                (paths, from, camp) =>
                    paths.GetPathFromSameStartPositionTask(Core.CostField.Value, camp, campPosition.Convert(), from)
            );
        else
            MoveTo(campPosition);
    }

    public void StationedInArmyCampRemoved() { }

    /// <summary>
    /// The assignment stands left of || so that the flag is stored whatever the other one holds.
    /// The unit reappears only when both are false.
    /// </summary>
    public void IsCombatChanged(bool newValue) => Hide.Value = (isCombat = newValue) || isBaseEditor;

    public void IsBaseEditorMenuChanged(bool newValue) => Hide.Value = (isBaseEditor = newValue) || isCombat;

    public void IsSubVillageChanged(bool newValue) => inSubVillage = newValue;

    public void SimulationTimeScaleChanged(float newValue) => StateMachine.ChangeAnimationSpeed(newValue);

    public void SimulationTimeScaleRemoved() => SimulationTimeScaleChanged(0);

    public void DoUpdate()
    {
        if (Hide.Value || place is null || Core is not { HasCostField: true, HasLightField: true })
            return;

        if (search is { IsCompleted: true } found)
            Take(found);
        StateMachine.UpdateState(Act(), facing.x, facing.y);
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddSubVillageContextStateListener(this);
        listener.AddSimulationTimeScaleContextStateListener(this);
        listener.AddCombatContextStateListener(this);
        listener.AddStationedInArmyCampStateListener(identifier, this);
        listener.AddBaseEditorMenuContextStateListener(this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // The next entity must start without a place, or TransformChanged would ignore its
        // position. Dropping search discards a late result, while its continuation still disposes
        // the pending handle.
        Hide.Clear();
        (WalksSpeed.Value, campId, campPosition, place, facing) = (1, CoreEntityId.Empty, default, null, default);
        (search, way, nextNode, idleSeconds) = (null, [], 0, 0);
        inSubVillage = isCombat = isBaseEditor = false;
    }

    static Vector2 PositionOf(CoreEntity? camp) =>
        camp switch
        {
            { HasTransform: true } => camp.Transform.Value.Position.Convert(),
            { HasLocalTransform: true } => camp.LocalTransform.Value.Position.Convert(),
            _ => default,
        };

    UnitAnimationStates Act()
    {
        // The pause runs down even while a search is pending, so the two waits overlap instead of
        // adding up.
        if ((idleSeconds -= Time.Delta) > 0 || search is not null)
            return UnitAnimationStates.Idle;

        if (nextNode >= way.Length)
            ChooseWay();
        // Still at the end means that ChooseWay began a search rather than setting a stroll, so
        // there is nowhere to step yet.
        if (nextNode >= way.Length)
            return UnitAnimationStates.Idle;

        Step(MaxSpeed * StepsPerSecond * Time.Delta);
        return UnitAnimationStates.Walk;
    }

    /// <summary>
    /// Chooses where the unit goes next. It follows a camp that moves only after the present stroll, and when the camp
    /// has been put down.
    /// </summary>
    void ChooseWay()
    {
        if (inSubVillage)
        {
            Search(
                (paths, from, _) =>
                    paths.GetRandomWalkablePathInLightPositionTask(Core.CostField.Value, Core.LightField.Value, from)
            );
            return;
        }

        var camp = Camp;
        if (PositionOf(camp) is var moved && moved != campPosition && camp is not { IsLifted: true })
        {
            // Stored before the search so that Take ends the path at the new place and the next
            // comparison finds no move.
            campPosition = moved;
            Search(
                (paths, from, id) =>
                    paths.GetPathForNewBuildingPositionTask(Core.CostField.Value, id, moved.Convert(), from)
            );
            return;
        }

        (way, nextNode, WalksSpeed.Value) = ([campPosition + new Vector2(Stroll(), Stroll())], 0, 1);

        // Maps a draw from 0 to 1 onto -1 to 1, so 0.25 gives half a cell to the negative side.
        static float Stroll() => (EngineRandom.Shared.NextSingle() * 2 - 1) * StrollRange;
    }

    void Search(Func<IPathProvider, DMShared.Vector2, BuildingId, Task<IPath>> begin)
    {
        if (search is not null || place is null || !Core.HasCostField)
            return;

        var building = Camp is { HasBuildingTemplate: true } camp ? camp.BuildingTemplate.BuildingId : default;
        search = begin(Singletons.SurvivorPathProvider, place.Value.Convert(), building);
        var pending = EngineHost.Current.BeginPending();
        // Runs on success, failure and cancellation alike, so the pending handle is released
        // without waiting for an update.
        search.ContinueWith(_ => pending.Dispose(), TaskScheduler.Default);
    }

    void Take(Task<IPath> found)
    {
        search = null;
        // Resting comes before the failure check, so a failed search is followed by a pause and
        // not by another attempt in the same update.
        Rest();
        if (found.Exception is { } failure)
        {
            Log.Exception(failure);
            return;
        }

        way = [.. found.Result.PathNodes.Select(node => node.Position.Convert())];
        if (!inSubVillage)
            way = [.. way, campPosition];
        (nextNode, WalksSpeed.Value) = (0, 2);
    }

    void Step(float distance)
    {
        var (at, goal) = (place!.Value, way[nextNode]);
        var gap = Vector2.Distance(at, goal);
        // At a gap of zero there is no direction to normalise, so the old facing stays.
        if (gap > 0)
            facing = Maths.RoundDirectionToIntIndex((goal - at).Convert().Normalize());
        // With a gap of 0.5 and a step of 0.1 the unit moves a fifth of the way. A step that
        // reaches the point stops exactly on it, and what is left over is not carried to the next
        // point.
        MoveTo(gap > distance ? Vector2.Lerp(at, goal, distance / gap) : goal);
        if (gap <= distance && ++nextNode == way.Length)
            Rest();
    }

    /// <summary>
    /// The upper bound of Next is exclusive, hence the + 1: the defaults give 1 to 5 whole seconds.
    /// </summary>
    void Rest() => idleSeconds = EngineRandom.Shared.Next(idleMin, idleMax + 1);

    void MoveTo(Vector2 cell)
    {
        place = cell;
        positionViews.Value = position = new(cell, position.Z);
        Entity?.ReplaceViewPosition(cell.Convert());
    }
}
