/*
 * Builds the UI entity for one entry of the login calendar and provides the factory through
 * ClientServices. Create gives the entry its index and its parent, while Mark sets the flag for
 * the kind of entry and returns the id to display.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IDailyLoginFactory
{
    /// <summary>Makes one entry of the calendar of rewards. It ends with its parent.</summary>
    void Create(
        UIContext uiContext,
        MetaContext metaContext,
        TemplateId templateId,
        int index,
        UIEntityId parent,
        LootTableOrBagType type
    );
}

public sealed class DailyLoginFactory : IDailyLoginFactory
{
    public void Create(
        UIContext uiContext,
        MetaContext metaContext,
        TemplateId templateId,
        int index,
        UIEntityId parent,
        LootTableOrBagType type
    )
    {
        var entry = uiContext.CreateEntity();
        entry.IsDailyLoginReward = true;
        entry.AddDailyLoginRewardIndex(index);
        entry.AddDependency(parent);
        // Mark does two things in this call: it flags the entry before its result is stored as the
        // display id.
        entry.AddDailyLoginRewardDisplayId(Mark(entry, metaContext, templateId, type));
    }

    /// <summary>Gives the id of what the entry shows.</summary>
    static string Mark(UIEntity entry, MetaContext meta, TemplateId templateId, LootTableOrBagType type)
    {
        switch (type)
        {
            case LootTableOrBagType.Reward:
                entry.IsDailyLoginRewardIsReward = true;
                return templateId.value;
            case LootTableOrBagType.Bag:
                entry.IsDailyLoginRewardIsBag = true;
                // A bag is shown as the item in it, so the id is that of the item and not the
                // bag's own. Rewards and loots keep the id they came with.
                return meta.Balance.GetRewardBag(templateId).itemId.templateId;
            case LootTableOrBagType.Loot:
                entry.IsDailyLoginRewardIsLoot = true;
                return templateId.value;
            default:
                // A new kind of entry needs a case of its own above, or creating the calendar
                // fails here.
                throw new ArgumentOutOfRangeException(nameof(type), type, null);
        }
    }
}

public sealed partial class ClientServices
{
    public IDailyLoginFactory DailyLoginFactory { get; init; } = new DailyLoginFactory();
}
