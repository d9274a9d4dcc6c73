namespace Wrenfield.Dunmarrow.Diorama.Interface;

static class NamedControls
{
    /// <summary>Finds the control that bears a name: of several, one that can be pressed.</summary>
    public static ButtonEntity? FindControl(this ButtonContext buttons, IInteractableUIId id)
    {
        var named = buttons.GetEntitiesWithInteractableUI(id);
        return named.FirstOrDefault(control =>
            !control.IsDestroy && control.InteractableUI.InteractableUI.IsInteractable()
        ) ?? named.FirstOrDefault(control => !control.IsDestroy);
    }

    /// <summary>
    /// Finds the control with that path. The one button of the panel that is open may be bound to what the panel shows,
    /// so it is also looked for without its binding.
    /// </summary>
    public static ButtonEntity? FindControl(this ButtonContext buttons, string path) =>
        buttons.FindControl(new BasicInteractableUIId(path))
        ?? buttons
            .GetGroup(ButtonMatcher.InteractableUI)
            .FirstOrDefault(control =>
                control.InteractableUI.ID is BasicInteractableUIId bound
                && bound.value == path
                && control.InteractableUI.InteractableUI.IsInteractable()
            );

    /// <summary>Whether a finger would reach the control now.</summary>
    public static bool CanBePressed(this ButtonEntity control) =>
        control is { IsDestroy: false, HasInteractableUI: true, InteractableUI.InteractableUI: SceneElement element }
        && ControlIds.PressPoint(element.SceneObject) is not null;
}
