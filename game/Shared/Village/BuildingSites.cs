/*
 * Charges the wallet for buildings and turns a template, a cell and a rotation into a building
 * entity. Creation runs through Describe, which fills a config, and then Create, which hands the
 * config to the factory along with the contexts held here. CanPay and TryPay share one test for
 * pending resource requests, so the question and the charge follow the same rule. Creating takes
 * no payment, so a caller that owes a price has to call TryPay itself.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Pays for new buildings and puts them into the village.</summary>
public sealed class BuildingSites(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    CommandContext commands,
    IBuildingFactory factory,
    IBonusesService bonuses,
    ICurrenciesAndResourcesService wallet,
    ILog log
)
{
    /// <summary>
    /// Takes the price. If the client has also asked the server for missing resources, gold takes their place.
    /// </summary>
    public bool TryPay(CommandEntity command, Costs price)
    {
        // The purchase has to come before the payment, which would otherwise meet the very
        // shortage that it fills.
        if (BuysWhatIsMissing)
            wallet.BuyMissing(meta, price);
        return wallet.TryPay(price, command, log);
    }

    public bool CanPay(Costs price) =>
        wallet.CanAfford(BuysWhatIsMissing ? wallet.GetBuyResourcesCosts(meta, price) : price);

    /// <summary>
    /// A pending request of either kind switches the rule for whatever price is asked about, and
    /// the groups are read anew at each call.
    /// </summary>
    bool BuysWhatIsMissing =>
        commands.GetGroup(CommandMatcher.RequestResourcesForBuildingCommand).count > 0
        || commands.GetGroup(CommandMatcher.RequestResourcesForBuildingUpgradeCommand).count > 0;

    public CoreEntity CreateBuilding(BuildingId id, TemplateId templateId, Int2 position, bool rotated) =>
        Create(id, Describe(templateId, position, rotated));

    public CoreEntity CreateSite(
        BuildingId id,
        TemplateId templateId,
        Int2 position,
        bool rotated,
        BuildAction action,
        float experience
    )
    {
        // The action and the experience set a site apart from the finished building that
        // CreateBuilding makes from the same description. ConstructionBuildingFactoryModule reads
        // both.
        var config = Describe(templateId, position, rotated);
        config.buildAction = action;
        config.experienceGain = experience;
        return Create(id, config);
    }

    public CoreEntity Create(BuildingId id, BuildingConfig config) =>
        factory.Create(core, meta, stats, id, config, bonuses);

    BuildingConfig Describe(TemplateId templateId, Int2 position, bool rotated) =>
        BuildRules.CreateBuilding(templateId, meta.GetBuilding(templateId), position, rotated, meta.UTCSeconds.Value);
}
