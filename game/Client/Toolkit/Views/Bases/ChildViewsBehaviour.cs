namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A view that makes its children from a pooled template while it listens to the game.</summary>
public abstract class ChildViewsBehaviour : ViewScenic
{
    /// <summary>The asset path of a child, which is loaded when it is first needed.</summary>
    public string objectUiAssetId = "";

    protected IListenerHandle? listener;

    /// <summary>
    /// The template of the children, in place of a path. It is read and checked with this view's own file, or written
    /// inside that.
    /// </summary>
    public Template? Item { get; set; }

    protected string ItemPath => Item is null ? objectUiAssetId : PooledTemplates.PathOf(Item);

    /// <summary>Where the children go. Many views have a field of their own with which a layout names another place.</summary>
    protected virtual Transform UseAsParent => Transform;

    protected static void Turn(Transform child, bool upsideDown) =>
        child.LocalEulerAngles = new(0, 0, upsideDown ? 180 : 0);
}
