/*
 * Carries out what the steps of the first night show and allow. Systems built on
 * TutorialStepSystem act once when their step begins: they ask for a scene, start or release
 * waves, hold the selection, or take the grenades and give them back. The systems that show hands
 * run on each pass instead, because the guard and the enemies move while a step lasts.
 * DestroyAllHandsSystem stands first in the list, so that old hands are marked before new ones are
 * made. The systems don't call each other but meet in the shared contexts, above all in the
 * current step.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;
using static Wrenfield.Dunmarrow.Diorama.TutorialStep;

namespace Wrenfield.Dunmarrow.Diorama.FirstNight;

[Children(
    typeof(DestroyAllHandsSystem),
    typeof(DisableGrenadesSystem),
    typeof(DisableMainBuildingSelectSystem),
    typeof(CreateRevuIntroductionSequenceSystem),
    typeof(StartWavesOnSwipeSurvivorSystem),
    typeof(SelectMainBuildingOnSwipeSurvivorSystem),
    typeof(DragSurvivorTutorialHandSystem),
    typeof(EnableSurvivorMovementModeSystem),
    typeof(CreateSecondWaveSequenceSystem),
    typeof(DragSurvivorBackTutorialHandSystem),
    typeof(CreateExplainFowSequenceSystem),
    typeof(CreateKilledSecondWaveSequenceSystem),
    typeof(DragSurvivorToTowerTutorialHandSystem),
    typeof(GiveZombieAggroToFenceSystem),
    typeof(SpawnFourthWaveSystem),
    typeof(UnblockDeselectInFirstNightBeforeUseConsumableSystem),
    typeof(CreateFourthWaveSequenceSystem),
    typeof(EnableGrenadesOnFourthWaveSystem),
    typeof(DragConsumableOnEnemyHandSystem),
    typeof(ClampBuildingHealthSystem),
    typeof(ReduceCooldownOfGrenadesOnFirstDaySystem),
    typeof(SetTutorialStartConsumableSystem),
    typeof(ClampGrenadesAmountOnFirstDaySystem),
    typeof(DisableGrenadesGettingRemovedAfterNightSystem),
    typeof(LockSurvivorSpotsSystem),
    typeof(FinishFirstNightWavesSystem),
    typeof(FinishTutorialSystem),
    typeof(UnlockSurvivorSpotsSystem),
    typeof(TriggerNextTutorialStepFeature),
    typeof(DisableLootDropInTutorialNightSystem)
)]
public sealed partial class TutorialContentFeature : Feature;

/// <summary>Takes away the hands of the step before. The last one ends with the night.</summary>
public sealed class DestroyAllHandsSystem(TutorialContext tutorial, UIContext ui)
    : TutorialStepSystem(tutorial),
        ITearDownSystem
{
    readonly IGroup<UIEntity> hands = ui.GetGroup(
        UIMatcher.AnyOf(UIMatcher.TutorialDragHandTarget, UIMatcher.TutorialClickHandTarget)
    );

    public void TearDown()
    {
        foreach (var hand in hands.GetEntities())
            hand.IsDestroy = true;
    }

    /// <summary>
    /// The mark is enough for SwipeHandSystem to take the hand for gone, so it can show a new one
    /// without waiting for the removal.
    /// </summary>
    protected override void Begin(TutorialStep step) => TearDown();
}

public sealed class CreateRevuIntroductionSequenceSystem(TutorialContext tutorial)
    : CreateSequenceOnTutorialStepBaseSystem(tutorial, RevuIntroductionSequence);

public sealed class CreateSecondWaveSequenceSystem(TutorialContext tutorial)
    : CreateSequenceOnTutorialStepBaseSystem(tutorial, SecondWaveSequence);

public sealed class CreateExplainFowSequenceSystem(TutorialContext tutorial)
    : CreateSequenceOnTutorialStepBaseSystem(tutorial, ExplainFOWSequence);

public sealed class CreateKilledSecondWaveSequenceSystem(TutorialContext tutorial)
    : CreateSequenceOnTutorialStepBaseSystem(tutorial, KilledSecondWaveSequence);

public sealed class CreateFourthWaveSequenceSystem(TutorialContext tutorial)
    : CreateSequenceOnTutorialStepBaseSystem(tutorial, FourthWaveSequence);

public sealed class DisableGrenadesSystem(TutorialContext tutorial, CoreContext core)
    : TutorialStepSystem(tutorial, RevuIntroductionSequence)
{
    protected override void Begin(TutorialStep step)
    {
        // Out of its slot the grenade stays in stock. EnableGrenadesOnFourthWaveSystem equips it
        // again.
        if (core.TryGetEntityWithConsumable(ConsumableClass.Grenade) is { HasConsumableEquippedInSlot: true } grenade)
            grenade.RemoveConsumableEquippedInSlot();
    }
}

public sealed class DisableMainBuildingSelectSystem(TutorialContext tutorial, CoreContext core, InputContext input)
    : TutorialStepSystem(tutorial, RevuIntroductionSequence)
{
    /// <summary>
    /// The focus on the house goes through three stages: not selectable during the introduction,
    /// not deselectable from SwipeSurvivor on, and removed when the fourth wave is called.
    /// </summary>
    protected override void Begin(TutorialStep step) =>
        input.ReplaceFocusCoreEntity(core.First(BuildingClass.MainBuilding).id, FocusType.DontAllowSelect);
}

/// <summary>There is no Ready button in this night: its enemies come when the introduction has been read.</summary>
public sealed class StartWavesOnSwipeSurvivorSystem(TutorialContext tutorial, CommandContext commands)
    : TutorialStepSystem(tutorial, SwipeSurvivor)
{
    protected override void Begin(TutorialStep step) => commands.CreateEntity().IsStartNightSpawnCommand = true;
}

public sealed class SelectMainBuildingOnSwipeSurvivorSystem(
    TutorialContext tutorial,
    CoreContext core,
    InputContext input
) : TutorialStepSystem(tutorial, SwipeSurvivor)
{
    protected override void Begin(TutorialStep step)
    {
        // Selects the house on the player's behalf. Replacing the focus also ends the ban on
        // selecting it that the introduction had set.
        var house = core.First(BuildingClass.MainBuilding);
        house.IsSelected = true;
        input.ReplaceFocusCoreEntity(house.id, FocusType.DontAllowDeselect);
    }
}

public sealed class EnableSurvivorMovementModeSystem(TutorialContext tutorial, UIContext ui)
    : TutorialStepSystem(tutorial, SwipeSurvivor)
{
    /// <summary>
    /// Takes back what LockSurvivorSpotsSystem switched off at the start.
    /// </summary>
    protected override void Begin(TutorialStep step) => ui.IsInSurvivorMovementMode = true;
}

/// <summary>
/// Shows where the guard is to be dragged, but not while she is on her way: then there is nothing left to do. Who drags
/// her off again in the fight is shown the place once more, since nobody else would end it.
/// </summary>
public abstract class SwipeHandSystem(
    TutorialContext tutorial,
    UIContext ui,
    CoreContext core,
    TutorialStep swipe,
    TutorialStep fight
) : IExecuteSystem
{
    /// <summary>
    /// The id of the hand shown last. If no entity is found for it, the hand counts as not shown.
    /// </summary>
    UIEntityId shown;

    protected CoreContext Core => core;

    protected abstract CoreEntity Goal { get; }

    public void Execute()
    {
        // Works in the drag step and in the fight that belongs to it, but not in a scene between
        // the two, such as ExplainFOWSequence.
        if (!tutorial.HasTutorialStep || (tutorial.TutorialStep.Value != swipe && tutorial.TutorialStep.Value != fight))
            return;

        var (guard, hand) = (core.GetEntityWithSurvivor(new(1)), ui.TryGetEntityWithId(shown));
        // A hand that is marked but not yet removed counts as gone, otherwise a new step would
        // have to wait for its own.
        var isShown = hand is { IsTutorialDragHandTarget: true, IsDestroy: false };
        // Say the goal is the south spot and she stands in the east: a hand appears. She sets out,
        // and it goes. Dragged away again during the fight, she gets a new hand from her new place
        // as soon as she has arrived. On the goal, or without a spot, none is made.
        if (guard.HasMoveDelay && isShown)
            hand!.IsDestroy = true;
        else if (!guard.HasMoveDelay && !isShown && core.SpotOf(guard) is { } spot && spot != Goal)
            Show(spot);
    }

    protected virtual void Show(CoreEntity guarded) => shown = ui.ShowDragHand(guarded, Goal).id;
}

public sealed class DragSurvivorTutorialHandSystem(TutorialContext tutorial, UIContext ui, CoreContext core)
    : SwipeHandSystem(tutorial, ui, core, SwipeSurvivor, KillFirstWave)
{
    protected override CoreEntity Goal => Core.HouseSpot(FirstNightVillage.SouthSpot);
}

public sealed class DragSurvivorBackTutorialHandSystem(TutorialContext tutorial, UIContext ui, CoreContext core)
    : SwipeHandSystem(tutorial, ui, core, SwipeSurvivorBack, KillSecondWave)
{
    protected override CoreEntity Goal => Core.HouseSpot(FirstNightVillage.EastSpot);
}

/// <summary>Shows the way to the tower. From now on the guard may only stay or climb it.</summary>
public sealed class DragSurvivorToTowerTutorialHandSystem(TutorialContext tutorial, UIContext ui, CoreContext core)
    : SwipeHandSystem(tutorial, ui, core, SwipeSurvivorToTower, KillThirdWave)
{
    /// <summary>
    /// Points at one spot only, although the step ends when somebody stands on any spot of any
    /// tower.
    /// </summary>
    protected override CoreEntity Goal => Core.SpotsOf(Core.First(BuildingClass.Tower)).First();

    protected override void Show(CoreEntity guarded)
    {
        // Done when the hand is shown and not when the step begins, because it depends on where
        // she stands. Each new hand sets the locks of the house anew, so the spot she is on stays
        // open.
        foreach (var spot in Core.SpotsOf(Core.First(BuildingClass.MainBuilding)))
            spot.IsSurvivorCanMoveInSpot = spot == guarded;
        Goal.IsSurvivorCanMoveInSpot = true;
        base.Show(guarded);
    }
}

public sealed class GiveZombieAggroToFenceSystem(CoreContext core, TutorialContext tutorial)
    : AddedSystem(core, CoreMatcher.Zombie)
{
    protected override void ExecuteOnEach(CoreEntity zombie)
    {
        // Affects enemies that appear while this step lasts; the check runs when they are added,
        // so those already on the field keep their target.
        if (tutorial is { IsTutorial: true, HasTutorialStep: true, TutorialStep.Value: SwipeSurvivorToTower })
            zombie.ReplaceAggroTarget(Core.First(BuildingClass.Fence).id);
    }
}

/// <summary>Counts the waves on the field as beaten, so that the next one sets out.</summary>
public abstract class ReleaseWavesSystem(TutorialContext tutorial, CoreContext core, TutorialStep step)
    : TutorialStepSystem(tutorial, step)
{
    readonly IGroup<CoreEntity> waves = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.WaveSpawn, CoreMatcher.WaveKilledCounter)
    );

    protected override void Begin(TutorialStep step)
    {
        // Lowers the number to beat to the number beaten: 3 of 4 becomes 3 of 3, which leaves 0.
        // KillThirdWave ends with up to one enemy left, so without this the third wave could still
        // count as unbeaten. The enemy himself isn't touched.
        foreach (var wave in waves.GetEntities())
            wave.ReplaceWaveKilledCounter(wave.WaveKilledCounter.Value, wave.WaveKilledCounter.Value);
    }
}

public sealed class SpawnFourthWaveSystem(TutorialContext tutorial, CoreContext core)
    : ReleaseWavesSystem(tutorial, core, TriggerFourthWave);

public sealed class FinishFirstNightWavesSystem(TutorialContext tutorial, CoreContext core)
    : ReleaseWavesSystem(tutorial, core, FinishFirstNight);

public sealed class UnblockDeselectInFirstNightBeforeUseConsumableSystem(TutorialContext tutorial, InputContext input)
    : TutorialStepSystem(tutorial, TriggerFourthWave)
{
    protected override void Begin(TutorialStep step)
    {
        // The check is for a jump straight to this step, which may find no focus to remove.
        if (input.HasFocusCoreEntity)
            input.RemoveFocusCoreEntity();
    }
}

public sealed class EnableGrenadesOnFourthWaveSystem(TutorialContext tutorial, CoreContext core)
    : TutorialStepSystem(tutorial, KillFourthWave)
{
    /// <summary>
    /// Needs a grenade stock and a consumable slot with the id 1. The button to drag from is looked
    /// up anew by DragConsumableOnEnemyHandSystem, so it may turn up later than this step.
    /// </summary>
    protected override void Begin(TutorialStep step) =>
        core.TryGetEntityWithConsumable(ConsumableClass.Grenade)!
            .ReplaceConsumableEquippedInSlot(core.GetEntityWithConsumableSlot(new(1)).id);
}

/// <summary>
/// Shows where to throw: at whoever is nearest to the house of those in view, and then at the next. Where nobody is in
/// view, the camera leads to the target.
/// </summary>
public sealed class DragConsumableOnEnemyHandSystem(
    TutorialContext tutorial,
    CoreContext core,
    UIContext ui,
    ButtonContext controls,
    ICamera camera
) : IExecuteSystem
{
    const string Grenade = "ConsumableUI.EventTrigger";
    const float Zoom = 7;

    // An enemy at the very edge is hard to hit, and soon gone from the screen.
    const float EdgeShare = 0.1f;

    readonly IGroup<CoreEntity> zombies = core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Zombie).NoneOf(CoreMatcher.Dead));
    readonly IGroup<ButtonEntity> buttons = controls.GetGroup(ButtonMatcher.InteractableUI);

    UIEntityId shown;
    /// <summary>
    /// The enemy the hand points at, or null while no hand is wanted or possible.
    /// </summary>
    IInteractableUIId? target;
    CoreEntityId ledTo;

    public void Execute()
    {
        // Stays with a target as long as it is in view, so the hand doesn't jump whenever another
        // enemy comes nearer to the house.
        if (
            tutorial is not { HasTutorialStep: true, TutorialStep.Value: KillFourthWave }
            || (target is not null && IsInView(target))
        )
            return;

        var home = core.First(BuildingClass.MainBuilding).Transform.Value.Position;
        // Enemies without a control are left out, since the hand has nothing to point at. True
        // sorts before false in descending order, so an enemy in view at distance 9 goes before
        // one out of view at distance 4; distance decides only among equals.
        var next = zombies
            .Where(zombie => controls.GetEntitiesWithInteractableUI(IdOf(zombie)).Count > 0)
            .OrderByDescending(zombie => IsInView(IdOf(zombie)))
            .ThenBy(zombie => Vector2.DistanceSquared(zombie.Transform.Value.Position, home))
            .FirstOrDefault();
        // With no enemy left, null takes the hand away. After this call a target that isn't null
        // stands for next, so next can be used below without a check of its own.
        PointAt(next is null ? null : IdOf(next));

        // A newcomer doesn't know yet that he can drag the view to those who come. Who has dragged it away from them is
        // led back once.
        if (target is not null && next!.id != ledTo && !IsInView(target))
        {
            // Remembering the enemy keeps the camera from being pulled back on each pass while the
            // choice stays the same.
            ledTo = next.id;
            camera.LerpToEntity(ledTo, Zoom);
        }
    }

    void PointAt(IInteractableUIId? next)
    {
        // IdOf builds a new object for each call, so this relies on ids being compared by value.
        // Otherwise the hand would be made anew on each pass that gets here.
        if (Equals(next, target))
            return;

        // The target is emptied before the grenade is looked for. If its button isn't there, the
        // target stays null and the next pass tries again.
        ui.TryGetEntityWithId(shown)?.IsDestroy = true;
        target = null;
        if (next is null || FindGrenade() is not { } grenade)
            return;

        target = next;
        shown = ui.ShowDragHand(grenade, next).id;
    }

    /// <summary>
    /// Needs a control, a main camera and a point inside the shrunken safe area. On a screen 1080
    /// high the margin is 108, and the same margin, taken from the height, applies to the width.
    /// </summary>
    bool IsInView(IInteractableUIId unit) =>
        controls.FindControl(unit) is { InteractableUI.InteractableUI: var body }
        && Camera.Main is { } view
        && Screen.SafeArea.Grow(-EdgeShare * Screen.Height).Contains(view.ToScreen(body.WorldPosition));

    static IInteractableUIId IdOf(CoreEntity zombie) =>
        new EntityInteractableUIId<CoreEntityId>("DefaultUnit", zombie.id);

    IInteractableUIId? FindGrenade() =>
        buttons
            .Select(button => button.InteractableUI.ID)
            .FirstOrDefault(id => id is BasicInteractableUIId { value: Grenade });
}

public sealed class FinishTutorialSystem(TutorialContext tutorial) : TutorialStepSystem(tutorial, FinishFirstNight)
{
    /// <summary>
    /// Clearing the flag also stops the triggers of further steps, the least health of buildings
    /// and the removal of loot, which all ask for it. The step itself stays FinishFirstNight.
    /// </summary>
    protected override void Begin(TutorialStep step) => context.IsTutorial = false;
}
