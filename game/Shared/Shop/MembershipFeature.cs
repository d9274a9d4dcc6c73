/*
 * Keeps the membership entries of the shop in step with their running time. Loading creates the
 * entries locked, and mercenary items among their benefits are linked to them. When start and end
 * times are added, an entry is unlocked; when it is locked again, the times are removed.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    typeof(LoadMembershipInitializeSystem),
    typeof(FlagMercenaryShopItemAsPartOfMembershipOnInitializeSystem),
    typeof(UnlockMembershipOnActiveMembershipStartEndTimeAddedSystem),
    typeof(RemoveActiveMembershipStartEndTimeOnMembershipLockedSystem)
)]
public sealed partial class MembershipFeature : Feature;

sealed class LoadMembershipInitializeSystem(MetaContext meta) : LoadShopInitializeSystem(meta)
{
    protected override ShopBalanceValues Shop => Balance.GetMembershipShop();

    protected override void Fill(MetaEntity item, TemplateId templateId, int order)
    {
        item.AddMembership(templateId);
        item.IsMembershipLocked = true;
    }
}

sealed class FlagMercenaryShopItemAsPartOfMembershipOnInitializeSystem(MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.Membership)
{
    protected override void ExecuteOnEach(MetaEntity entity)
    {
        // A mercenary without a shop item is skipped. The link holds the id of the membership
        // entity, not its template id.
        foreach (
            var mercenary in context.Balance.BenefitsOf(entity.Membership.TemplateId, MembershipValueType.Mercenary)
        )
            context.TryGetEntityWithMercenaryShopItem(mercenary)?.ReplacePartOfMembership(entity.id);
    }
}

sealed class UnlockMembershipOnActiveMembershipStartEndTimeAddedSystem(MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.Membership, MetaMatcher.ActiveMemerbshipStartEndTime))
{
    protected override void ExecuteOnEach(MetaEntity entity)
    {
        // Locked and unlocked are two separate flags, so both must change together.
        entity.IsMembershipLocked = false;
        entity.IsMembershipUnlocked = true;
    }
}

sealed class RemoveActiveMembershipStartEndTimeOnMembershipLockedSystem(MetaContext meta)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.MembershipLocked;

    /// <summary>
    /// Entries locked at loading have no times yet, so there is nothing to remove from them.
    /// </summary>
    protected override bool Filter(MetaEntity entity) =>
        entity.IsMembershipLocked && entity.HasActiveMemerbshipStartEndTime;

    protected override void ExecuteOnEach(MetaEntity entity) => entity.RemoveActiveMemerbshipStartEndTime();
}
