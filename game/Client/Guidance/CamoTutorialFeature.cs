/*
 * Runs a one-time lesson that halts the simulation when a camouflaged enemy comes within a
 * survivor's range, and resumes it once the player orders fire on that enemy.
 * CreateClickCamoTutorialSystem looks for the enemy and begins the lesson;
 * InitializeAndTeardownCamoTutorial ends it on the command or at teardown. They share
 * ClickCamoQuestActive, which holds the ids of the enemy and of the time modifier, so that what
 * one creates the other can undo.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama.FirstNight;

[Children(typeof(InitializeAndTeardownCamoTutorial), typeof(CreateClickCamoTutorialSystem))]
public sealed partial class CamoTutorialFeature : Feature;

[Compose(typeof(CamoTutorialFeature), typeof(ClientServices))]
public static partial class CamoTutorialFeatureFactory;

static class CamoControls
{
    /// <summary>
    /// Finding the control, focusing it and pointing the hand at it must use equal ids, so they are
    /// built only here.
    /// </summary>
    public static IInteractableUIId IdOf(CoreEntityId unit) => new EntityInteractableUIId<CoreEntityId>("Camo", unit);
}

/// <summary>Ends the lesson when the player orders his guards to shoot at that enemy.</summary>
public sealed class InitializeAndTeardownCamoTutorial(
    UIContext ui,
    CommandContext commands,
    ButtonContext controls,
    InputContext input
) : GroupEventSystem<CommandEntity, CommandContext>(commands)
{
    readonly IGroup<UIEntity> hands = ui.GetGroup(UIMatcher.TutorialClickHand);

    protected override IMatcher<CommandEntity> Matcher => CommandMatcher.FocusUnitCommand;

    // The night can end during its lesson, as when the player gives up. The lesson must end with it.
    public override void TearDown()
    {
        base.TearDown();
        if (ui.HasClickCamoQuestActive)
            End();
        // Clears the flag for a later run of the feature. The player setting is left as it is and
        // still keeps the lesson from repeating.
        ui.IsClickCamoQuestCompleted = false;
    }

    protected override void EntityAdded(CommandEntity command)
    {
        // Orders against other units leave the lesson running.
        if (!ui.HasClickCamoQuestActive || command.FocusUnitCommand.UnitId != ui.ClickCamoQuestActive.targetCamo)
            return;

        End();
        ui.IsClickCamoQuestCompleted = true;
    }

    void End()
    {
        // The component is read before anything is undone and removed last, because its ids are
        // needed to find the time modifier and the control.
        var lesson = ui.ClickCamoQuestActive;
        input.TryGetEntityWithId(lesson.timeScaleEntityId)?.IsDestroy = true;
        if (controls.FindControl(CamoControls.IdOf(lesson.targetCamo)) is { HasUIFocus: true } control)
            control.RemoveUIFocus();
        foreach (var hand in hands.GetEntities())
            hand.IsDestroy = true;
        ui.RemoveClickCamoQuestActive();
    }
}

public sealed class CreateClickCamoTutorialSystem(
    CoreContext core,
    ButtonContext controls,
    UIContext ui,
    InputContext input,
    ICamera camera,
    IQuadTreeReadOnly<CoreEntity> entityBoundsTree,
    IPlayerSettingsService playerSettingsService
) : IExecuteSystem
{
    const string Setting = "CamoTutorialCompleted";
    const float CameraSize = 5;

    static readonly IMatcher<CoreEntity> Candidates = CoreMatcher
        .AllOf(CoreMatcher.Unit, CoreMatcher.Hitbox, CoreMatcher.Transform, CoreMatcher.Camo)
        .NoneOf(CoreMatcher.Dead);

    readonly IGroup<CoreEntity> survivors = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.AttackRange)
    );
    readonly List<CoreEntity> near = new(10);

    public void Execute()
    {
        if (ui.HasClickCamoQuestActive || ui.IsClickCamoQuestCompleted || playerSettingsService.Get(Setting, false))
            return;

        foreach (var survivor in survivors)
        {
            if (FindInRange(survivor.AttackRange.Shape) is not { } camo)
                continue;

            Begin(camo.Unit, camo.Control);
            return;
        }
    }

    /// <summary>
    /// An enemy whose body has no control yet is left out: it could not be tapped, so the lesson would never end.
    /// </summary>
    (CoreEntity Unit, ButtonEntity Control)? FindInRange(Shape2D range)
    {
        near.Clear();
        // The tree narrows the search by the bounds of the range, which can take in more than the
        // shape itself, so the loop tests the exact overlap.
        entityBoundsTree.Query(near, new Bounds(range), Candidates.Matches);
        foreach (var unit in near)
        {
            if (
                Shape2D.Overlaps(unit.Hitbox.Shape, range)
                && controls.FindControl(CamoControls.IdOf(unit.id)) is { } control
            )
                return (unit, control);
        }
        return null;
    }

    void Begin(CoreEntity camo, ButtonEntity control)
    {
        // Saved at the start rather than the end, so a lesson cut short by the end of the night
        // does not come back.
        playerSettingsService.Change(Setting, true);
        control.ReplaceUIFocus(CamoControls.IdOf(camo.id));
        ui.CreateEntity().AddTutorialClickHand(CamoControls.IdOf(camo.id));
        if (camera.CameraExists)
            camera.LerpToTargetWithSize(
                EntityServices
                    .GetWorldPositionForGameBoardPosition(camo.Transform.Value.Position, height: 0)
                    .ToVector2(),
                CameraSize
            );

        // A long frame has several ticks. If the enemy were shot in the next one, nobody could press him any more.
        input.ReplaceRemainingSimulationTime(0);
        // Multiplying simulation time by 0 holds the game still for as long as this entity exists.
        // Its id goes into the quest component, since End must destroy it for time to move again.
        var standstill = input.CreateEntity();
        standstill.AddSimulationTimeModifier(ModifierType.Multiply, 0);
        ui.ReplaceClickCamoQuestActive(camo.id, standstill.id);
    }
}
