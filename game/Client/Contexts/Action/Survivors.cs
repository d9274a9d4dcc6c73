/*
 * Declares survivor actions: assigning, selecting, unlocking, levelling up, replacing and
 * recovering, along with opening and closing survivor views. Survivors are referred to by
 * SurvivorId, CoreEntityId, MetaEntityId or TemplateId depending on the action, so check the field
 * type before passing an id on. Recovery by rush uses a request that names the survivor and bare
 * confirm and cancel markers that do not.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Has the button tag and message args but no SimpleMessageAction, unlike the replace request
/// below, so the two are not set up alike.
/// </summary>
[Action, ActionButton] public sealed class LevelUpSurvivorMessageActionComponent : LevelUpSurvivorMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class ReplaceSurvivorMessageActionComponent : ReplaceSurvivorMessageArgs, IComponent;

[Action]
public sealed class AssignNewSurvivorActionComponent : IComponent
{
    public CoreEntityId BuildingEntityId;
    public PausableActivityType Type;
    /// <summary>
    /// Kept with the activity type and building, so a new assignment can take over the time left
    /// instead of starting from nothing.
    /// </summary>
    public GameTime RemainingGameTime;
}

[Action] public sealed class AssignSurvivorActionComponent : IComponent;
/// <summary>
/// Cancel and confirm both name the same kind of info entity, so an answer stays tied to its own
/// assignment prompt.
/// </summary>
[Action] public sealed class CancelAssignSurvivorActionComponent : IComponent { public UIEntityId AssignSurvivorInfoEntityId; }
[Action] public sealed class ChangeAssignedSurvivorInfoActionComponent : IComponent { public UIEntityId EntityId; public SurvivorId SurvivorId; }
[Action] public sealed class CloseSurvivorDetailsActionComponent : IComponent;
[Action] public sealed class CloseSurvivorInfoActionComponent : IComponent;
[Action] public sealed class ConfirmAssignSurvivorActionComponent : IComponent { public UIEntityId AssignSurvivorInfoEntityId; }
[Action] public sealed class ConfirmSurvivorUnlockActionComponent : IComponent;
[Action] public sealed class DeselectSpecialSurvivorDetailsItemActionComponent : IComponent;
/// <summary>
/// Despite its name the field holds a MetaEntityId and not a TemplateId, as in
/// SelectSurvivorActionComponent.
/// </summary>
[Action] public sealed class DeselectSurvivorActionComponent : IComponent { public MetaEntityId SurvivorTemplate; }
/// <summary>
/// Details are opened by CoreEntityId, while OpenSurvivorInfoActionComponent takes a MetaEntityId
/// under the same field name.
/// </summary>
[Action] public sealed class OpenSurvivorDetailsActionComponent : IComponent { public CoreEntityId SurvivorEntityId; }
[Action] public sealed class OpenSurvivorInfoActionComponent : IComponent { public MetaEntityId SurvivorEntityId; }
[Action] public sealed class CancelRushRecoverSurvivorActionComponent : IComponent;
[Action] public sealed class ConfirmRushRecoverSurvivorActionComponent : IComponent;
[Action] public sealed class RushRecoverSurvivorActionComponent : IComponent { public TemplateId SurvivorTemplateId; }
[Action] public sealed class SelectNextActionComponent : IComponent;
[Action] public sealed class SelectPreviousActionComponent : IComponent;
[Action] public sealed class SelectSpecialSurvivorDetailsItemActionComponent : IComponent { public TemplateId SurvivorTemplateId; }
[Action] public sealed class SelectSurvivorActionComponent : IComponent { public MetaEntityId SurvivorTemplate; }
[Action] public sealed class AddSurvivorSlotActionComponent : IComponent;
[Action] public sealed class UnlockSurvivorActionComponent : IComponent { public UIEntityId LockedEntityId; }
