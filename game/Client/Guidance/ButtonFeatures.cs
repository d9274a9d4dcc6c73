/*
 * Groups the systems that work on controls and keeps dragging, dropping and scrolling exclusive to
 * one control. SinglePointerStateSystem holds that rule: when a control gains the state, the
 * others that hold it lose it, so the newcomer wins. Its three subclasses supply only a matcher
 * and the matching removal.
 */
namespace Wrenfield.Dunmarrow.Diorama.Guidance;

[Children(
    typeof(EntityQueryFeature),
    typeof(GlobalLockedFeature),
    typeof(UIFocusFeature),
    typeof(SliderDragHandFeature),
    typeof(RemoveGuideTriggeredSystem),
    typeof(GuideOnFocusSystem),
    typeof(AnswerLockedPressSystem),
    typeof(UIStatesFeature),
    typeof(ButtonContext.DependencyFeature),
    typeof(ButtonContext.DestroyFeature)
)]
public sealed partial class ButtonFeatures : Feature;

/// <summary>At most one control is dragged, dropped on and scrolled at a time.</summary>
[Children(
    typeof(RemoveDraggedOnOtherDraggedSystem),
    typeof(RemoveDroppedOnOtherDroppedSystem),
    typeof(RemoveScrolledOnOtherScrolledSystem)
)]
public sealed partial class UIStatesFeature : Feature;

public abstract class SinglePointerStateSystem(
    ButtonContext buttons,
    IMatcher<ButtonEntity> state,
    Action<ButtonEntity> remove
) : EntityReactiveSystem<ButtonEntity, ButtonContext>(buttons)
{
    /// <summary>
    /// The remove action must take away the component that state matches, or the losers would stay
    /// in this group.
    /// </summary>
    readonly IGroup<ButtonEntity> holders = buttons.GetGroup(state);

    protected override IMatcher<ButtonEntity> Matcher => state;

    /// <summary>
    /// The control may have lost the state again since it was collected, and a sole holder has no
    /// rival to clear.
    /// </summary>
    protected override bool Filter(ButtonEntity control) => state.Matches(control) && holders.count > 1;

    protected override void ExecuteOnEach(ButtonEntity control)
    {
        foreach (var other in holders)
        {
            if (other != control)
                remove(other);
        }
    }
}

public sealed class RemoveDraggedOnOtherDraggedSystem(ButtonContext buttons)
    : SinglePointerStateSystem(buttons, ButtonMatcher.Dragged, control => control.RemoveDragged());

public sealed class RemoveDroppedOnOtherDroppedSystem(ButtonContext buttons)
    : SinglePointerStateSystem(buttons, ButtonMatcher.Dropped, control => control.RemoveDropped());

public sealed class RemoveScrolledOnOtherScrolledSystem(ButtonContext buttons)
    : SinglePointerStateSystem(buttons, ButtonMatcher.Scrolled, control => control.RemoveScrolled());
