/*
 * Upgrades a consumable to the template named in the action. The kind is taken from that template,
 * and the stock of this kind shows which template is present now. The command is created only if
 * the wanted template is the direct successor, the price is affordable and the requirement is met.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(UpgradeConsumableActionSystem))]
public sealed partial class UpgradeConsumableFeature : Feature;

sealed class UpgradeConsumableActionSystem(
    ActionContext actions,
    CoreContext core,
    MetaContext meta,
    CommandContext commands,
    ICurrenciesAndResourcesService wallet,
    IRequirementService requirements
) : ActionSystem(actions, ActionMatcher.UpgradeConsumableAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var wanted = action.UpgradeConsumableAction.TemplateId;
        var kind = meta.Balance.GetConsumable(wanted).consumableType;
        if (core.TryGetEntityWithConsumable(kind) is not { } stock)
            return;

        var present = meta.Balance.GetConsumable(stock.ConsumableTemplate.TemplateId);
        // HasUpgrade guards the conditions after it, which read the upgrade. Comparing with next
        // also refuses skipped steps: with A leading to B and B to C, a stock at A can't go
        // straight to C.
        if (
            ConsumableRules.HasUpgrade(present)
            && present.upgrade.next == wanted
            && wallet.CanAfford(ConsumableRules.GetUpgradePrice(present))
            && requirements.ValidateRequirement(meta, core, present.upgrade.requirement)
        )
            commands.CreateEntity().AddUpgradeConsumableCommand(kind);
    }
}
