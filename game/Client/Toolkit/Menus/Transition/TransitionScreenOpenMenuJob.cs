using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Ends when the menu that the function opens has become active.</summary>
public sealed class TransitionScreenOpenMenuJob(Func<UIEntityId> menuOpenEntity)
    : TransitionScreenJobBaseBehaviour,
        IUIMenuActiveStateListener
{
    protected override void Start(IListenerHandle listener)
    {
        var menu = Contexts.UI.GetEntityWithId(menuOpenEntity());

        // A menu that fails to load never becomes active, but its entity is destroyed.
        menu.OnDestroyEntity += _ => OnCancelled();
        listener.ReplaceUIMenuActiveStateListener(menu.id, this);
    }

    public void IsUIMenuActiveChanged(bool isActive)
    {
        if (isActive)
            OnSuccess();
    }
}
