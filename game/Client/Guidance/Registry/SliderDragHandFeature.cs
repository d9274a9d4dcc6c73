/*
 * Copies the range that a slider drag hand names onto the slider with the identity it points at.
 * Each Execute walks over all sliders, so a target follows its hand and goes when the hand does.
 */
namespace Wrenfield.Dunmarrow.Diorama.Guidance;

[Children(typeof(PointSliderHandsSystem))]
public sealed partial class SliderDragHandFeature : Feature;

/// <summary>Tells a slider to which part of its range the player is to move it.</summary>
public sealed class PointSliderHandsSystem(ButtonContext buttons) : IExecuteSystem
{
    readonly IGroup<ButtonEntity> sliders = buttons.GetGroup(
        ButtonMatcher.AllOf(ButtonMatcher.Slider, ButtonMatcher.InteractableUI)
    );

    public void Execute()
    {
        foreach (var slider in sliders)
        {
            if (
                buttons.TryGetEntityWithSliderDragHand(slider.InteractableUI.ID) is not { IsDestroy: false } hand
                || slider.IsDestroy
            )
            {
                // The target is no part of the group's matcher, so the group stays unchanged while
                // it is walked.
                if (slider.HasSliderDragHandTarget)
                    slider.RemoveSliderDragHandTarget();
                continue;
            }

            var (start, end) = (hand.SliderDragHand.StartGoal, hand.SliderDragHand.EndGoal);
            // An unchanged range is not written again, which spares a change event on each pass.
            if (
                !slider.HasSliderDragHandTarget
                || slider.SliderDragHandTarget.StartGoal != start
                || slider.SliderDragHandTarget.EndGoal != end
            )
                slider.ReplaceSliderDragHandTarget(start, end);
        }
    }
}
