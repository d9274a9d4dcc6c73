/*
 * Mirrors the state of one survivor into views that a scene can bind to. SetUpForSurvivor resets
 * the object, stores the core entity id and registers for its state; the Changed and Removed
 * callbacks then write the views. Two handles are in play: one for the core entity, and one for
 * the account's entity, taken when ActiveSurvivorChanged names that entity and returned when it
 * goes. Ticks left and total ticks of a walk arrive separately, so both are remembered and
 * ShowWalk recomputes from the pair. CleanUp ends both subscriptions.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using MetaListener = Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One survivor of the village, wherever one is pictured: on a card, on a spot, in a slot, under the finger.</summary>
public sealed class SurvivorUI
    : DioramaBehaviour,
        IMoveDelayStateListener,
        ITotalMoveDelayStateListener,
        IInDangerStateListener,
        ISurvivorStateListener,
        IAttackRangeStateListener,
        IAvailableForNightStateListener,
        IKnockedoutStateListener,
        IAutoDefendContextStateListener,
        IActiveSurvivorStateListener,
        ISlotIndexStateListener,
        IHealthStateListener,
        MetaListener.ILevelStateListener,
        IExperienceStateListener,
        IMaxExperienceStateListener,
        IUpgradableStateListener,
        IRecoveringStateListener,
        ISurvivorFoodStatStateListener
{
    public BoolViews IsWalkingViews = new();
    public BoolViews InDangerViews = new();
    public FloatViews WalkTimeViews = new();
    public FloatViews WalkTimeProgressViews = new();
    public StringViews SurvivorTypeIdViews = new();
    public FloatViews viewAngleViews = new();
    public FloatViews viewDirectionViews = new();
    public BoolViews flaggedToBeRemovedViews = new();
    public StringViews rarityViews = new();
    public IntViews levelViews = new();
    public FloatViews experienceViews = new();
    public FloatViews maxExperienceViews = new();
    public FloatViews healthShareViews = new();
    public BoolViews availableForNightViews = new();
    public BoolViews knockedoutViews = new();
    public BoolViews upgradeableViews = new();
    public BoolViews autoDefendEnabledViews = new();
    public BoolViews recoveringViews = new();
    public IntViews foodStatViews = new();
    public IntViews slotIndex = new();

    IListenerHandle? listener;
    /// <summary>
    /// Held apart from the core handle because it can end on its own, in ActiveSurvivorRemoved,
    /// while the core subscriptions go on.
    /// </summary>
    IListenerHandle? accountListener;
    CoreEntityId survivorEntityId;
    /// <summary>
    /// Both delays are in ticks and are kept because a callback delivers one of the two, while the
    /// progress needs both.
    /// </summary>
    int totalMoveDelay;
    int moveDelay;

    [SceneIgnore]
    public SurvivorId SurvivorId { get; private set; }

    /// <summary>
    /// Share of the walk already done: with 10 ticks in total and 4 left it is 1 - 4/10 = 0.6. A
    /// total of 0 gives 0 instead of a division by zero, and the cast keeps the quotient from being
    /// cut to a whole number.
    /// </summary>
    public float CurrentProgress => totalMoveDelay == 0 ? 0 : 1 - (float)moveDelay / totalMoveDelay;

    [SceneIgnore]
    public void SetUpForSurvivor(CoreEntityId survivorEntityId)
    {
        // The old subscriptions end before the views are emptied, so that a callback for the
        // previous survivor can't refill them.
        CleanUp();
        if (IsDestroyed)
            Log.Exception(
                new InvalidOperationException(
                    $"Caught an error here that can be caused by Setting up {this} after being destroyed."
                )
            );
        Views.Clear(SurvivorTypeIdViews, viewAngleViews, viewDirectionViews, rarityViews, levelViews, experienceViews);
        Views.Clear(maxExperienceViews, availableForNightViews, upgradeableViews, autoDefendEnabledViews);
        Views.Clear(flaggedToBeRemovedViews, foodStatViews);
        // The id is stored before registering, since HealthChanged looks the entity up through the
        // field.
        var id = this.survivorEntityId = survivorEntityId;
        var handle = ListenerHandles.Take(ref listener);
        handle.AddMoveDelayStateListener(id, this);
        handle.AddTotalMoveDelayStateListener(id, this);
        handle.AddInDangerStateListener(id, this);
        handle.AddSurvivorStateListener(id, this);
        handle.AddAttackRangeStateListener(id, this);
        handle.AddAvailableForNightStateListener(id, this);
        handle.AddKnockedoutStateListener(id, this);
        // Takes no entity id: auto-defend is heard for the context as a whole, not for this
        // survivor.
        handle.AddAutoDefendContextStateListener(this);
        handle.AddActiveSurvivorStateListener(id, this);
        handle.AddSlotIndexStateListener(id, this);
        handle.AddHealthStateListener(id, this);
    }

    public void CleanUp()
    {
        StopListening();
        (survivorEntityId, SurvivorId, moveDelay, totalMoveDelay) = (CoreEntityId.Empty, SurvivorId.Empty, 0, 0);
        Views.Clear(
            IsWalkingViews,
            WalkTimeViews,
            WalkTimeProgressViews,
            InDangerViews,
            knockedoutViews,
            recoveringViews,
            slotIndex
        );
    }

    public void MoveDelayChanged(int newValue) => ShowWalk(newValue, totalMoveDelay);

    /// <summary>
    /// A removed delay counts as 0 ticks left, so with a total of 10 the walk ends at progress 1. A
    /// removed total gives progress 0 instead.
    /// </summary>
    public void MoveDelayRemoved() => ShowWalk(0, totalMoveDelay);

    public void TotalMoveDelayChanged(int newValue) => ShowWalk(moveDelay, newValue);

    public void TotalMoveDelayRemoved() => ShowWalk(moveDelay, 0);

    public void IsInDangerChanged(bool newValue) => InDangerViews.Value = newValue;

    /// <summary>
    /// Goes from the survivor id to its core entity, from there to the template id, and with that
    /// reads the rarity from the balance values. Type and rarity therefore change together.
    /// </summary>
    public void SurvivorChanged(SurvivorId newSurvivorId)
    {
        SurvivorId = newSurvivorId;
        var templateId = Singletons.SurvivorService.GetSurvivorTemplateId(
            Core.GetEntityWithSurvivor(newSurvivorId),
            Meta
        );
        SurvivorTypeIdViews.Value = templateId.value;
        rarityViews.Value = Singletons.BalanceValuesProvider.GetSurvivor(templateId).meta.rarity.ToString();
    }

    public void SurvivorRemoved() => SurvivorId = SurvivorId.Empty;

    /// <summary>
    /// Only a cone has a direction and an angle to show. Another shape sets both to 0, so that a
    /// cone shown earlier doesn't linger.
    /// </summary>
    public void AttackRangeChanged(Shape2D newShape) =>
        (viewDirectionViews.Value, viewAngleViews.Value) =
            newShape.Type == Shape2D.ShapeType.Cone ? (newShape.Rotation, newShape.Angle) : (0, 0);

    public void AttackRangeRemoved() => Views.Clear(viewDirectionViews, viewAngleViews);

    public void IsAvailableForNightChanged(bool newValue) => availableForNightViews.Value = newValue;

    public void IsKnockedoutChanged(bool newValue) => knockedoutViews.Value = newValue;

    public void AutoDefendChanged(bool newEnabled) => autoDefendEnabledViews.Value = newEnabled;

    public void AutoDefendRemoved() => autoDefendEnabledViews.Value = false;

    /// <summary>
    /// Crosses from the core entity to the account's one: level, experience, upgrade, recovery and
    /// food state are registered under the id that arrives here, so their views aren't filled
    /// before it does.
    /// </summary>
    public void ActiveSurvivorChanged(MetaEntityId newValue)
    {
        var handle = ListenerHandles.Take(ref accountListener);
        handle.AddLevelStateListener(newValue, this);
        handle.AddExperienceStateListener(newValue, this);
        handle.AddMaxExperienceStateListener(newValue, this);
        handle.AddUpgradableStateListener(newValue, this);
        handle.AddRecoveringStateListener(newValue, this);
        handle.AddSurvivorFoodStatStateListener(newValue, this);
    }

    /// <summary>
    /// The last values stay in the account's views; the next SetUpForSurvivor empties them.
    /// </summary>
    public void ActiveSurvivorRemoved() => ListenerHandles.Return(ref accountListener);

    public void SlotIndexChanged(int newValue) => slotIndex.Value = newValue;

    public void SlotIndexRemoved() => slotIndex.Clear();

    /// <summary>
    /// Health as a share of the maximum: 30 of 120 gives 0.25. Without an entity or a maximum above
    /// 0 the pattern doesn't match and the share is 0, so nothing is divided by zero.
    /// </summary>
    public void HealthChanged(float newValue) =>
        healthShareViews.Value = Core.TryGetEntityWithId(survivorEntityId)
            is { HasMaxHealth: true, MaxHealth.Value: > 0 and var most }
            ? newValue / most
            : 0;

    public void HealthRemoved() => healthShareViews.Clear();

    public void LevelChanged(int newValue) => levelViews.Value = newValue;

    public void LevelRemoved() { }

    public void ExperienceChanged(float newValue) => experienceViews.Value = newValue;

    public void ExperienceRemoved() { }

    public void MaxExperienceChanged(float newValue) => maxExperienceViews.Value = newValue;

    public void MaxExperienceRemoved() { }

    public void IsUpgradableChanged(bool newValue) => upgradeableViews.Value = newValue;

    public void IsRecoveringChanged(bool newValue) => recoveringViews.Value = newValue;

    public void SurvivorFoodStatChanged(int newValue) => foodStatViews.Value = newValue;

    public void SurvivorFoodStatRemoved() => foodStatViews.Clear();

    protected override void OnDestroy() => StopListening();

    void StopListening()
    {
        ListenerHandles.Return(ref listener);
        ListenerHandles.Return(ref accountListener);
    }

    /// <summary>
    /// Callbacks for either number meet here, passing the remembered value for the other one. The
    /// fields are set first, because CurrentProgress reads them for the last view. With 4 ticks
    /// left of 10, walking is true and the progress 0.6; with 0 left, walking is false.
    /// </summary>
    void ShowWalk(int ticksLeft, int ticks)
    {
        (moveDelay, totalMoveDelay) = (ticksLeft, ticks);
        IsWalkingViews.Value = ticksLeft > 0;
        WalkTimeViews.Value = Singletons.TickTimeConverter.GetTimeForTicks(ticksLeft);
        WalkTimeProgressViews.Value = CurrentProgress;
    }
}
