/*
 * Mirrors the entity id of one view into another. Sync finds the parent view and subscribes to its
 * setup and clean-up, and Unsync undoes this and clears the sub view.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the entity of a view above it in a view that lies elsewhere in the scene, such as a world panel.</summary>
public sealed class SyncObjectUIs : DioramaBehaviour
{
    public CoreEntityStateView? SubObjectUI;
    public CoreEntityStateView? ParentObjectUI;
    public bool FindParentInParentTransforms = true;
    public bool SyncOnEnable = true;

    public void Sync()
    {
        // The search starts one level up, so a view on this very object isn't taken for its
        // parent. Its result replaces an assigned ParentObjectUI.
        if (FindParentInParentTransforms && Transform.Parent is { } above)
            ParentObjectUI = above.GetInParents<CoreEntityStateView>();
        if (Alive(ParentObjectUI) is not { } parent)
            return;

        parent.OnCleanUp += CleanUp;
        parent.OnSetup += Setup;
        // The parent may have been set up before the subscription, so its present id is passed on
        // by hand.
        if (!parent.RawValue.IsEmpty())
            Setup(parent.RawValue);
    }

    [SceneIgnore]
    public void Setup(CoreEntityId entityId) => Alive(SubObjectUI)?.RawValue = entityId;

    public void CleanUp() => Alive(SubObjectUI).TryClear();

    public void Unsync()
    {
        if (Alive(ParentObjectUI) is not { } parent)
            return;

        parent.OnCleanUp -= CleanUp;
        parent.OnSetup -= Setup;
        CleanUp();
    }

    protected override void OnEnable()
    {
        if (SyncOnEnable)
            Sync();
    }

    protected override void OnDisable() => Unsync();
}
