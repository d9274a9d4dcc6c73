/*
 * Turns messages about rewards and finished missions into UI entities and response commands. A
 * reward message yields one UI entity per loot, and one command with the whole value. A finished
 * mission opens its result menu, fills the info entity that the menu depends on, and also yields a
 * command. In both cases the losses are worked out by LostGoods.
 */
namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(typeof(CreateRewardDataSystem), typeof(CreateRewardResponseCommandSystem))]
public sealed partial class RewardFeature : Feature;

public sealed class CreateRewardDataSystem(EventMessageContext events, UIContext ui)
    : EventMessageSystem(events, EventMessageMatcher.RewardEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        var loots = entity.RewardEventMessage.value.loots ?? [];
        // All loots are passed in one call, because what an earlier loot puts in the stores
        // reduces the room for a later one. The result has one array per loot in the same order,
        // so Zip pairs them correctly.
        foreach (var (loot, lost) in loots.Zip(LostGoods.Of(loots)))
        {
            var reward = ui.CreateEntity();
            reward.AddRewardData(loot);
            reward.AddLostGoods(lost);
        }
    }
}

public sealed class CreateRewardResponseCommandSystem(EventMessageContext events, CommandContext commands)
    : EventMessageSystem(events, EventMessageMatcher.RewardEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        commands.CreateEntity().AddRewardResponseCommand(entity.RewardEventMessage.value);
}

[Children(typeof(CreateMissionCompletedUISystem), typeof(CreateFinishMissionResponseCommandSystem))]
public sealed partial class FinishMissionEventMessageFeature : Feature;

public sealed class CreateFinishMissionResponseCommandSystem(EventMessageContext events, CommandContext commands)
    : EventMessageSystem(events, EventMessageMatcher.FinishMissionEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        commands.CreateEntity().AddFinishMissionResponseCommand(entity.FinishMissionEventMessage.value);
}

public sealed class CreateMissionCompletedUISystem(EventMessageContext events, UIContext ui, IMenuService menus)
    : EventMessageSystem(events, EventMessageMatcher.FinishMissionEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        var response = entity.FinishMissionEventMessage.value;
        // The flag set below keeps a second message from opening the menu again while the info
        // entity still has it.
        if (ui.IsMissionCompletedUI || ui.FinishMissionInfoEntity is not { } info || response.missionId.IsEmpty())
            return;

        info.IsMissionCompletedUI = true;
        menus.OpenMission_Completed(asGlobalPopup: true);
        ui.Mission_CompletedEntity!.ReplaceDependency(info.id);
        var result = response.missionResult;
        // A failed mission shows rewards only if its configuration has a kind of reward for
        // failure.
        if (result.successful || result.resultConfig.failRewardType != MissionFailRewardType.None)
        {
            info.ReplaceFinishedMissionRewardInfo(response.loots);
            // The losses of the separate loots are joined into one list, as the menu has one info
            // entity for them all.
            info.ReplaceLostGoods([.. RewardItems.Combine(LostGoods.Of(response.loots).SelectMany(lost => lost))]);
        }
    }
}
