using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A survivor on his spot, from the evening until the night is over: he looks out, turns to his target and shoots. He
/// also stands there in the base editor's night view.
/// </summary>
public sealed class SurvivorGuardView
    : CoreEntityStateView,
        IEquippedByTargetListener,
        IDelayedShotFiredSingleGroupEventListener,
        IDamageTargetListener
{
    const float BeforeHisBuilding = 0.02f;
    const float LingerSeconds = 1.5f;
    const float LeastSkillSeconds = 1.2f;

    public SurvivorPathfindingView walker = null!;
    public Figure figure = null!;

    /// <summary>Orders the body and what shines around it.</summary>
    public SortingGroup sorting = null!;
    public BoolViews isShownViews = new();
    public BoolViews isMovingViews = new();
    public BoolViews isKnockedOutViews = new();
    public BoolViews isSkilledViews = new();

    /// <summary>
    /// Whether the guard is stunned. He can't leave his spot then, and sparks fly around his head.
    /// </summary>
    public BoolViews isStunnedViews = new();
    public Shape2DViews attackRangeViews = new();

    Int2 facing;
    float lingerSeconds;
    float skillSeconds;
    bool hasFired;
    UnitAnimationStates state;

    static CoreContext Core => ViewContexts.Core;
    static bool IsNightPreviewed => ViewContexts.UI is { IsBaseEditorMenu: true, IsInSurvivorMovementMode: true };

    IUnitAnimationStateMachine StateMachine => field ??= figure.CreateStateMachine();

    public void EquippedByAdded(CoreEntityId entityId, EquippedByComponent component) =>
        listener?.ReplaceDelayedShotFiredSingleGroupEventListener(entityId, this);

    public void EquippedByRemoved(CoreEntityId entityId, EquippedByComponent component) { }

    public void DelayedShotFiredAdded(DelayedShotFiredComponent component)
    {
        hasFired = true;
        LookAt(component.TargetEntityId);
    }

    public void DelayedShotFiredRemoved(DelayedShotFiredComponent component) { }

    public void DamageAdded(CoreEntityId entityId, DamageComponent component) => figure.Flash();

    public void DamageRemoved(CoreEntityId entityId, DamageComponent component) { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceEquippedByTargetListener(identifier, this);
        listener.ReplaceDamageTargetListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        StandDown();
    }

    protected override void OnUpdate()
    {
        // A guard who goes down in a fight loses his spot in the same tick, and so his body here.
        if (
            isShownViews.Value
            && !isKnockedOutViews.Value
            && Core.TryGetEntityWithId(RawValue) is { IsKnockedout: true }
        )
            Audio.PlayAt("sfx_survivor_down", Transform.Position);

        if (
            Core.TryGetEntityWithId(RawValue) is not { HasTransform: true } survivor
            || Core.SpotOf(survivor) is not { HasTransform: true } spot
            // The base editor may have put the building of his spot away.
            || Core.BuildingOf(spot) is { HasTransform: false }
            || !(
                Core.IsCombat || DayPhases.Now == DayPhase.Night || IsNightPreviewed
                    ? survivor.IsAssignedForNight && (survivor.IsAvailableForNight || survivor.IsKnockedout)
                    : walker.IsOnGuard
            )
            // Who joins after a won night has a spot at once, but the night's result names him first.
            || (Core.HasWin && !isShownViews.Value)
        )
        {
            StandDown();
            return;
        }

        if (!isShownViews.Value)
            Host.Service<GuardFigures>().Add(figure.Body);
        isShownViews.Value = true;
        isStunnedViews.Value = survivor is { IsStunned: true, IsKnockedout: false };
        isMovingViews.Value = survivor is { HasMoveDelay: true, IsStunned: false };
        isKnockedOutViews.Value = survivor.IsKnockedout;
        ShowSkill(survivor);
        attackRangeViews.Value = survivor is { HasAttackRange: true, IsKnockedout: false }
            ? survivor.AttackRange.Shape
            : default;
        StandOn(spot);

        if (survivor.HasAimTarget && state != UnitAnimationStates.Attack)
            LookAt(survivor.AimTarget.EntityId);
        if ((lingerSeconds -= Time.Delta) <= 0)
            facing = Maths.RoundDirectionToIntIndex(DMShared.Vector2.FromRadians(spot.Transform.Value.Rotation));

        var wanted =
            survivor.IsKnockedout ? UnitAnimationStates.Dead
            : hasFired || state == UnitAnimationStates.Attack ? UnitAnimationStates.Attack
            : isMovingViews.Value ? UnitAnimationStates.Walk
            : UnitAnimationStates.Idle;
        var input = DioramaContexts.SharedInstance.Input;
        StateMachine.ChangeAnimationSpeed(input.HasSimulationTimeScale ? input.SimulationTimeScale.Value : 0);
        (state, hasFired) = (StateMachine.UpdateState(wanted, facing.x, facing.y), false);
    }

    /// <summary>Some skills are over at once. Their guard glows a little longer, so that the player sees whose it was.</summary>
    void ShowSkill(CoreEntity survivor)
    {
        skillSeconds =
            survivor.IsSurvivorSkillActive && !isSkilledViews.Value ? LeastSkillSeconds : skillSeconds - Time.Delta;
        isSkilledViews.Value = !survivor.IsKnockedout && (survivor.IsSurvivorSkillActive || skillSeconds > 0);
    }

    void LookAt(CoreEntityId target)
    {
        if (Core.TryGetEntityWithId(RawValue)?.FacingTowards(target) is { } towards)
            (facing, lingerSeconds) = (towards, LingerSeconds);
    }

    void StandOn(CoreEntity spot)
    {
        var height = spot.HasHeight ? spot.Height.Value : 0;
        var feet = Transform.Position = BoardSpace.ToWorld(spot.Transform.Value.Position, height);
        var ground = (Core.BuildingOf(spot) ?? spot).Transform.Value.Position;
        sorting.FootOffset = BoardSpace.ToWorld(ground).Y - BeforeHisBuilding - feet.Y;
        figure.Body.CastsShadow = height == 0;
    }

    void StandDown()
    {
        Host.Service<GuardFigures>().Remove(figure.Body);
        FanOuts.Clear(isShownViews, isMovingViews, isKnockedOutViews, isSkilledViews, isStunnedViews);
        attackRangeViews.Clear();
        (state, hasFired, lingerSeconds, skillSeconds) = (UnitAnimationStates.Idle, false, 0, 0);
        StateMachine.Reset();
    }
}
