using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes its object a group of the interface that systems can show and hide by its type.</summary>
public class UITypeViewBase : UIListenerBaseBehaviour, IToggleUIStateListener
{
    public UIType uiType;
    public CanvasGroup? canvasGroup;

    public UIEntityId CreateUIGroupEntity()
    {
        var group = UI.CreateEntity();
        group.AddUIGroup(uiType);
        group.AddToggleUI(true);
        return group.id;
    }

    public virtual void ToggleUIChanged(bool newValue)
    {
        canvasGroup ??= SceneObject.GetOrAdd<CanvasGroup>();
        canvasGroup.Alpha = newValue ? 1 : 0;
        canvasGroup.Interactable = canvasGroup.BlocksRays = newValue;
    }

    public void ToggleUIRemoved() { }

    public override void CleanUp()
    {
        if (UI.TryGetEntityWithUIGroup(uiType) is not { } group)
            return;

        group.IsDestroy = true;

        // The next view may need the type before this group is destroyed, so the group gives it up at once.
        group.RemoveUIGroup();
    }

    protected override void Initialize(IListenerHandle listener)
    {
        if (UI.TryGetEntityWithUIGroup(uiType) is not null)
        {
            Log.Error($"There already existed a component with the same UiType ({uiType})!");
            return;
        }

        listener.AddToggleUIStateListener(CreateUIGroupEntity(), this);
    }
}
