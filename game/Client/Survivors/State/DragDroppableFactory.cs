/*
 * Creates UI entities that stand for a survivor or other entity of the meta or core context. Both
 * variants go through the same Create method, which sets the drag flag and the parent, and then
 * add the id of the entity they stand for.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes the items that are dragged into places. An item ends with its parent.</summary>
public interface IDragDroppableFactory
{
    UIEntity CreateMeta(UIContext uiContext, MetaEntityId metaEntityId, bool isDragDroppable, UIEntityId parent);
    UIEntity CreateCore(UIContext uiContext, CoreEntityId coreEntityId, bool isDragDroppable, UIEntityId parent);
}

public sealed class DragDroppableFactory : IDragDroppableFactory
{
    /// <summary>
    /// The item refers to nothing yet; the caller has to add the meta or core id.
    /// </summary>
    public static UIEntity Create(UIContext uiContext, bool isDragDroppable, UIEntityId parent)
    {
        var item = uiContext.CreateEntity();
        item.IsDragDroppableInfo = isDragDroppable;
        // The dependency ties the item's life to its parent, so the parent's id must be known at
        // creation.
        item.AddDependency(parent);
        return item;
    }

    public UIEntity CreateMeta(UIContext uiContext, MetaEntityId metaEntityId, bool isDragDroppable, UIEntityId parent)
    {
        var item = Create(uiContext, isDragDroppable, parent);
        item.AddDragDroppableMetaInfo(metaEntityId);
        return item;
    }

    public UIEntity CreateCore(UIContext uiContext, CoreEntityId coreEntityId, bool isDragDroppable, UIEntityId parent)
    {
        var item = Create(uiContext, isDragDroppable, parent);
        item.AddDragDroppableCoreInfo(coreEntityId);
        return item;
    }
}

public sealed partial class ClientServices
{
    public IDragDroppableFactory DragDroppableFactory { get; } = new DragDroppableFactory();
}
