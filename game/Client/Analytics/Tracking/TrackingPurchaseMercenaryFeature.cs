/*
 * Reports a mercenary purchase when the command is added, with the price worked out here from the
 * balance and the player's level.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordPurchaseMercenarySystem))]
public sealed partial class TrackingPurchaseMercenaryFeature : Feature;

sealed class RecordPurchaseMercenarySystem(
    CommandContext commands,
    MetaContext meta,
    CoreContext core,
    ITracking tracking,
    IPlayerEconomyService economy
) : TrackCommandSystem(commands, CommandMatcher.BuyMercenaryCommand)
{
    protected override void Track(CommandEntity command)
    {
        var id = command.BuyMercenaryCommand.MercenaryTemplateId;
        if (
            meta.LoadedPlayerEntity is not { HasLevel: true } player
            || meta.Balance.GetMercenaryForMercenaryTemplateId(id)
                is not { balanceValues.meta.mercenaryLevels: { Length: > 0 } levels } offer
        )
            return;

        // The price depends on the player's level, so the index into the offer's levels comes from
        // SurvivorRules. The check above makes sure there is at least one level.
        var costs = levels[SurvivorRules.GetMercenaryLevelIndex(offer, player.Level.Value)].costs;
        tracking.RecordPurchaseMercenary(id, new(costs), economy.CreateSnapshot(core));
    }
}
