/*
 * Keeps the login calendar in the UI context in step with the player's state. When a day is added,
 * the container is created, then its items, then the current index, which LoginCalendar works out
 * from the number of rewards collected. Writing that index drives the three flag systems, which
 * mark items as outstanding, already collected or not collectable. A separate system renews the
 * countdown on the current item while no reward is outstanding. Bonuses from memberships are
 * created on their own and do not touch the calendar.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>
/// The calendar of rewards for coming back: a container that lives as long as the day, and an item for each entry. The
/// items are there before the current one is looked for, and that one is marked before those that can't be collected.
/// </summary>
[Children(
    typeof(DailyLoginRewardInfosFeature),
    typeof(DailyLoginRewardOnCoreChangedFeature),
    typeof(DailyLoginRewardOnCurrentIndexFeature),
    typeof(DailyLoginRewardCollectableTimeFeature)
)]
public sealed partial class DailyLoginRewardFeature : Feature;

[Children(
    typeof(CreateDailyLoginRewardInfosOnDayAddedSystem),
    typeof(DestroyDailyLoginRewardInfosOnDayRemovedSystem),
    typeof(CreateDailyLoginRewardItemsOnDailyLoginRewardInfosAddedSystem),
    typeof(AddDailyLoginRewardCurrentIndexOnDailyLoginRewardInfosAddedSystem)
)]
public sealed partial class DailyLoginRewardInfosFeature : Feature;

public sealed class CreateDailyLoginRewardInfosOnDayAddedSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.Day)
{
    /// <summary>
    /// Setting the flag brings the container into being, and the two systems for added
    /// DailyLoginRewardInfos take it from there.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity day) => ui.IsDailyLoginRewardInfos = true;
}

public sealed class DestroyDailyLoginRewardInfosOnDayRemovedSystem(CoreContext core, UIContext ui)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Day.Removed()))
{
    protected override void ExecuteOnce()
    {
        // The collector tells that a day was removed, not that none is there now. If a new day has
        // already taken its place, the container stays.
        if (!core.IsDay)
            ui.DailyLoginRewardInfosEntity?.IsDestroy = true;
    }
}

/// <summary>
/// An item's index is its place in the balance list, counted from 0. The container's id is passed
/// as the parent, which ties the items' life to it.
/// </summary>
public sealed class CreateDailyLoginRewardItemsOnDailyLoginRewardInfosAddedSystem(
    UIContext ui,
    MetaContext meta,
    IDailyLoginFactory factory
) : UIAddedSystem(ui, UIMatcher.DailyLoginRewardInfos)
{
    protected override void ExecuteOnEach(UIEntity container)
    {
        foreach (var (index, entry) in meta.Balance.GetDailyLogin().rewards.Index())
            factory.Create(UI, meta, entry.reward.templateId, index, container.id, entry.reward.type);
    }
}

/// <summary>
/// Must run after the items have been created, because FindCurrent counts them to know the
/// calendar's length.
/// </summary>
public sealed class AddDailyLoginRewardCurrentIndexOnDailyLoginRewardInfosAddedSystem(UIContext ui, CoreContext core)
    : UIAddedSystem(ui, UIMatcher.DailyLoginRewardInfos)
{
    protected override void ExecuteOnEach(UIEntity container) => LoginCalendar.FindCurrent(UI, core);
}

[Children(
    typeof(UpdateDailyLoginRewardCurrentIndexOnAddedOrRemovedOutstandingRewardSystem),
    typeof(ChangeDailyLoginRewardCurrentIndexOnDailyLoginNumberOfTimesRewardedSystem)
)]
public sealed partial class DailyLoginRewardOnCoreChangedFeature : Feature;

/// <summary>
/// The index does not depend on the outstanding flag. It is written again so that the systems that
/// react to it run and read the new flag.
/// </summary>
public sealed class UpdateDailyLoginRewardCurrentIndexOnAddedOrRemovedOutstandingRewardSystem(
    CoreContext core,
    UIContext ui
) : ChangeSystem(core.CreateCollector(CoreMatcher.OutstandingDailyLoginReward.AddedOrRemoved()))
{
    protected override void ExecuteOnce() => LoginCalendar.FindCurrent(ui, core);
}

/// <summary>
/// A claimed reward raises the count, which moves the current index on by one or back to 0 after
/// the last item.
/// </summary>
public sealed class ChangeDailyLoginRewardCurrentIndexOnDailyLoginNumberOfTimesRewardedSystem(
    CoreContext core,
    UIContext ui
) : AddedSystem(core, CoreMatcher.DailyLoginNumberOfTimesRewarded)
{
    protected override void ExecuteOnEach(CoreEntity player) => LoginCalendar.FindCurrent(ui, Core);
}

[Children(
    typeof(FlagDailyLoginRewardIsOutstandingSystem),
    typeof(FlagDailyLoginRewardAlreadyCollectedSystem),
    typeof(FlagDailyLoginRewardNotCollectableSystem)
)]
public sealed partial class DailyLoginRewardOnCurrentIndexFeature : Feature;

/// <summary>The current item also gets what shop items have, so that their views can show it.</summary>
public sealed class FlagDailyLoginRewardIsOutstandingSystem(UIContext ui, CoreContext core)
    : UIAddedSystem(ui, UIMatcher.DailyLoginRewardCurrentIndex)
{
    // The calendar's reward has slot 0, because the daily offers have the slots from 1.
    const int Slot = 0;

    /// <summary>
    /// Holds the items flagged by an earlier run, so that the flag can be taken off before the new
    /// current item gets it.
    /// </summary>
    readonly IGroup<UIEntity> outstanding = ui.GetGroup(UIMatcher.DailyLoginRewardIsOutstanding);

    protected override void ExecuteOnEach(UIEntity container)
    {
        foreach (var item in outstanding)
            item.IsDailyLoginRewardIsOutstanding = false;
        // The slot serves as a key for the lookup, so the previous holder gives it up before
        // another item takes it. Slot and subcategory are added together below and can be removed
        // together; the template id may have been left out and is checked first.
        if (UI.TryGetEntityWithDailyOfferSlot(Slot) is { } last)
        {
            last.RemoveDailyOfferSlot();
            last.RemoveShopMenuSubCategory();
            if (last.HasShopMenuItemTemplateId)
                last.RemoveShopMenuItemTemplateId();
        }

        // By now the old marks are gone, so without a player or a matching item nothing is marked
        // as current.
        if (
            core.PlayerIdEntity is not { } player
            || UI.TryGetEntityWithDailyLoginRewardIndex(container.DailyLoginRewardCurrentIndex.Value) is not { } current
        )
            return;

        // After the claim the item is still the current one and keeps its slot, but it is no
        // longer outstanding.
        current.IsDailyLoginRewardIsOutstanding = player.IsOutstandingDailyLoginReward;
        current.ReplaceShopMenuSubCategory(ShopMenuSubCategory.Survivor);
        current.ReplaceDailyOfferSlot(Slot);

        // Only one entry can have this id, and the shop may already be showing the same thing.
        var shownId = new TemplateId(current.DailyLoginRewardDisplayId.Value);
        if (UI.TryGetEntityWithShopMenuItemTemplateId(shownId) is null)
            current.ReplaceShopMenuItemTemplateId(shownId);
    }
}

/// <summary>
/// With a current index of 2, items 0 and 1 count as collected. When the index returns to 0, the
/// comparison fails for all items and the marks vanish.
/// </summary>
public sealed class FlagDailyLoginRewardAlreadyCollectedSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.DailyLoginRewardCurrentIndex)
{
    readonly IGroup<UIEntity> items = ui.GetGroup(UIMatcher.DailyLoginRewardIndex);

    protected override void ExecuteOnEach(UIEntity container)
    {
        foreach (var item in items)
            item.IsDailyLoginRewardAlreadyCollected =
                item.DailyLoginRewardIndex.Value < container.DailyLoginRewardCurrentIndex.Value;
    }
}

/// <summary>
/// Relies on FlagDailyLoginRewardIsOutstandingSystem having run first. With a current index of 2,
/// items from 3 on can't be collected, and item 2 can't either unless it is outstanding.
/// </summary>
public sealed class FlagDailyLoginRewardNotCollectableSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.DailyLoginRewardCurrentIndex)
{
    readonly IGroup<UIEntity> items = ui.GetGroup(UIMatcher.DailyLoginRewardIndex);

    protected override void ExecuteOnEach(UIEntity container)
    {
        var current = container.DailyLoginRewardCurrentIndex.Value;
        foreach (var item in items)
        {
            var index = item.DailyLoginRewardIndex.Value;
            item.IsDailyLoginRewardNotCollectable =
                index > current || (index == current && !item.IsDailyLoginRewardIsOutstanding);
        }
    }
}

[Children(
    typeof(RemoveDailyLoginRewardTimeUntilCollectableOnDailyLoginCollectableTimeRemovedSystem),
    typeof(UpdateDailyLoginRewardTimeUntilCollectableSystem)
)]
public sealed partial class DailyLoginRewardCollectableTimeFeature : Feature;

/// <summary>
/// Ends a countdown when its reward can be claimed, or it would stand over the button. After the claim the next one
/// begins.
/// </summary>
public sealed class RemoveDailyLoginRewardTimeUntilCollectableOnDailyLoginCollectableTimeRemovedSystem(
    CoreContext core,
    UIContext ui
) : ChangeSystem(core.CreateCollector(CoreMatcher.OutstandingDailyLoginReward.AddedOrRemoved()))
{
    readonly IGroup<UIEntity> waiting = ui.GetGroup(UIMatcher.DailyLoginRewardTimeUntilNextDay);

    /// <summary>
    /// Runs both when a reward becomes outstanding and when it is claimed. In the second case this
    /// clears the old countdown, and UpdateDailyLoginRewardTimeUntilCollectableSystem sets one on
    /// the current item at its next second.
    /// </summary>
    protected override void ExecuteOnce()
    {
        foreach (var item in waiting)
            item.RemoveDailyLoginRewardTimeUntilNextDay();
    }
}

public sealed class UpdateDailyLoginRewardTimeUntilCollectableSystem(
    CoreContext core,
    MetaContext meta,
    UIContext ui,
    IUtcTimeService time
) : RealtimeSecondsSystem(meta)
{
    protected override void ExecuteEverySecond(long currentUTCSeconds)
    {
        // A countdown needs a recorded claim and no reward waiting. Until the container has an
        // index there is no item to put it on.
        if (
            !core.IsOutstandingDailyLoginReward
            && core.HasDailyLoginClaimedUtcSeconds
            && ui.DailyLoginRewardInfosEntity is { HasDailyLoginRewardCurrentIndex: true } container
        )
            ui.TryGetEntityWithDailyLoginRewardIndex(container.DailyLoginRewardCurrentIndex.Value)
                ?.ReplaceDailyLoginRewardTimeUntilNextDay(time.SecondsLeftUntilNextDay());
    }
}

/// <summary>
/// Shared by the systems that set the current index, so that the container's creation, a change of
/// the outstanding flag and a new count all give the same result.
/// </summary>
static class LoginCalendar
{
    /// <summary>The calendar begins anew when its last reward has been collected.</summary>
    public static void FindCurrent(UIContext ui, CoreContext core)
    {
        // Without a container or a known count the index is left as it is. A later event for
        // either one calls this again.
        if (
            ui.DailyLoginRewardInfosEntity is not { } container
            || core.PlayerIdEntity is not { HasDailyLoginNumberOfTimesRewarded: true } player
        )
            return;

        var collected = player.DailyLoginNumberOfTimesRewarded.Value;
        var length = ui.GetGroup(UIMatcher.DailyLoginRewardIndex).count;
        // With 7 items, 3 collected rewards give index 3, 7 give 0 and 9 give 2. The check for 0
        // avoids a division by zero while there are no items.
        container.ReplaceDailyLoginRewardCurrentIndex(length == 0 ? collected : collected % length);
    }
}

[Children(typeof(CreateDailyLoginBonusOnMembershipSystem))]
public sealed partial class DailyLoginBonusFeature : Feature;

/// <summary>A membership may add rewards of its own to each day.</summary>
public sealed class CreateDailyLoginBonusOnMembershipSystem(MetaContext meta, UIContext ui)
    : MetaAddedSystem(meta, MetaMatcher.Membership)
{
    /// <summary>
    /// Makes one bonus entity for each value of the type DailyLoginBonus, so a membership can yield
    /// several or none. The value names a bonus document, and the reward's id is read from that.
    /// </summary>
    protected override void ExecuteOnEach(MetaEntity membership)
    {
        foreach (var value in Meta.Balance.GetMembership(membership.Membership.TemplateId).meta.memberships)
        {
            if (value.type != MembershipValueType.DailyLoginBonus)
                continue;
            var bonus = ui.CreateEntity();
            // The membership's id links the bonus to the membership it came from.
            bonus.AddDailyLoginBonusMembership(membership.id);
            bonus.AddDailyLoginBonusReward(Meta.Balance.GetDailyLoginBonus(value.templateId).meta.rewardTemplateId);
        }
    }
}
