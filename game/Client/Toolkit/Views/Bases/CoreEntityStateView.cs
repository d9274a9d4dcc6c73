namespace Wrenfield.Dunmarrow.Diorama;

public abstract class CoreEntityStateView : EntityStateViewBase<CoreEntityId>
{
    /// <summary>
    /// Further views that listen on this view's handle without being bound themselves. No two of them may want the same
    /// listener interface.
    /// </summary>
    public List<CoreEntityStateView> otherViews = [];

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        foreach (var view in otherViews)
            Alive(view)?.InitializeListener(identifier, listener);
    }

    protected override void CleanUp()
    {
        foreach (var view in otherViews)
            Alive(view)?.CleanUp();
    }
}
