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

public sealed class UIStateService(UIStateContext states, CoreContext core) : IUIStateService
{
    const string Slider = "HUD_Day.TimeBar.SliderBack.Slider";
    const string SkipButton =
        "TimeSkipPopup.Pannel_Resize.Timeskip_Layout.TimeSkip_Energy.Skip_With_Energy_Button.button";
    const int SkipPriority = 10;

    /// <summary>The slider is led just past its target, so that rounding can't leave it short.</summary>
    const float Overshoot = 0.001f;

    public void CreateTimeSkipState(
        StateGroupType stateGroupType,
        object stateGroupObject,
        UIQuery hudDayToTimeSkipQuery,
        ITransitionStateChange timeSkipStateChange
    ) =>
        CreatePopup(stateGroupType, stateGroupObject, timeSkipStateChange)
            .AddTransitionClickAction(hudDayToTimeSkipQuery);

    public void CreateTimeSkipStateSlide(
        StateGroupType stateGroupType,
        object stateGroupObject,
        ITransitionStateChange timeSkipStateChange,
        float sliderGoal
    ) =>
        CreatePopup(stateGroupType, stateGroupObject, timeSkipStateChange)
            .AddTransitionSliderAction(new() { id = Slider }, sliderGoal, sliderGoal);

    public void CreateTimeSkipStateSlide(
        StateGroupType stateGroupType,
        object stateGroupObject,
        ITransitionStateChange timeSkipStateChange,
        GameTime targetGameTime
    )
    {
        var morning = core.GameTimeOffset.Value;
        var share = (float)(targetGameTime.seconds - morning) / (core.MaxGameTime.Value.seconds - morning);
        CreateTimeSkipStateSlide(stateGroupType, stateGroupObject, timeSkipStateChange, share + Overshoot);
    }

    /// <summary>
    /// Makes the pop-up's state with the skip, and returns the way in, which has no action yet. Whoever wants no skip
    /// finds the way out himself: beside "Skip", a hand on the red cross would take back what it has asked for.
    /// </summary>
    UIStateEntity CreatePopup(StateGroupType groupType, object groupObject, ITransitionStateChange change)
    {
        var hud = states.GetEntitiesWithState(UIStateType.HUDDay).First();
        var popup = CreateMember();
        popup.AddState(UIStateType.TimeSkipPopup);

        var open = CreateTransition(hud, popup);
        var skip = CreateTransition(popup, hud);
        skip.AddTransitionClickAction(new() { id = SkipButton });
        skip.AddTransitionStateChange(change, SkipPriority);
        return open;

        UIStateEntity CreateMember()
        {
            var member = states.CreateEntity();
            member.AddStateGroup(groupType, groupObject);
            return member;
        }

        UIStateEntity CreateTransition(UIStateEntity from, UIStateEntity to)
        {
            var transition = CreateMember();
            transition.AddTransition(from.id, to.id);
            return transition;
        }
    }
}
