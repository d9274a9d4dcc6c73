/*
 * Turns the server's messages about bonuses into calls to the bonuses factory, which does the work
 * on the meta context. The first system handles the full set of active bonuses and may keep its
 * record over several runs, until the clan is known. The other three handle later additions,
 * changes and removals, one record at a time, and keep nothing between them.
 */
namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(
    typeof(CreateBonusesSystem),
    typeof(AddBonusesSystem),
    typeof(UpdateBonusesSystem),
    typeof(RemoveClanProjectBonusesSystem)
)]
public sealed partial class BonusesFeature : Feature;

/// <summary>The bonuses come with the login and their clan only later, so the record waits for it.</summary>
sealed class CreateBonusesSystem(UpdateContext updates, MetaContext meta, IBonusesFactory factory)
    : ChangeSystem(
        updates.CreateCollector(UpdateMatcher.CurrentActiveBonusesUpdate),
        meta.CreateCollector(MetaMatcher.ClanId)
    )
{
    /// <summary>
    /// Reads the whole group and not just what was collected, because a run that a new clan id sets
    /// off must find records that came earlier.
    /// </summary>
    readonly IGroup<UpdateEntity> records = updates.GetGroup(UpdateMatcher.CurrentActiveBonusesUpdate);

    protected override void ExecuteOnce()
    {
        foreach (var update in records)
        {
            var bonuses = update.CurrentActiveBonusesUpdate.bonuses;
            // A reply without bonuses, or without an entry for a clan, has nothing to wait for and
            // is dropped. If there is an entry but its clan is unknown, neither branch runs and
            // the record stays for the next run.
            if (bonuses?.GetValueOrDefault(BonusDocumentTargetType.Clan) is not { } config)
            {
                update.IsDestroy = true;
            }
            else if (meta.TryGetEntityWithClanId(new(config.bonusTargetId)) is { } clan)
            {
                update.IsDestroy = true;
                factory.CreateBonuses(meta, clan, bonuses);
            }
        }
    }
}

sealed class AddBonusesSystem(UpdateContext updates, MetaContext meta, IBonusesFactory factory)
    : PushedRecordSystem(updates, UpdateMatcher.BonusAddedMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var record = update.BonusAddedMessageUpdate;
        factory.AddBonuses(meta, record.bonusTargetType, record.bonusTargetId, record.bonuses);
    }
}

sealed class UpdateBonusesSystem(UpdateContext updates, MetaContext meta, IBonusesFactory factory)
    : PushedRecordSystem(updates, UpdateMatcher.BonusUpdatedMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var record = update.BonusUpdatedMessageUpdate;
        // Either list may be null in the message, so the factory is given an empty one instead.
        factory.UpdateBonuses(
            meta,
            record.bonusTargetType,
            record.bonusTargetId,
            record.addedBonuses ?? [],
            record.removedBonuses ?? []
        );
    }
}

sealed class RemoveClanProjectBonusesSystem(UpdateContext updates, MetaContext meta, IBonusesFactory factory)
    : PushedRecordSystem(updates, UpdateMatcher.BonusRemovedMessageUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        var record = update.BonusRemovedMessageUpdate;
        // Acts only on clan bonuses whose clan has an entity, since the factory removes them by
        // that entity's id.
        if (
            record.bonusTargetType == BonusDocumentTargetType.Clan
            && meta.TryGetEntityWithClanId(new(record.bonusTargetId)) is { } clan
        )
            factory.RemoveClanProjectBonuses(meta, clan.id);
    }
}
