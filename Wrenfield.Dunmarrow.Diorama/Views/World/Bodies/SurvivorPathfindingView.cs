/*
 * Moves and animates one survivor in the village by day. Listeners only store his status and the
 * time scale; DoUpdate then decides each frame where he is wanted, starts a path search when that
 * changes, lets Act wait, walk or work, and sets visibility and animation from the outcome. A null
 * place means he is indoors, and a null destination means he strolls. Searches run as tasks:
 * SetOut starts one, and Act collects it in a later frame through Take. MoveTo keeps the stored
 * place, the drawn position and the entity's view position in step.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Input;
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A survivor by day: he strolls, walks to his work and works, leaves for a mission, and goes to his spot in the
/// evening. The simulation knows nothing of this; it only learns where he is drawn.
/// </summary>
public sealed class SurvivorPathfindingView
    : ResourceView,
        IUpdatable,
        ISurvivorStatusStateListener,
        IActiveSurvivorStateListener,
        ISimulationTimeScaleContextStateListener
{
    /// <summary>
    /// Multiplies MaxSpeed when he has a destination or the time bar is dragged: 1.5 becomes 3.75
    /// cells a second. The animation speed of 2 in DoUpdate is set separately.
    /// </summary>
    const float HurryFactor = 2.5f;
    /// <summary>
    /// Time between two work sounds, counted in scaled time.
    /// </summary>
    const float StrokeSeconds = 0.57f;

    static readonly Vector2 outsideTheVillage = new(45, 45);

    public BoolViews Hide = new();
    public FloatViews WalksSpeed = new();
    public StringViews SurvivorRarity = new();
    public Vector3Views survivorPositionViews = new();
    public Figure figure = null!;

    /// <summary>A set that is left out comes from the atlas, by the figure's picture.</summary>
    public DioramaAnimationClips? IdleAnimationClips;
    public DioramaAnimationClips? WalkAnimationClips;
    public DioramaAnimationClips? AttackAnimationClips;
    public DioramaAnimationClips? Special01AnimationClips;
    public DioramaAnimationClips? Special02AnimationClips;

    /// <summary>Cells a second, when he strolls.</summary>
    public float MaxSpeed = 1.5f;
    public int idleMin = 1;
    public int idleMax = 5;

    /// <summary>From the middle of a building of that size to where its worker stands, in cells.</summary>
    public Vector2 OneByOneOffset = new(0, -0.95f);
    public Vector2 OneByThreeOffset = new(-0.95f, 0);
    public Vector2 TwoByTwoOffset = new(0, -1.45f);
    public Vector2 ThreeByThreeOffset = new(0, -1.95f);

    /// <summary>Also for all other sizes.</summary>
    public Vector2 FourByFourOffset = new(0, -2.85f);

    SurvivorStatusType? status;
    /// <summary>
    /// Zero until a listener reports it, and at zero DoUpdate skips Act, so waiting, walking and
    /// working all stand still. Above zero it scales the animation and the work strokes, while the
    /// walking distance is not multiplied by it.
    /// </summary>
    float timeScale;
    /// <summary>
    /// Null while he is indoors. SetOut and Walk read it without a check, so StepOut must have run
    /// first.
    /// </summary>
    Vector2? place;
    Int2 facing;

    /// <summary>Where he is wanted. Without one he strolls.</summary>
    Vector2? destination;
    /// <summary>
    /// The search still awaited. Replacing or clearing it drops the older result, because Act looks
    /// only at this field.
    /// </summary>
    Task<IPath>? search;
    AStarPathNode[] way = [];
    int nextNode;
    /// <summary>
    /// What is left of his pause. While it is positive he stands, even if his way is already known.
    /// </summary>
    float idleSeconds;
    float strokeSeconds;

    /// <summary>He has gone up to his spot.</summary>
    [SceneIgnore]
    public bool IsOnGuard { get; private set; }

    static UIContext UI => DioramaContexts.SharedInstance.UI;
    static bool IsOutOfDoorsTime =>
        Core is { IsDay: true, IsCombat: false, HasNight: false, IsVillageNeedsRepair: false } && !UI.IsBaseEditorMenu;

    /// <summary>
    /// Built on first use and then kept, so the figure and the clip sets must be in place before
    /// that; sets assigned later do not reach it.
    /// </summary>
    IUnitAnimationStateMachine StateMachine =>
        field ??= figure.CreateStateMachine(
            IdleAnimationClips,
            WalkAnimationClips,
            AttackAnimationClips,
            Special01AnimationClips,
            Special02AnimationClips
        );
    /// <summary>
    /// A running search counts as being under way, or he would pass for arrived before his way is
    /// known.
    /// </summary>
    bool IsUnderWay => search is not null || nextNode < way.Length;

    public void SurvivorStatusChanged(SurvivorStatusType newValue) => status = newValue;

    public void SurvivorStatusRemoved() => status = null;

    /// <summary>
    /// If the entity is unknown or has no survivor template, the rarity shown before stays.
    /// </summary>
    public void ActiveSurvivorChanged(MetaEntityId newValue)
    {
        if (
            DioramaContexts.SharedInstance.Contexts.meta.TryGetEntityWithId(newValue) is
            { HasSurvivorTemplate: true } account
        )
            SurvivorRarity.Value = Singletons
                .BalanceValuesProvider.GetSurvivor(account.SurvivorTemplate.TemplateId)
                .meta.rarity.ToString();
    }

    public void ActiveSurvivorRemoved() => SurvivorRarity.Clear();

    public void SimulationTimeScaleChanged(float newValue) => timeScale = newValue;

    public void SimulationTimeScaleRemoved() => timeScale = 0;

    /// <summary>
    /// The order matters: goal first, then movement, then what follows from having arrived. The
    /// checks at the top also guarantee the cost field, light field and transform that the methods
    /// below read without asking.
    /// </summary>
    public void DoUpdate()
    {
        if (
            status is null or SurvivorStatusType.Recovering
            || !IsOutOfDoorsTime
            || Core is not { HasCostField: true, HasLightField: true }
            || Entity is not { HasTransform: true } survivor
        )
        {
            IsOnGuard = false;
            GoIndoors();
            return;
        }

        var work = WorkOf(survivor);
        var post = PostOf(survivor);
        var goal = status == SurvivorStatusType.Mission ? outsideTheVillage : FrontOf(work ?? post);
        // On the first frame outside he appears at the goal at once; later a changed goal means a
        // walk. While his work building is lifted he keeps his old destination, so he does not
        // chase it as it is dragged.
        if (place is null)
            StepOut(survivor, goal);
        else if (goal != destination && work is not { IsLifted: true })
            SetOut(goal);

        var hurries = destination is not null || UI.IsTimeBarDrag;
        WalksSpeed.Value = hurries && IsUnderWay ? 2 : 1;
        var state = timeScale > 0 ? Act(survivor, work, hurries) : UnitAnimationStates.Idle;
        // Read after Act, which may have walked the last stretch in this very frame.
        var hasArrived = destination is not null && !IsUnderWay;
        IsOnGuard = hasArrived && post is not null;
        var isWalkingThere = destination is not null && IsUnderWay;
        // He stays visible as long as he walks to a destination, even into the evening. Once
        // there, a mission or the evening hides him; a stroller has no destination and vanishes as
        // soon as the evening entity exists.
        Hide.Value = !isWalkingThere && (status == SurvivorStatusType.Mission || Core.EveningEntity is not null);
        if (Hide.Value)
        {
            StateMachine.Reset();
            return;
        }

        StateMachine.ChangeAnimationSpeed(timeScale, WalksSpeed.Value);
        // The work animation is locked, and any other state must release the lock before it is
        // passed on.
        if (state == UnitAnimationStates.Special01)
            StateMachine.SetLockedState(state);
        else
            StateMachine.ReleaseLockedState();
        StateMachine.UpdateState(state, facing.x, facing.y);
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceSurvivorStatusStateListener(identifier, this);
        listener.ReplaceActiveSurvivorStateListener(identifier, this);
        listener.ReplaceSimulationTimeScaleContextStateListener(this);
    }

    protected override void CleanUp()
    {
        // With the status gone, DoUpdate keeps him indoors until a listener reports a new one.
        base.CleanUp();
        (status, timeScale, IsOnGuard) = (null, 0, false);
        GoIndoors();
        SurvivorRarity.Clear();
        survivorPositionViews.Clear();
    }

    protected override void OnEnable()
    {
        UpdateManager.AddSafeUpdateListener(this);
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        UpdateManager.RemoveSafeUpdateListener(this);
        base.OnDisable();
    }

    static CoreEntity? HomeOf(CoreEntity survivor) => Core.SpotOf(survivor) is { } spot ? Core.BuildingOf(spot) : null;

    /// <summary>
    /// Null for other statuses and for a building already collected, which leaves him without a
    /// goal, so he strolls.
    /// </summary>
    CoreEntity? WorkOf(CoreEntity survivor) =>
        status is SurvivorStatusType.Building or SurvivorStatusType.Gathering
        && Core.TryGetEntityWithAssignedSurvivor(survivor.Survivor.SurvivorId) is { IsCollectedBuilding: false } work
            ? work
            : null;

    /// <summary>
    /// His home building serves as his post, but only in the evening and if he is free for the
    /// night. The status differs from those in WorkOf, so he never has both.
    /// </summary>
    CoreEntity? PostOf(CoreEntity survivor) =>
        status == SurvivorStatusType.Available && Core.EveningEntity is not null && survivor.IsAvailableForNight
            ? HomeOf(survivor)
            : null;

    /// <summary>
    /// Null for no building, or for one without a size or a position; callers take that as no goal
    /// or no door. The offset leads from the building's position to the cell where he stands.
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

    /// <summary>
    /// Runs every frame while he is indoors, so it must bear repetition. A search under way is not
    /// cancelled, only forgotten.
    /// </summary>
    void GoIndoors()
    {
        (place, destination, search, way) = (null, null, null, []);
        Hide.Value = true;
        StateMachine.Reset();
    }

    /// <summary>When the day or the game begins, he is where he is wanted, or else before his door.</summary>
    void StepOut(CoreEntity survivor, Vector2? goal)
    {
        // Without a home the first main building lends its door; without either he starts at his
        // entity's own position. The random pause set below, shorter than idleMin, keeps survivors
        // from all setting off together.
        var door = FrontOf(
            HomeOf(survivor) ?? Core.GetEntitiesWithBuildingTemplate(BuildingClass.MainBuilding).FirstOrDefault()
        );
        (destination, idleSeconds) = (goal, EngineRandom.Shared.NextSingle() * idleMin);
        MoveTo(survivor, goal ?? door ?? survivor.Transform.Value.Position.Convert());
    }

    /// <summary>
    /// Empties the old way at once, so he stands until Take delivers the new one.
    /// </summary>
    void SetOut(Vector2? goal)
    {
        var (paths, ground, from) = (Singletons.SurvivorPathProvider, Core.CostField.Value, place!.Value.Convert());
        (destination, way, nextNode) = (goal, [], 0);
        // The upper bound of Next is exclusive, so the added 1 lets idleMax occur: 1 and 5 give
        // pauses of 1 to 5 seconds. With a goal there is no pause.
        idleSeconds = goal is null ? EngineRandom.Shared.Next(idleMin, idleMax + 1) : 0;
        search = goal is { } to
            ? paths.GetPathTask(ground, from, to.Convert())
            : paths.GetRandomWalkablePathInLightPositionTask(ground, Core.LightField.Value, from);

        // Held until the search ends. The continuation runs after success and failure alike, and
        // also for a search that has since been dropped.
        var pending = EngineHost.Current.BeginPending();
        search.ContinueWith(_ => pending.Dispose(), TaskScheduler.Default);
    }

    UnitAnimationStates Act(CoreEntity survivor, CoreEntity? work, bool hurries)
    {
        if (search is { IsCompleted: true } found)
            Take(found);
        // The pause runs down during the search too, as the subtraction comes first; a slow search
        // therefore does not lengthen it.
        if ((idleSeconds -= Time.Delta) > 0 || search is not null)
            return UnitAnimationStates.Idle;

        if (nextNode < way.Length)
        {
            Walk(survivor, MaxSpeed * (hurries ? HurryFactor : 1) * Time.Delta);
            return UnitAnimationStates.Walk;
        }
        if (destination is null)
            SetOut(null);
        if (work is null || work.IsConstructionFinished || work.IsUpgradeFinished || work.IsGatherResourceFinished)
            return UnitAnimationStates.Idle;

        Work(work);
        return UnitAnimationStates.Special01;
    }

    /// <summary>
    /// A failed search is logged and leaves the way empty. The destination is then added as last
    /// node, so he ends exactly there, or goes straight to it if no path was found. A stroller with
    /// an empty way gets a new search from Act.
    /// </summary>
    void Take(Task<IPath> found)
    {
        search = null;
        if (found.Exception is { } failure)
            Log.Exception(failure);
        else
            way = found.Result.PathNodes;
        if (destination is { } end)
            way = [.. way, new(end.Convert())];
    }

    void Walk(CoreEntity survivor, float distance)
    {
        var at = place!.Value;

        // Looking a few nodes ahead keeps him from turning at every step of a slanted way.
        var ahead = way[Math.Min(nextNode + 2, way.Length - 1)].Position - at.Convert();
        // Close to the end of the way the look ahead gets too short for a steady direction, so he
        // keeps the last one.
        if (ahead.Length() > 0.3f)
            facing = Maths.RoundDirectionToIntIndex(ahead.Normalize());
        // Spends the frame's distance across as many nodes as it reaches. With 0.5 to go and gaps
        // of 0.3 and 1, he passes the first node and covers 0.2 of the second gap. The division is
        // reached only when the gap exceeds the distance, so it is not zero.
        for (; nextNode < way.Length; nextNode++)
        {
            var node = way[nextNode].Position.Convert();
            var gap = Vector2.Distance(at, node);
            if (gap > distance)
            {
                at = Vector2.Lerp(at, node, distance / gap);
                break;
            }
            (at, distance) = (node, distance - gap);
        }
        MoveTo(survivor, at);
    }

    void Work(CoreEntity work)
    {
        facing = Maths.RoundDirectionToIntIndex(DMShared.Vector2.UnitY);
        // Scaled by the time scale, so at 2 the strokes sound twice as often.
        if ((strokeSeconds -= Time.Delta * timeScale) > 0)
            return;

        strokeSeconds = StrokeSeconds;
        var sound =
            !work.HasBeingGathered ? "sfx_hammer"
            : work.BeingGathered.GatherIncome.resource.stone > 0 ? "sfx_pick"
            : "sfx_chop";
        Audio.PlayAt(sound, figure.Transform.Position, volume: 0.45f);
    }

    void MoveTo(CoreEntity survivor, Vector2 cell)
    {
        place = cell;
        survivorPositionViews.Value = new(cell, 0);
        survivor.ReplaceViewPosition(cell.Convert());
    }
}
