/*
 * Clears a ruin on command in two steps: the first system checks the ruin and pays out its income,
 * the second frees the survivors tied to it and marks it for destruction. The order matters,
 * because the first withdraws a refused command and the second looks up the ruin without checking
 * again.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(GrantIncomeForRuinOnDestroyRuinCommandSystem), typeof(FlagRuinWithDestroyOnDestroyRuinCommandSystem))]
public sealed partial class DestroyRuinFeature : Feature;

sealed class GrantIncomeForRuinOnDestroyRuinCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.DestroyRuinCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (core.TryGetEntityWithBuildingTemplate(command.DestroyRuinCommand.BuildingId) is not { IsRuin: true } ruin)
        {
            log.Refused(command, "no such ruin");
            // Without this component the command doesn't reach the destroying system, which would
            // otherwise act on a building that isn't a ruin.
            command.RemoveDestroyRuinCommand();
            return;
        }

        // Without the mark of a ruin, neither a second command nor a new day finds it.
        ruin.IsRuin = false;
        wallet.Add(RuinRules.GetClearingIncome(meta.GetTemplateOf(ruin)));
    }
}

sealed class FlagRuinWithDestroyOnDestroyRuinCommandSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.DestroyRuinCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var ruin = core.GetEntityWithBuildingTemplate(command.DestroyRuinCommand.BuildingId);
        Builders.Release(core, ruin);
        // The upgrade info may name a builder of its own besides the one released above. That
        // survivor is dismissed if found and still marked as upgrading.
        if (
            ruin.HasUpgradeInfo
            && Builders.Find(core, ruin.UpgradeInfo.AssignedSurvivorId) is { HasSurvivorIsUpgrading: true } builder
        )
            Builders.Dismiss(builder);
        ruin.IsDestroy = true;
    }
}
