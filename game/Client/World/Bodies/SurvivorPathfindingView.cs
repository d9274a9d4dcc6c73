/*
 * Moves one survivor over the board and decides whether he is seen. The listener methods take in
 * what is reported, and DoUpdate acts on it: Act picks a goal, SetOut asks for a path as a task,
 * Take adopts the finished path, and Walk and Strike carry out the rest. UpdateHideView follows
 * Act because it reads the way that Act has just changed. The fields place, destination and way
 * carry his journey from one update to the next, until CleanUp empties them.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Input;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A survivor by day: he strolls, walks to his work and works, leaves for a mission, and goes to his spot in the
/// evening. The simulation knows nothing of this; it only learns where he is drawn.
/// </summary>
public sealed class SurvivorPathfindingView
    : ResourceView,
        IUpdatable,
        IStationedInSurvivorSpotStateListener,
        ISurvivorStatusStateListener,
        IActiveSurvivorStateListener,
        ISurvivorTemplateStateListener,
        IAvailableForNightStateListener,
        ISimulationTimeScaleContextStateListener,
        INightSpawningStartContextStateListener,
        ITimeBarDragContextStateListener,
        IVillageNeedsRepairContextStateListener,
        IEveningAnyStateListener,
        ICombatContextStateListener,
        IDayContextStateListener,
        IBaseEditorMenuContextStateListener,
        INightContextStateListener
{
    const float StrollSpeed = 1.5f;
    const float HurrySpeed = 3.75f;
    const float StrokeSeconds = 0.57f;

    /// <summary>
    /// The goal of a mission. Once the way there is used up, UpdateHideView hides him.
    /// </summary>
    static readonly Vector2 outsideTheVillage = new(45, 45);

    public BoolViews Hide = new();
    public FloatViews WalksSpeed = new();
    public StringViews SurvivorRarity = new();
    public Vector3Views survivorPositionViews = new();
    public Figure figure = null!;

    /// <summary>A set of clips that is left out comes from the atlas, by the figure's picture.</summary>
    public DioramaAnimationClips? IdleAnimationClips;
    public DioramaAnimationClips? WalkAnimationClips;
    public DioramaAnimationClips? AttackAnimationClips;
    public DioramaAnimationClips? Special01AnimationClips;
    public DioramaAnimationClips? Special02AnimationClips;

    /// <summary>His speed in cells a second, which follows his pace.</summary>
    public float MaxSpeed = StrollSpeed;
    public int idleMin = 1;
    public int idleMax = 5;

    /// <summary>
    /// The way from the middle of a building of that size to the place of its worker, in cells.
    /// </summary>
    public Vector2 OneByOneOffset = new(0, -0.95f);
    public Vector2 OneByThreeOffset = new(-0.95f, 0);
    public Vector2 TwoByTwoOffset = new(0, -1.45f);
    public Vector2 ThreeByThreeOffset = new(0, -1.95f);

    /// <summary>This offset also serves for all other sizes.</summary>
    public Vector2 FourByFourOffset = new(0, -2.85f);

    SurvivorStatusType? status;
    CoreEntityId spotId;
    bool isAvailableForNight;
    float timeScale;
    bool isTimeBarDragged;
    bool isVillageDestroyed;
    bool isEvening;
    bool isCombat;
    bool isDay;
    bool isNight;
    bool isBaseEditor;
    /// <summary>
    /// Null until the first transform arrives and again after CleanUp; DoUpdate doesn't call Act
    /// meanwhile.
    /// </summary>
    Vector2? place;
    Int2 facing;

    /// <summary>The place where he is wanted. Without one he strolls.</summary>
    Vector2? destination;

    /// <summary>The place where he comes out again, once he has gone up to his spot.</summary>
    Vector2? exit;
    Task<IPath>? search;
    /// <summary>
    /// Set if the goal changes during a search. That search isn't cancelled; Take drops its path
    /// and sets out anew.
    /// </summary>
    bool isSearchOutdated;
    /// <summary>
    /// False until a first search has ended, so that he begins his first stroll without a rest.
    /// </summary>
    bool mayRest;
    AStarPathNode[] way = [];
    /// <summary>
    /// The node he walks towards. The way is used up when this reaches way.Length.
    /// </summary>
    int nextNode;
    float idleSeconds;
    float strokeSeconds;
    bool isAtWork;

    /// <summary>Whether he has gone up to his spot.</summary>
    [SceneIgnore]
    public bool IsOnGuard { get; private set; }

    IUnitAnimationStateMachine StateMachine =>
        field ??= figure.CreateStateMachine(
            IdleAnimationClips,
            WalkAnimationClips,
            AttackAnimationClips,
            Special01AnimationClips,
            Special02AnimationClips
        );
    bool IsUnderWay => search is not null || nextNode < way.Length;
    /// <summary>
    /// SetOut reads both fields of the simulation without a test of its own, so they are required
    /// here.
    /// </summary>
    bool IsHeldUp =>
        status is null || isCombat || isBaseEditor || Core is not { HasCostField: true, HasLightField: true };

    // Whether he may stroll. In a destroyed village he would stroll unseen over the ruins, and their repair would wall
    // him in.
    bool MayStroll => status == SurvivorStatusType.Available && !isEvening && !isVillageDestroyed;

    CoreEntity? Work =>
        status is SurvivorStatusType.Building or SurvivorStatusType.Gathering
        && Entity is { HasSurvivor: true, Survivor.SurvivorId: var id }
        && Core.TryGetEntityWithAssignedSurvivor(id) is { IsCollectedBuilding: false } work
            ? work
            : null;

    /// <summary>
    /// The front of the building of his spot, or of the main building if he has no spot.
    /// </summary>
    Vector2? Door =>
        FrontOf(
            Entity is { } survivor && Core.SpotOf(survivor) is { } spot ? Core.BuildingOf(spot) : Core.MainTargetEntity
        );

    /// <summary>
    /// The place of his spot, but only on an evening when he is free for the night; otherwise null,
    /// which calls him nowhere.
    /// </summary>
    Vector2? Post =>
        status == SurvivorStatusType.Available
        && isEvening
        && isAvailableForNight
        && Core.TryGetEntityWithId(spotId) is { HasTransform: true } spot
            ? spot.Transform.Value.Position.Convert()
            : null;

    /// <summary>
    /// Only the first transform places him. Later ones don't move him, as from then on he walks by
    /// himself.
    /// </summary>
    public override void TransformChanged(Transform2D newValue)
    {
        base.TransformChanged(newValue);

        // The simulation has him inside the building of his spot or, without a spot, far out in the woods. So he starts
        // at the door if there is one.
        if (place is null)
            MoveTo(Door ?? newValue.Position.Convert());
    }

    public void StationedInSurvivorSpotChanged(CoreEntityId newSpotEntityId) => spotId = newSpotEntityId;

    public void StationedInSurvivorSpotRemoved() => spotId = CoreEntityId.Empty;

    /// <summary>
    /// Ends a rest as well, so that he obeys the new status at once.
    /// </summary>
    public void SurvivorStatusChanged(SurvivorStatusType newValue) => (status, idleSeconds) = (newValue, 0);

    public void SurvivorStatusRemoved() => status = null;

    /// <summary>
    /// The rarity belongs to another entity, whose template needs a listener of its own. It is
    /// replaced whenever the survivor behind this view changes.
    /// </summary>
    public void ActiveSurvivorChanged(MetaEntityId newValue) =>
        listener?.ReplaceSurvivorTemplateStateListener(newValue, this);

    public void ActiveSurvivorRemoved()
    {
        listener?.TryRemoveSurvivorTemplateStateListener();
        SurvivorTemplateRemoved();
    }

    public void SurvivorTemplateChanged(TemplateId newTemplateId) =>
        SurvivorRarity.Value = Singletons.BalanceValuesProvider.GetSurvivor(newTemplateId).meta.rarity.ToString();

    public void SurvivorTemplateRemoved() => SurvivorRarity.Clear();

    public void IsAvailableForNightChanged(bool newValue) => isAvailableForNight = newValue;

    /// <summary>
    /// The walking speed is only the multiplier here: it quickens the picture, not the time after
    /// which a clip counts as done.
    /// </summary>
    public void SimulationTimeScaleChanged(float newValue) =>
        StateMachine.ChangeAnimationSpeed(timeScale = newValue, WalksSpeed.Value);

    public void SimulationTimeScaleRemoved() => SimulationTimeScaleChanged(0);

    /// <summary>
    /// True hides him before the next update; false changes nothing. DoUpdate then works the value
    /// out afresh.
    /// </summary>
    public void IsNightSpawningStartChanged(bool newValue) => Hide.Value |= newValue;

    public void IsTimeBarDragChanged(bool newValue) => isTimeBarDragged = newValue;

    public void IsVillageNeedsRepairChanged(bool newValue) => isVillageDestroyed = newValue;

    public void IsEveningChanged(CoreEntityId entityId, bool newValue) => (isEvening, idleSeconds) = (newValue, 0);

    public void IsCombatChanged(bool newValue) => isCombat = newValue;

    public void IsDayChanged(bool newValue) => isDay = newValue;

    public void IsBaseEditorMenuChanged(bool newValue) => isBaseEditor = newValue;

    public void NightChanged(
        NightId newID,
        UnitModifier newUnitModifier,
        SurvivorModifier newSurvivorModifier,
        SpawnModifier newSpawnModifier,
        int newPowerRating,
        int newDifficultyIndex,
        PowerRatingRequirementConfig newPowerRatingRequirement,
        TemplateId newStoryTemplateId,
        int newNightIndex,
        NightTypes newNightType
    ) => isNight = true;

    public void NightRemoved() => isNight = false;

    public void DoUpdate()
    {
        // Null means that no new picture is asked for. At a time scale of 0 he thus keeps his
        // pose, unless he is hidden.
        var state = place is null || IsHeldUp || timeScale <= 0 ? (UnitAnimationStates?)null : Act();
        UpdateHideView();
        if (Hide.Value)
            StateMachine.Reset();
        else if (state is { } shown)
            Animate(shown);
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceStationedInSurvivorSpotStateListener(identifier, this);
        listener.ReplaceSurvivorStatusStateListener(identifier, this);
        listener.ReplaceActiveSurvivorStateListener(identifier, this);
        listener.ReplaceAvailableForNightStateListener(identifier, this);
        listener.ReplaceSimulationTimeScaleContextStateListener(this);
        listener.ReplaceNightSpawningStartContextStateListener(this);
        listener.ReplaceTimeBarDragContextStateListener(this);
        listener.ReplaceVillageNeedsRepairContextStateListener(this);
        listener.ReplaceEveningAnyStateListener(this);
        listener.ReplaceCombatContextStateListener(this);
        listener.ReplaceDayContextStateListener(this);
        listener.ReplaceBaseEditorMenuContextStateListener(this);
        listener.ReplaceNightContextStateListener(this);
        // Settles Hide without waiting for the first update. As long as he has no status he counts
        // as held up and stays hidden.
        UpdateHideView();
    }

    protected override void CleanUp()
    {
        // A null place lets the next transform put him at a door again. nextNode needs no reset,
        // since with an empty way any index counts as its end. A search still running is merely
        // let go.
        base.CleanUp();
        (status, spotId, timeScale, MaxSpeed, WalksSpeed.Value) = (null, CoreEntityId.Empty, 0, StrollSpeed, 1);
        (place, destination, exit, search, way, facing, idleSeconds) = (null, null, null, null, [], default, 0);
        isEvening = isCombat = isDay = isNight = isBaseEditor = isVillageDestroyed = false;
        isAvailableForNight = isTimeBarDragged = isSearchOutdated = mayRest = IsOnGuard = false;
        Views.Clear(Hide, SurvivorRarity, survivorPositionViews);
    }

    /// <summary>
    /// A building without a transform is found by its local one. Null, or a building without a
    /// size, has no front.
    /// </summary>
    Vector2? FrontOf(CoreEntity? building) =>
        building switch
        {
            { HasGridSize: true, HasTransform: true } => building.Transform.Value.Position.Convert()
                + OffsetFor(building.GridSize.Value),
            { HasGridSize: true, HasLocalTransform: true } => building.LocalTransform.Value.Position.Convert()
                + OffsetFor(building.GridSize.Value),
            _ => null,
        };

    /// <summary>
    /// Three by one is one by three turned, so X and Y change places: (-0.95, 0) becomes (0,
    /// -0.95).
    /// </summary>
    Vector2 OffsetFor(Int2 size) =>
        (size.x, size.y) switch
        {
            (1, 1) => OneByOneOffset,
            (1, 3) => OneByThreeOffset,
            (3, 1) => new(OneByThreeOffset.Y, OneByThreeOffset.X),
            (2, 2) => TwoByTwoOffset,
            (3, 3) => ThreeByThreeOffset,
            _ => FourByFourOffset,
        };

    void UpdateHideView()
    {
        var isCalled = destination is not null && IsUnderWay;
        IsOnGuard = !isCalled && destination is not null && destination == Post;
        // Being held up or night hides him in any case; the other reasons wait until he has
        // arrived. In the evening he is thus seen walking to his post, then vanishes there as
        // IsOnGuard turns true.
        Hide.Value =
            IsHeldUp
            || isNight
            || !isCalled
                && (
                    status is SurvivorStatusType.Mission or SurvivorStatusType.Recovering
                    || isEvening
                    || !isDay
                    || isVillageDestroyed
                );
    }

    UnitAnimationStates Act()
    {
        // A finished search is taken over before anything else. So none ends in the frame that began it, however quick
        // the worker is.
        if (search is { IsCompleted: true } found)
            Take(found);

        var work = Work;
        // A mission comes before work, and work before the post.
        var goal = status == SurvivorStatusType.Mission ? outsideTheVillage : FrontOf(work) ?? Post;
        // The goal is worked out anew each time, so he also follows a building that was moved, but
        // not while it is lifted.
        if (goal != destination && work is not { IsLifted: true })
            SetOut(goal);

        var hurries = isTimeBarDragged || (destination is not null && IsUnderWay);
        (MaxSpeed, WalksSpeed.Value) = hurries ? (HurrySpeed, 2) : (StrollSpeed, 1);
        // The rest runs on during a search, so the two overlap instead of adding up.
        if ((idleSeconds -= Time.Delta) > 0 || search is not null)
            return UnitAnimationStates.Idle;

        if (nextNode < way.Length)
        {
            Walk(MaxSpeed * Time.Delta);
            return UnitAnimationStates.Walk;
        }
        if (destination is null && MayStroll)
            SetOut(null);
        if (work is null)
            return UnitAnimationStates.Idle;

        Strike(work);
        return UnitAnimationStates.Special01;
    }

    void Animate(UnitAnimationStates state)
    {
        StateMachine.ChangeAnimationSpeed(timeScale, WalksSpeed.Value);
        // Work asks for the same special at every update. Without the lock the state machine would
        // turn the second request into Idle.
        if (state == UnitAnimationStates.Special01)
            StateMachine.SetLockedState(state);
        else
            StateMachine.ReleaseLockedState();
        StateMachine.UpdateState(state, facing.x, facing.y);
    }

    void SetOut(Vector2? goal)
    {
        // He stands on his spot, perhaps on top of a building, so he must be back at the door
        // before a path can start.
        if (exit is { } door && place == destination)
            MoveTo(door);
        (destination, exit, way, nextNode) = (goal, goal is not null && goal == Post ? Door : null, [], 0);
        // The upper bound of Next is exclusive. With 1 and 5 he rests 1, 2, 3, 4 or 5 seconds.
        idleSeconds = goal is null && mayRest ? EngineRandom.Shared.Next(idleMin, idleMax + 1) : 0;
        isSearchOutdated = search is not null;
        if (isSearchOutdated || (goal is null && !MayStroll))
            return;

        // Place can't be null here: only Act leads to this method, and DoUpdate calls it only once
        // he has a place.
        var (paths, ground, from) = (Singletons.SurvivorPathProvider, Core.CostField.Value, place!.Value.Convert());
        search = goal is { } to
            ? paths.GetPathTask(ground, from, to.Convert())
            : paths.GetRandomWalkablePathInLightPositionTask(ground, Core.LightField.Value, from);

        // Tells the host that work is pending until the search ends, whether it succeeds or fails.
        // The continuation runs on the thread pool, so it must not touch the view.
        var pending = EngineHost.Current.BeginPending();
        search.ContinueWith(_ => pending.Dispose(), TaskScheduler.Default);
    }

    /// <summary>
    /// The search is cleared first, or SetOut would take the finished one for a running one. A path
    /// to a destination gets that exact place as its last node, which Walk looks for. A failure is
    /// logged and leaves the way empty.
    /// </summary>
    void Take(Task<IPath> found)
    {
        (search, mayRest) = (null, true);
        if (found.Exception is { } failure)
            Log.Exception(failure);
        else if (isSearchOutdated)
            SetOut(destination);
        else if (destination is { } end)
            way = [.. found.Result.PathNodes, new(end.Convert())];
        else
            way = found.Result.PathNodes;
    }

    void Walk(float distance)
    {
        var at = place!.Value;

        // Looking a few nodes ahead keeps him from turning at every step of a slanted way.
        var ahead = way[Math.Min(nextNode + 2, way.Length - 1)].Position - at.Convert();
        // Close to the end the difference says little about his direction, so he keeps facing as
        // before.
        if (ahead.Length() > 0.3f)
            facing = Maths.RoundDirectionToIntIndex(ahead.Normalize());
        // One step may pass several nodes. With 0.075 cells to go and nodes 0.05 and then 1 away,
        // he passes the first and spends the remaining 0.025 towards the second, which stays
        // nextNode.
        for (; nextNode < way.Length; nextNode++)
        {
            // At the end of the way he is put where he is wanted, even if that can't be walked to.
            var node = way[nextNode].Position.Convert();
            var gap = Vector2.Distance(at, node);
            if (gap > distance && node != destination)
            {
                at = Vector2.Lerp(at, node, distance / gap);
                break;
            }
            (at, distance) = (node, distance - gap);
        }
        MoveTo(at);
    }

    void Strike(CoreEntity work)
    {
        facing = Maths.RoundDirectionToIntIndex(DMShared.Vector2.UnitY);
        // The time scale sets the beat: at 2 a stroke falls every 0.285 seconds. While he is
        // hidden the count stands still.
        if (Hide.Value || (strokeSeconds -= Time.Delta * timeScale) > 0)
            return;

        strokeSeconds = StrokeSeconds;
        var sound =
            !work.HasBeingGathered ? "sfx_hammer"
            : work.BeingGathered.GatherIncome.resource.stone > 0 ? "sfx_pick"
            : "sfx_chop";
        // Comparing with the last stroke sounds the notice once, when the work turns out to be
        // finished, and not at each later stroke.
        var wasAtWork = isAtWork;
        isAtWork = !work.IsConstructionFinished && !work.IsUpgradeFinished && !work.IsGatherResourceFinished;
        if (isAtWork)
            Audio.PlayAt(sound, figure.Transform.Position, volume: 0.45f);
        else if (wasAtWork)
            Audio.PlayAt("sfx_notice", figure.Transform.Position);
    }

    /// <summary>
    /// Each change of place goes through here, so that the drawn position and the one the
    /// simulation is told agree with it.
    /// </summary>
    void MoveTo(Vector2 cell)
    {
        place = cell;
        survivorPositionViews.Value = new(cell, 0);
        Entity?.ReplaceViewPosition(cell.Convert());
    }
}
