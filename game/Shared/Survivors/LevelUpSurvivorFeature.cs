/*
 * Raises a survivor's level by one for a price. The account and the data of its present level are
 * looked up first, then the price is paid, and only then do experience and level change, so a
 * refusal or a failed payment leaves both alone.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(LevelUpSurvivorCommandSystem))]
public sealed partial class LevelUpSurvivorFeature : Feature;

sealed class LevelUpSurvivorCommandSystem(
    CommandContext commands,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IExperienceService experience,
    ILog log
) : CommandSystem(commands, CommandMatcher.LevelUpSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var levelUp = command.LevelUpSurvivorCommand;
        if (
            meta.TryGetEntityWithSurvivorTemplate(levelUp.SurvivorTemplateId)
                is not { HasLevel: true, HasUpgradeCost: true } account
            || meta.Balance.TryGetSurvivorLevel(levelUp.SurvivorTemplateId, account.Level.Value) is not { } level
        )
        {
            log.Refused(command, "no such survivor, or no next level");
            return;
        }

        var price = levelUp.IsRushLevelUpSurvivor
            ? wallet.GetRequiredCostForRushLevelUpSurvivor(levelUp.SurvivorTemplateId, meta)
            : account.UpgradeCost.Cost;
        // Has to come before TryPay, which needs the resources to be there.
        if (levelUp.BuyResource)
            wallet.BuyMissing(meta, price);
        if (!wallet.TryPay(price, command, log))
            return;

        // The need passed on is that of the level being left, since it was looked up before the
        // raise.
        experience.ReplaceExperience(
            account,
            ExperienceRules.GetRestAfterLevelUp(account.Experience.Value, level.expNeededForLevelUp)
        );
        account.ReplaceLevel(account.Level.Value + 1);
    }
}
