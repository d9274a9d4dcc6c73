/*
 * Applies server replies about survivors: new stats after a level-up, and the purchase of a
 * mercenary. Two independent systems answer the same mercenary reply, one debiting the price and
 * the other settling the hire and asking for the new survivor by command.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(LevelUpSurvivorResponseSystem))]
public sealed partial class LevelUpSurvivorResponseFeature : Feature;

sealed class LevelUpSurvivorResponseSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.LevelUpSurvivorResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.LevelUpSurvivorResponseCommand.value;
        // The stats come complete from the server and replace the old ones. A survivor that isn't
        // found is skipped.
        meta.TryGetEntityWithSurvivorTemplate(reply.survivorTemplateId)?.ReplaceStats(reply.stats);
    }
}

[Children(
    typeof(DebitCostsForMercenaryOnBuyMercenaryResponseCommandSystem),
    typeof(CreateAddSurvivorCommandOnBuyMercenaryResponseCommandSystem)
)]
public sealed partial class BuyMercenaryResponseFeature : Feature;

sealed class DebitCostsForMercenaryOnBuyMercenaryResponseCommandSystem(
    CommandContext commands,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet
) : CommandSystem(commands, CommandMatcher.NewMercenaryResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.NewMercenaryResponseCommand.value;
        // Without an offer in the balance there is no price to take, so nothing is debited. The
        // other system doesn't depend on this check.
        if (meta.Balance.GetMercenaryForMercenaryTemplateId(reply.mercenaryTemplateId) is not { } offer)
            return;

        var levels = offer.balanceValues.meta.mercenaryLevels;
        // The price is that of the level in the reply. With entries for levels 1, 3 and 5, level 3
        // takes the second, and an unlisted level 4 falls back to the first. The list must have at
        // least one entry.
        var bought = Array.Find(levels, entry => entry.level.level == reply.mercenaryLevel.level) ?? levels[0];
        wallet.Subtract(wallet.SettleAhead(new(bought.costs)));
    }
}

sealed class CreateAddSurvivorCommandOnBuyMercenaryResponseCommandSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.NewMercenaryResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.NewMercenaryResponseCommand.value;
        // The order has kept a bed for him. He takes it now, or never comes.
        meta.TryGetEntityWithSurvivorTemplate(reply.mercenaryTemplateId)?.IsMercenaryHired = false;
        // The hired flag is cleared before this return because both outcomes end the wait.
        if (!reply.addedToVillage)
            return;

        var weaponId = RewardFactory.ParseWeaponId(reply.mercenaryWeaponId);
        Commands
            .CreateEntity()
            .AddAddSurvivorCommand(
                reply.mercenaryTemplateId,
                reply.mercenaryStats,
                reply.mercenaryLevel,
                reply.isStartSelectionSurvivor,
                newIsNew: true,
                weaponId
            );
    }
}
