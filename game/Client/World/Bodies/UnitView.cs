/*
 * Turns the reported states of one enemy into animation, sounds and values for bound views.
 * InitializeListener resets the body and registers the callbacks; these fill the fan-outs and
 * write the wanted pose to currentAnimationState. DoUpdate then hands that pose and the facing to
 * the state machine and stores the state it returns, so the field carries both the request and the
 * answer. Subclasses join in by writing the same field or by locking a pose through Hold. Death
 * overrides the other poses, and CleanUp empties the fan-outs for the next use.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Input;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How a body swells when it is hit.</summary>
[SceneData]
public sealed class UnitGetHitTweenParameters
{
    public float ScaleTo = 1.3f;
    /// <summary>
    /// Seconds for one direction. The swelling and the return each take this long, so 0.3 makes 0.6
    /// in all; Ease shapes only the swelling.
    /// </summary>
    public float Duration = 0.3f;
    public Ease Ease = Ease.InOutBack;
}

/// <summary>Shows an enemy.</summary>
public class UnitView
    : ResourceView,
        IUpdatable,
        IHeldInteractableUI,
        IButton,
        IDrag,
        IWalkDirectionStateListener,
        IFocusStateListener,
        IDeadStateListener,
        IHiddenStateListener,
        IStunnedStateListener,
        IStatusEffectResourceStateListener,
        IWalkSpeedStateListener,
        IInRangeOfConsumableEffectStateListener,
        IDamageTargetListener,
        IEquippedByTargetListener,
        IDelayedShotFiredSingleGroupEventListener,
        ISimulationTimeScaleContextStateListener
{
    public InteractableUIHolder interactableUIHolder = new() { interactableUIId = "DefaultUnit" };
    public string handText { get; set; } = "";
    public string dragHandText { get; set; } = "";
    public BoolViews focusViews = new();
    public BoolViews deadViews = new();
    public BoolViews damageViews = new();
    public BoolViews hiddenViews = new();
    public BoolViews stunnedViews = new();
    public BoolViews flyingViews = new();
    public StringViews statusEffectResourceViews = new();
    public BoolViews showStatusEffectViews = new();
    public BoolViews attackViews = new();
    public FloatViews walkSpeedViews = new();
    public TriggerViews attackEventSoundViews = new();
    public TriggerViews deathEventSoundViews = new();
    public BoolViews InConsumableRangeViews = new();
    public UnitGetHitTweenParameters HitTweenParameters = new();

    /// <summary>A set of clips that is left out comes from the atlas, by the figure's picture.</summary>
    public DioramaAnimationClips? IdleAnimationClips;
    public DioramaAnimationClips? WalkAnimationClips;
    public DioramaAnimationClips? AttackAnimationClips;
    public DioramaAnimationClips? Special01AnimationClips;
    public DioramaAnimationClips? Special02AnimationClips;
    public AnimationClip? DeathAnimationClip;

    /// <summary>
    /// Written by callbacks and subclasses as a wish, then replaced in DoUpdate by what the state
    /// machine returns. A value set here is therefore not guaranteed to last beyond one update.
    /// </summary>
    protected UnitAnimationStates currentAnimationState;

    Int2 currentDirection;
    /// <summary>
    /// The resting scale, taken at the first hit after initialisation and null until then.
    /// </summary>
    Vector3? defaultSpriteScale;

    /// <summary>The object that swells when the enemy is hit; by default his figure.</summary>
    public Transform HitTweenTarget
    {
        // Falls back to the figure on first read, so a target assigned in the scene takes
        // precedence.
        get => field ??= Figure.Transform;
        set;
    }

    [SceneIgnore]
    public bool ButtonLocked { get; set; }

    /// <summary>
    /// Built once, on first use, from the clips set at that moment. Clips assigned later have no
    /// effect on it, and InitializeListener resets the machine instead of building another.
    /// </summary>
    protected IUnitAnimationStateMachine StateMachine =>
        field ??= Figure.CreateStateMachine(
            IdleAnimationClips,
            WalkAnimationClips,
            AttackAnimationClips,
            Special01AnimationClips,
            Special02AnimationClips,
            DeathAnimationClip
        );

    InteractableUIHolder IHeldInteractableUI.Holder => interactableUIHolder;
    /// <summary>
    /// A view that is merely inactive also counts as destroyed, so the interface lets go of a body
    /// that is switched off but kept.
    /// </summary>
    bool IInteractableUI.IsDestroyed => IsDestroyed || !IsActiveAndEnabled;
    Figure Figure => field ??= GetInChildren<Figure>(includeInactive: true)!;

    InteractableUIType IInteractableUI.GetInteractableUIType() => InteractableUIType.Button | InteractableUIType.Drag;

    void IButton.Click(PointerEventData eventData) => throw OnlyPointedAt();

    void IDrag.BeginDrag(PointerEventData eventData) => throw OnlyPointedAt();

    void IDrag.Drag(PointerEventData eventData) => throw OnlyPointedAt();

    /// <summary>
    /// A zero direction is ignored, which keeps the last facing and avoids normalising a vector
    /// without length. Only Idle turns into Walk, so during a special pose the body can turn
    /// without losing the pose.
    /// </summary>
    public void WalkDirectionChanged(DMShared.Vector2 newValue)
    {
        // The crowd also pushes at an enemy who strikes. That must not cut his blow short.
        if (deadViews.Value || newValue == default || currentAnimationState == UnitAnimationStates.Attack)
            return;

        currentDirection = Maths.RoundDirectionToIntIndex(newValue.Normalize());
        if (currentAnimationState == UnitAnimationStates.Idle)
            currentAnimationState = UnitAnimationStates.Walk;
    }

    public void WalkDirectionRemoved() { }

    public void IsFocusChanged(bool newValue) => focusViews.Value = newValue;

    public void IsDeadChanged(bool newValue)
    {
        // Set before anything else because DoUpdate and Hold both consult it. From here on the
        // body is asked for Dead, whatever a later callback writes.
        deadViews.Value = newValue;
        if (!newValue)
            return;

        Interrupt(UnitAnimationStates.Dead);
        deathEventSoundViews.Trigger();
    }

    public void DamageAdded(CoreEntityId entityId, DamageComponent component)
    {
        Figure.Flash();
        // The scale is read only once, since a second hit may land in mid-swell. With a resting
        // scale of 1 and a hit at 1.2, the body still returns to 1.
        var (scale, seconds) = (defaultSpriteScale ??= HitTweenTarget.LocalScale, HitTweenParameters.Duration);
        Tween
            .Scale(HitTweenTarget, HitTweenParameters.ScaleTo, seconds)
            .SetEase(HitTweenParameters.Ease)
            .OnComplete(() => Tween.Scale(HitTweenTarget, scale, seconds));
        damageViews.Value = true;
    }

    public void DamageRemoved(CoreEntityId entityId, DamageComponent component) { }

    /// <summary>
    /// Shots are reported on the equipped entity, not on the enemy, so the shot listener is
    /// registered under the id given here. Without a listener handle nothing happens.
    /// </summary>
    public void EquippedByAdded(CoreEntityId entityId, EquippedByComponent component) =>
        listener?.ReplaceDelayedShotFiredSingleGroupEventListener(entityId, this);

    public void EquippedByRemoved(CoreEntityId entityId, EquippedByComponent component) =>
        listener?.TryRemoveDelayedShotFiredSingleGroupEventListener();

    public void DelayedShotFiredAdded(DelayedShotFiredComponent component)
    {
        // If the target is gone or stands at the same place there is no direction, and the enemy
        // strikes the way he already faces.
        if (Entity?.FacingTowards(component.TargetEntityId) is { } facing)
            currentDirection = facing;
        Interrupt(UnitAnimationStates.Attack);
        attackEventSoundViews.Trigger();
        // Stays set after the shot until CleanUp; the sound trigger is what fires for each single
        // shot.
        attackViews.Value = true;
    }

    public void DelayedShotFiredRemoved(DelayedShotFiredComponent component) { }

    public void SimulationTimeScaleChanged(float newValue) => StateMachine.ChangeAnimationSpeed(newValue);

    public void SimulationTimeScaleRemoved() => StateMachine.ChangeAnimationSpeed(0);

    public void IsHiddenChanged(bool newValue) => hiddenViews.Value = newValue;

    public void IsStunnedChanged(bool newValue)
    {
        stunnedViews.Value = newValue;
        // Only the onset changes the pose. When the stun ends the body stays as it is until
        // something such as a new walk direction moves it on.
        if (newValue)
            Interrupt(UnitAnimationStates.Idle);
    }

    public void StatusEffectResourceChanged(string newValue)
    {
        // The resource is filled in before the effect is shown, and removal hides it before
        // clearing, so no empty or outdated picture is on view in between.
        statusEffectResourceViews.Value = newValue;
        showStatusEffectViews.Value = true;
    }

    public void StatusEffectResourceRemoved()
    {
        showStatusEffectViews.Value = false;
        statusEffectResourceViews.Clear();
    }

    public void WalkSpeedChanged(float newValue) => walkSpeedViews.Value = newValue;

    public void WalkSpeedRemoved() => walkSpeedViews.Value = 0;

    public void IsInRangeOfConsumableEffectChanged(bool newValue) => InConsumableRangeViews.Value = newValue;

    public void DoUpdate()
    {
        // The dead flag is checked anew at each update, so a stun or shot that arrives after death
        // cannot bring the body back to another pose.
        var wanted = deadViews.Value ? UnitAnimationStates.Dead : currentAnimationState;
        currentAnimationState = StateMachine.UpdateState(wanted, currentDirection.x, currentDirection.y);
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        // The machine and the pose are reset before any listener is registered, so a state
        // reported on registration is not overwritten. Forgetting the scale makes the next hit
        // measure it afresh.
        StateMachine.Reset();
        Figure.Individualise(identifier.value);
        (currentAnimationState, currentDirection, defaultSpriteScale) = (UnitAnimationStates.Idle, default, null);
        base.InitializeListener(identifier, listener);
        var hides = Entity is { IsCamo: true };
        // A camouflaged enemy gets its own interface id and a hint at the hand. Both are chosen
        // before Initialize receives this view.
        interactableUIHolder.interactableUIId = hides ? "Camo" : "DefaultUnit";
        handText = hides ? Localization.Translate("Guide_ClickTheHidden") : "";
        interactableUIHolder.Initialize(this);
        // Read once here; this class follows no later change of flying.
        flyingViews.Value = Entity is { IsFlying: true };
        listener.ReplaceWalkDirectionStateListener(identifier, this);
        listener.ReplaceFocusStateListener(identifier, this);
        listener.ReplaceDeadStateListener(identifier, this);
        listener.ReplaceDamageTargetListener(identifier, this);
        listener.ReplaceEquippedByTargetListener(identifier, this);
        listener.ReplaceSimulationTimeScaleContextStateListener(this);
        listener.ReplaceHiddenStateListener(identifier, this);
        listener.ReplaceStunnedStateListener(identifier, this);
        listener.ReplaceStatusEffectResourceStateListener(identifier, this);
        listener.ReplaceWalkSpeedStateListener(identifier, this);
        listener.ReplaceInRangeOfConsumableEffectStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        // Undoes the Initialize made in InitializeListener, so the two must stay paired when a
        // view is used again.
        interactableUIHolder.Destroy();
        FanOuts.Clear(focusViews, deadViews, damageViews, hiddenViews, stunnedViews, flyingViews);
        FanOuts.Clear(showStatusEffectViews, attackViews, InConsumableRangeViews);
        statusEffectResourceViews.Clear();
        walkSpeedViews.Clear();
    }

    /// <summary>Holds the body in a state for as long as a flag is set.</summary>
    protected void Hold(UnitAnimationStates state, bool isHeld)
    {
        // Releasing names no state, so it lifts whichever lock is present. A dead body takes this
        // branch even when the flag is raised, which keeps a held pose from covering Dead.
        if (isHeld && !deadViews.Value)
            StateMachine.SetLockedState(state);
        else
            StateMachine.ReleaseLockedState();
    }

    /// <summary>
    /// Shared by the click and drag handlers, so such a call shows up as an error instead of
    /// passing unnoticed.
    /// </summary>
    static NotImplementedException OnlyPointedAt() => new("An enemy is pointed at, but not clicked or dragged.");

    void Interrupt(UnitAnimationStates state)
    {
        // A pose locked by Hold is let go first; otherwise the lock would still stand when the new
        // state is asked for.
        StateMachine.ReleaseLockedState();
        currentAnimationState = state;
    }
}

/// <summary>
/// Works out facings between entities from their transforms. A body at (2, 3) and a target at (5,
/// 3) give (3, 0), normalised to (1, 0) before rounding. Equal positions are sorted out first
/// because a zero vector has no direction, and callers must be ready for null.
/// </summary>
static class Facings
{
    /// <summary>
    /// Returns the direction from a body to a target; null if there is no such target, or it stands at the same place.
    /// </summary>
    public static Int2? FacingTowards(this CoreEntity body, CoreEntityId targetId) =>
        body.HasTransform
        && DioramaContexts.SharedInstance.Contexts.core.TryGetEntityWithId(targetId) is { HasTransform: true } target
        && target.Transform.Value.Position - body.Transform.Value.Position is var way
        && way != default
            ? Maths.RoundDirectionToIntIndex(way.Normalize())
            : null;
}
