/*
 * Starts a night on the server and in the client's own simulation. One StartNightAction yields a
 * message for the server and a command for the simulation, both with the same night, difficulty
 * and ways of payment, while an action that comes too late is cancelled before either is made. A
 * separate system stores the player's wish to see no more low power tips.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(StartNightSystem))]
public sealed partial class StartNightFeature : Feature;

sealed class StartNightSystem(
    ActionContext actions,
    CoreContext core,
    MessageContext messages,
    MetaContext meta,
    IClient client,
    CommandContext commands,
    IActionService queue
) : ActionSystem(actions, ActionMatcher.StartNightAction)
{
    readonly IGroup<CoreEntity> fighters = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.AvailableForNight)
    );

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A double click would pay for the ammunition twice.
        if (Actions.IsNightStarting() || core.HasNight)
        {
            queue.Cancel(action);
            return;
        }

        var (night, difficulty) = (action.StartNightAction.nightTemplateId, action.StartNightAction.difficultyIndex);
        var (buyResources, adWatched) = (action.IsConfirmedBuyResourcesAction, action.IsConfirmedAdWatch);
        var story = meta.GetEntityWithVillageId(core.Village.VillageId).StorySetup.TemplateId;
        // The index counts from 0 and is that of the first day with this night. It is -1 if no day
        // has it, and goes into the message like that.
        var nightIndex = meta.Balance.GetDays().days.FindIndex(day => day.night == night);
        action.WaitFor(
            messages,
            new StartNightMessage(
                client,
                Positions(),
                night,
                difficulty,
                story,
                nightIndex,
                core.GameTime.Value,
                buyResources,
                adWatched
            )
        );
        // Made in the same call as the message, without waiting for the reply.
        commands.CreateEntity().AddStartNightCommand(night, difficulty, buyResources, adWatched);
    }

    Dictionary<SurvivorId, SurvivorSpotId> Positions()
    {
        Dictionary<SurvivorId, SurvivorSpotId> positions = [];
        foreach (var fighter in fighters)
        {
            // A fighter without a spot is left out, so the result can hold fewer entries than
            // there are fighters, or none.
            if (core.SpotOf(fighter) is { } spot)
                positions[fighter.Survivor.SurvivorId] = spot.SurvivorSpot.SpotId;
        }
        return positions;
    }
}

sealed class IgnoreFutureLowPowerRatingTutorialActionSystem(
    ActionContext actions,
    IClientSettings settings,
    IMenuService menus
) : ActionSystem(actions, ActionMatcher.IgnoreFutureLowPowerRatingTutorialAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        settings.SetBoolValue(settings.DontShowTipAgain, true);
        menus.CloseDynamicTutorialMenu();
    }
}
