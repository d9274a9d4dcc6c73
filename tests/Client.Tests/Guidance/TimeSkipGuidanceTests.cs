/*
 * Builds the UI states for a time skip on a loaded world without a client, then checks the
 * slider's goal, the final change of state and the number of states in the group.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class TimeSkipGuidanceTests
{
    [Fact]
    public void TheWayToATimeSkipLeadsOverTheSliderAndEndsWithTheSkip()
    {
        var world = TestWorld.Loaded((_, village) => village.day!.gameTimeOffset = 5000);
        var states = new DioramaContexts { Contexts = world.Services.Contexts }.UIState;
        var hud = states.CreateEntity();
        hud.AddState(UIStateType.HUDDay);
        // Halfway between the day's offset of 5000 and its end, so the slider's goal must lie just
        // past its middle, at 0.501.
        var noon = new GameTime((5000 + world.Core.MaxGameTime.Value.seconds) / 2);

        new UIStateService(states, world.Core).CreateTimeSkipStateSlide(StateGroupType.TimeSkipToNight, 0, null!, noon);

        var ways = states.GetEntities(UIStateMatcher.Transition);
        Assert.Equal(0.501f, ways.Single(way => way.Transition.From == hud.id).TransitionSliderAction.EndGoal, 4);
        Assert.True(ways.Single(way => way.Transition.To == hud.id).HasTransitionStateChange);
        Assert.Equal(3, states.GetEntitiesWithStateGroup(StateGroupType.TimeSkipToNight).Count);
    }
}
