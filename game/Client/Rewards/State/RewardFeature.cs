namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Rewards wait as entities with their data, and are shown one at a time.</summary>
[Children(
    typeof(CreateBuyPopUpSystem),
    typeof(PauseRewardDataProcessSystem),
    typeof(DropRewardDataOfNightResultSystem),
    typeof(ResumeRewardDataProcessSystem)
)]
public sealed partial class RewardFeature : Feature;

public sealed class CreateBuyPopUpSystem(UIContext ui, IRewardService rewards, IMenuService menus, MenuTurns turns)
    : UnaskedMenuSystem(turns, MenuTurn.Reward)
{
    readonly IGroup<UIEntity> queue = ui.GetGroup(UIMatcher.AllOf(UIMatcher.RewardData).NoneOf(UIMatcher.Destroy));

    public override bool IsWaiting => queue.count > 0 && !ui.IsPauseRewardDataProcess;

    public override void Execute()
    {
        // An open case shows all that has come meanwhile, so it isn't opened again for that.
        if (IsWaiting && (menus.IsLoot_Case_MenuOpen || menus.IsNewSurvivorMenuOpen) && !IsPlain(queue.First()))
            queue.First().IsDestroy = true;
        base.Execute();
    }

    protected override void Open()
    {
        var reward = queue.First();
        if (IsPlain(reward))
        {
            menus.OpenBuyPopUp(reward.id, asGlobalPopup: true);
            ui.BuyPopUpEntity!.AddDependency(reward.id);
            return;
        }

        StateGraphFSM.Find(StateGraphGlobals.Get<SceneObject>("Reward_Manager"), "FSM")?.Send("initialize");
        menus.OpenLoot_Case_Menu(asGlobalPopup: true);
        reward.IsDestroy = true;
    }

    bool IsPlain(UIEntity reward) => rewards.IsBuyPopupRewardData(reward.RewardData.Value);
}

/// <summary>Holds the rewards of a won night back until the day.</summary>
public sealed class PauseRewardDataProcessSystem(StatisticsContext statistics, UIContext ui)
    : EntityReactiveSystem<StatisticsEntity, StatisticsContext>(statistics)
{
    protected override IMatcher<StatisticsEntity> Matcher => StatisticsMatcher.NightResult;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(StatisticsEntity night)
    {
        if (night.NightResult.Won)
            ui.IsPauseRewardDataProcess = true;
    }
}

/// <summary>The night's own loot is listed on its result, so it isn't shown again by day.</summary>
public sealed class DropRewardDataOfNightResultSystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(UIMatcher.RewardData.Added(), UIMatcher.StartDayInfo.Added()))
{
    readonly IGroup<UIEntity> waiting = ui.GetGroup(UIMatcher.RewardData);

    protected override void ExecuteOnce()
    {
        if (!ui.IsPauseRewardDataProcess || !ui.HasStartDayInfo)
            return;

        var shown = (ui.StartDayInfo.Value.rewardLoots ?? []).Select(loot => loot.id).ToHashSet();
        foreach (var reward in waiting)
            reward.IsDestroy |= shown.Contains(reward.RewardData.Value.id);
    }
}

public sealed class ResumeRewardDataProcessSystem(CoreContext core, UIContext ui) : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day) => ui.IsPauseRewardDataProcess = false;
}
