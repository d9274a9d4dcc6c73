/*
 * Carries a purchase from its start to a finished building or a construction site. Starting makes
 * a prototype and cancelling marks it for destruction. Both confirm features are chains that
 * depend on the order of their Children: validate, claim the builder if there is one, pay, create,
 * then destroy the prototype. The confirm component on the command is the state they share. A step
 * that refuses removes it, so the later steps no longer match the command, and those that do run
 * can fetch the prototype without checking for it again.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(CancelBuildingPurchaseSystem),
    typeof(StartBuildingPurchaseSystem),
    typeof(ConfirmInstantBuildingPurchaseFeature),
    typeof(ConfirmBuildingPurchaseFeature)
)]
public sealed partial class BuildingPurchaseFeature : Feature;

[Children(
    typeof(ValidateInstantBuildingPurchaseSystem),
    typeof(ApplyBuildResourcesOnConfirmInstantBuildingPurchaseSystem),
    typeof(BuyBuildingOnConfirmInstantBuildingPurchaseSystem),
    typeof(DestroyBuildingPrototypeOnConfirmInstantBuildingPurchaseSystem)
)]
public sealed partial class ConfirmInstantBuildingPurchaseFeature : Feature;

[Children(
    typeof(ValidateBuildingPurchaseSystem),
    typeof(SetSurvivorSatusToBuildOnConfirmBuildingPurchaseSystem),
    typeof(ApplyBuildResourceEfficiencyOnConfirmBuildingPurchaseSystem),
    typeof(CreateConstructionSiteOnConfirmBuildingPurchaseSystem),
    typeof(DestroyBuildingPrototypeOnConfirmBuildingPurchaseSystem)
)]
public sealed partial class ConfirmBuildingPurchaseFeature : Feature;

sealed class CancelBuildingPurchaseSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.CancelBuildingPurchaseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (
            log.Require(command, core.TryGetEntityWithId(command.CancelBuildingPurchaseCommand.EntityId))
            is not { } prototype
        )
            return;

        prototype.IsSelected = false;
        // This only marks the entity, which may still be found by its id for a while. That is why
        // the validation of a purchase tests the mark too.
        prototype.IsDestroy = true;
    }
}

sealed class StartBuildingPurchaseSystem(
    CommandContext commands,
    CoreContext core,
    IBuildingPrototypeFactory<CoreEntity, CoreContext> prototypes
) : CommandSystem(commands, CommandMatcher.StartBuildingPurchaseCommand)
{
    /// <summary>
    /// The created entity isn't kept here. Later commands name it by its entity id.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        prototypes.Create(
            core,
            command.StartBuildingPurchaseCommand.BuildingTemplateId,
            command.StartBuildingPurchaseCommand.Position
        );
}

/// <summary>Puts the prototype down and drops a confirmation that can't be carried out.</summary>
abstract class ValidatePurchaseSystem(
    CommandContext commands,
    IMatcher<CommandEntity> matcher,
    CoreContext core,
    BuildingGround ground,
    ILog log
) : CommandSystem(commands, matcher)
{
    /// <summary>
    /// The two kinds of purchase use different command components, so each subclass says where the
    /// id is kept. It is also called on other commands of the same matcher, which are sure to have
    /// that component.
    /// </summary>
    protected abstract CoreEntityId GetPrototypeId(CommandEntity command);

    /// <summary>
    /// Must remove the component that the matcher looks for, or the later steps would carry out a
    /// refused purchase.
    /// </summary>
    protected abstract void Drop(CommandEntity command);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (FindFault(command) is not { } fault)
            return;

        log.Refused(command, fault);
        Drop(command);
    }

    /// <summary>
    /// Returns the reason for a refusal, or null if the purchase may go on. It isn't a pure check:
    /// once the first two tests are passed, the prototype is put down, even if it then turns out
    /// not to fit.
    /// </summary>
    string? FindFault(CommandEntity command)
    {
        // The pattern fails on null as well, so one test covers an unknown id, an entity that
        // isn't a prototype and a prototype that is already bought or cancelled.
        if (
            core.TryGetEntityWithId(GetPrototypeId(command))
            is not { HasBuildingPrototype: true, IsDestroy: false } prototype
        )
            return "no such prototype";
        // If two commands confirm the same prototype, the first in the group is found for both of
        // them. The first one passes and the second is refused, so the building isn't paid for
        // twice.
        if (Commands.GetGroup(Matcher).First(other => GetPrototypeId(other) == prototype.id) != command)
            return "the purchase is confirmed already";

        // The mark on the prototype goes when it is put down, so the ground is asked.
        ground.PutDown(prototype);
        // The fit is tested for the cell below the prototype, which is also the cell that the
        // create step uses.
        return ground.Fits(prototype) ? null : "the building doesn't fit there";
    }
}

sealed class ValidateInstantBuildingPurchaseSystem(
    CommandContext commands,
    CoreContext core,
    BuildingGround ground,
    ILog log
) : ValidatePurchaseSystem(commands, CommandMatcher.ConfirmInstantBuildingPurchaseCommand, core, ground, log)
{
    protected override CoreEntityId GetPrototypeId(CommandEntity command) =>
        command.ConfirmInstantBuildingPurchaseCommand.EntityId;

    protected override void Drop(CommandEntity command) => command.RemoveConfirmInstantBuildingPurchaseCommand();
}

sealed class ApplyBuildResourcesOnConfirmInstantBuildingPurchaseSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IBuildCostService prices,
    BuildingSites sites
) : CommandSystem(commands, CommandMatcher.ConfirmInstantBuildingPurchaseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var prototype = core.GetEntityWithId(command.ConfirmInstantBuildingPurchaseCommand.EntityId);
        // Nothing has been built yet, so dropping the command is enough. The prototype stays and
        // can be confirmed again.
        if (
            !sites.TryPay(
                command,
                prices.GetCostsForBuildingWithoutSurvivor(meta, prototype.BuildingPrototype.BuildingTemplateId)
            )
        )
            command.RemoveConfirmInstantBuildingPurchaseCommand();
    }
}

sealed class BuyBuildingOnConfirmInstantBuildingPurchaseSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IBuildCostService prices,
    IBuildingIndexService ids,
    BuildingGround ground,
    BuildingSites sites
) : CommandSystem(commands, CommandMatcher.ConfirmInstantBuildingPurchaseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var prototype = core.GetEntityWithId(command.ConfirmInstantBuildingPurchaseCommand.EntityId);
        var templateId = prototype.BuildingPrototype.BuildingTemplateId;
        // Each request uses up an id, so it is made once and shared by the building and the
        // command below. Both then name the same building.
        var id = ids.RequestUniqueBuildingId(core);
        // The cell and the rotation are read from the prototype, so this has to happen before it
        // is destroyed.
        sites.CreateBuilding(id, templateId, ground.GetCellBelow(prototype), prototype.IsRotated);

        // Asked for in the same way as in the payment step, so the command carries the price that
        // was put to TryPay.
        var price = prices.GetCostsForBuildingWithoutSurvivor(meta, templateId);
        Commands
            .CreateEntity()
            .AddFinishInstantBuildingCommand(prototype.id, core.GameTime.Value, id, price, templateId);
    }
}

sealed class DestroyBuildingPrototypeOnConfirmInstantBuildingPurchaseSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.ConfirmInstantBuildingPurchaseCommand)
{
    /// <summary>
    /// Comes last because the steps before it read the template, cell and rotation from the
    /// prototype.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.GetEntityWithId(command.ConfirmInstantBuildingPurchaseCommand.EntityId).IsDestroy = true;
}

sealed class ValidateBuildingPurchaseSystem(CommandContext commands, CoreContext core, BuildingGround ground, ILog log)
    : ValidatePurchaseSystem(commands, CommandMatcher.ConfirmBuildingPurchaseCommand, core, ground, log)
{
    protected override CoreEntityId GetPrototypeId(CommandEntity command) =>
        command.ConfirmBuildingPurchaseCommand.EntityId;

    protected override void Drop(CommandEntity command) => command.RemoveConfirmBuildingPurchaseCommand();
}

sealed class SetSurvivorSatusToBuildOnConfirmBuildingPurchaseSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.ConfirmBuildingPurchaseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var builderId = command.ConfirmBuildingPurchaseCommand.AssignedSurvivorId;
        // The builder is claimed ahead of the payment, so a payment that fails has to let them go
        // again. The next system does that.
        if (Builders.IsFree(core, builderId))
            core.GetEntityWithSurvivor(builderId).ReplaceSurvivorStatus(SurvivorStatusType.Building);
        else
        {
            log.Refused(command, $"{builderId} isn't free");
            command.RemoveConfirmBuildingPurchaseCommand();
        }
    }
}

sealed class ApplyBuildResourceEfficiencyOnConfirmBuildingPurchaseSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IBuildCostService prices,
    BuildingSites sites
) : CommandSystem(commands, CommandMatcher.ConfirmBuildingPurchaseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var purchase = command.ConfirmBuildingPurchaseCommand;
        var templateId = core.GetEntityWithId(purchase.EntityId).BuildingPrototype.BuildingTemplateId;
        var builder = core.GetEntityWithSurvivor(purchase.AssignedSurvivorId);
        // The price depends on the builder's resource efficiency, so the same template can cost a
        // different amount with another survivor.
        if (sites.TryPay(command, prices.GetCostsForBuildingAndSurvivor(meta, templateId, builder)))
            return;

        // The step before has set the status to Building. Without this the survivor would stay at
        // work with no site to work on.
        Builders.Dismiss(builder);
        command.RemoveConfirmBuildingPurchaseCommand();
    }
}

sealed class CreateConstructionSiteOnConfirmBuildingPurchaseSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IBuildingIndexService ids,
    BuildingGround ground,
    BuildingSites sites
) : CommandSystem(commands, CommandMatcher.ConfirmBuildingPurchaseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var purchase = command.ConfirmBuildingPurchaseCommand;
        var prototype = core.GetEntityWithId(purchase.EntityId);
        var templateId = prototype.BuildingPrototype.BuildingTemplateId;
        var template = meta.GetBuilding(templateId);
        // The end is worked out from the start time and duration that the command carries, with
        // the end of the game time as a further input. The action below is created with the
        // current game time instead, so a command that is handled late doesn't shift its end.
        var end = BuildRules.GetEndTime(
            template,
            purchase.BuildStartTime,
            purchase.BuildDurationResult.durationResult,
            core.MaxGameTime.Value
        );
        var action = BuildRules.CreateAction(
            BuildActionType.Build,
            core.GameTime.Value,
            end,
            purchase.AssignedSurvivorId
        );
        // The survivor is handed on inside the action, not as an argument of its own. As with an
        // instant purchase, the cell and rotation come from the prototype while it still exists.
        sites.CreateSite(
            ids.RequestUniqueBuildingId(core),
            templateId,
            ground.GetCellBelow(prototype),
            prototype.IsRotated,
            action,
            template.meta.experienceGain
        );
    }
}

sealed class DestroyBuildingPrototypeOnConfirmBuildingPurchaseSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.ConfirmBuildingPurchaseCommand)
{
    /// <summary>
    /// A refused purchase doesn't get here, so its prototype remains for another try.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.GetEntityWithId(command.ConfirmBuildingPurchaseCommand.EntityId).IsDestroy = true;
}
