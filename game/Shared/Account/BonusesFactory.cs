/*
 * Turns the bonuses of a clan into meta entities and takes them away again. CreateBonuses picks
 * the configurations meant for one clan and hands them to AddBonuses, which finds the clan and
 * grants each source; UpdateBonuses applies a change as removals followed by additions. Every
 * addition ends in Grant, which revokes what the same source gave before and then makes one entity
 * for each modificator. The class keeps no list of its own: bonuses are found again by their
 * source or their type.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed class ClanBonusException(string message) : Exception(message);

public interface IBonusesFactory
{
    void CreateBonuses(
        MetaContext metaContext,
        MetaEntity targetClanEntity,
        Dictionary<BonusDocumentTargetType, BonusConfig> bonuses
    );

    void AddBonuses(
        MetaContext metaContext,
        BonusDocumentTargetType bonusDocumentTargetType,
        string bonusTargetId,
        Dictionary<BonusIdentificationType, Dictionary<string, TemplateId>> bonuses
    );

    void RemoveClanProjectBonuses(MetaContext metaContext, MetaEntityId targetClanEntityId);

    void UpdateBonuses(
        MetaContext metaContext,
        BonusDocumentTargetType bonusDocumentTargetType,
        string bonusTargetId,
        SingleBonusInformation[] addedBonuses,
        SingleBonusInformation[] removedBonuses
    );
}

/// <summary>Only clans have bonuses so far. Each modificator of a bonus is an entity that goes with the clan.</summary>
public sealed class BonusesFactory(ILog log) : IBonusesFactory
{
    public void CreateBonuses(
        MetaContext metaContext,
        MetaEntity targetClanEntity,
        Dictionary<BonusDocumentTargetType, BonusConfig> bonuses
    )
    {
        foreach (var (targetType, config) in bonuses)
        {
            // IsClan comes first and throws for a value that the enum doesn't define, so such a
            // target type ends the loop instead of being skipped. A defined type other than Clan
            // is passed over, as is a configuration for another clan.
            if (IsClan(targetType) && config.bonusTargetId == targetClanEntity.ClanId.Value.value)
                AddBonuses(metaContext, targetType, config.bonusTargetId, config.bonuses);
        }
    }

    public void AddBonuses(
        MetaContext metaContext,
        BonusDocumentTargetType bonusDocumentTargetType,
        string bonusTargetId,
        Dictionary<BonusIdentificationType, Dictionary<string, TemplateId>> bonuses
    )
    {
        if (FindClan(metaContext, bonusDocumentTargetType, bonusTargetId) is not { } clan)
            return;

        // A null dictionary counts as an empty one.
        foreach (var (type, sources) in bonuses ?? [])
        {
            if (type == BonusIdentificationType.None)
                continue;
            if (type != BonusIdentificationType.ClanProject)
                throw new ArgumentOutOfRangeException(nameof(bonuses), type, null);

            foreach (var (source, templateId) in sources)
                Grant(metaContext, clan, type, source, templateId);
        }
    }

    public void UpdateBonuses(
        MetaContext metaContext,
        BonusDocumentTargetType bonusDocumentTargetType,
        string bonusTargetId,
        SingleBonusInformation[] addedBonuses,
        SingleBonusInformation[] removedBonuses
    )
    {
        // Removals need only the source, so they take place even if the clan isn't found below. A
        // source named in both arrays ends up granted, because additions run last.
        foreach (var removed in removedBonuses)
            Revoke(metaContext, removed.bonusIdentificationId);
        if (FindClan(metaContext, bonusDocumentTargetType, bonusTargetId) is not { } clan)
            return;

        foreach (var added in addedBonuses)
            Grant(metaContext, clan, added.bonusIdentificationType, added.bonusIdentificationId, added.bonusTemplateId);
    }

    public void RemoveClanProjectBonuses(MetaContext metaContext, MetaEntityId targetClanEntityId)
    {
        // The lookup goes by type alone and so yields the bonuses of other clans too. The parent
        // that Grant set through AddDependency tells them apart.
        foreach (var bonus in metaContext.GetEntitiesWithBonus(BonusIdentificationType.ClanProject))
        {
            if (bonus.Dependency.ParentEntityId == targetClanEntityId)
                Revoke(bonus);
        }
    }

    static bool IsClan(BonusDocumentTargetType bonusDocumentTargetType) =>
        Enum.IsDefined(bonusDocumentTargetType)
            ? bonusDocumentTargetType == BonusDocumentTargetType.Clan
            : throw new ArgumentOutOfRangeException(nameof(bonusDocumentTargetType), bonusDocumentTargetType, null);

    MetaEntity? FindClan(MetaContext meta, BonusDocumentTargetType targetType, string targetId)
    {
        if (!IsClan(targetType))
            return null;

        // A clan that isn't found is logged, not thrown, and the callers then grant nothing.
        var clan = meta.TryGetEntityWithClanId(new(targetId));
        if (clan is null)
            log.Exception(
                new ClanBonusException($"Tried to add clan bonus for clanId ${targetId} but clan was not found")
            );
        return clan;
    }

    /// <summary>A source gives one bonus, however often the server says so.</summary>
    static void Grant(
        MetaContext meta,
        MetaEntity clan,
        BonusIdentificationType type,
        string source,
        TemplateId templateId
    )
    {
        // The template is read before anything is revoked, so if that throws, the earlier bonus
        // stays in force.
        var modificators = meta.Balance.GetBonusBalanceValues(templateId).bonuses;
        // This must come before the loop, since the new entities carry the same source and would
        // be revoked with the old. A template with three modificators granted twice leaves three
        // entities that count and three that await destruction.
        Revoke(meta, source);
        foreach (var modificator in modificators)
        {
            var bonus = meta.CreateEntity();
            bonus.AddBonus(type, source);
            bonus.AddBonusDetails(
                modificator.bonusModificationType,
                modificator.bonusModificator,
                modificator.bonusType
            );
            bonus.AddDependency(clan.id);
        }
    }

    static void Revoke(MetaContext meta, string source)
    {
        foreach (var bonus in meta.GetEntitiesWithBonus(source))
            Revoke(bonus);
    }

    /// <summary>
    /// Takes a bonus away. The entity lives on until the end of the tick, so its value goes at once, or it would count
    /// together with that of the next bonus.
    /// </summary>
    static void Revoke(MetaEntity bonus)
    {
        // A revoked entity keeps its source until it is destroyed, so a second call in the same
        // tick can find it again, by then without details.
        if (bonus.HasBonusDetails)
            bonus.RemoveBonusDetails();
        bonus.IsDestroy = true;
    }
}
