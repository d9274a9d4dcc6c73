/*
 * Declares how a group of steps gets its way through the time skip; the two slide overloads are
 * told apart only by their last argument, a slider value as float or a GameTime to reach.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Adds the steps that lead the player to the time skip and back.</summary>
public interface IUIStateService
{
    void CreateTimeSkipState(
        StateGroupType stateGroupType,
        object stateGroupObject,
        UIQuery hudDayToTimeSkipQuery,
        ITransitionStateChange timeSkipStateChange
    );

    void CreateTimeSkipStateSlide(
        StateGroupType stateGroupType,
        object stateGroupObject,
        ITransitionStateChange timeSkipStateChange,
        float sliderGoal
    );

    void CreateTimeSkipStateSlide(
        StateGroupType stateGroupType,
        object stateGroupObject,
        ITransitionStateChange timeSkipStateChange,
        GameTime targetGameTime
    );
}
