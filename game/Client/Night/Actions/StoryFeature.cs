/*
 * Asks the server for the progress of the village's current story, leaderboard players included,
 * and ties the action to that request.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(GetStoryProgressMessageSystem))]
public sealed partial class StoryFeature : Feature;

sealed class GetStoryProgressMessageSystem(
    ActionContext actions,
    MessageContext messages,
    MetaContext meta,
    CoreContext core,
    IClient client
) : ActionSystem(actions, ActionMatcher.GetActiveVillageStoryProgressAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The story is looked up by the village's id, so there must be a village, and it must not
        // be a stranger's.
        if (core.IsStrangerVillage || !core.HasVillage)
            return;

        var story = meta.GetEntityWithVillageId(core.Village.VillageId).StorySetup.TemplateId;
        action.WaitFor(messages, new GetStoryProgressMessage(client, story, includeLeaderboardPlayers: true));
    }
}
