namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A place on the screen that hands can point at, without being a control.</summary>
public class EmptyInteractableUI : DioramaBehaviour, IHeldInteractableUI
{
    public InteractableUIHolder Holder { get; } = new();

    bool IInteractableUI.IsDestroyed => IsDestroyed || !SceneObject.ActiveInHierarchy;

    InteractableUIType IInteractableUI.GetInteractableUIType() => InteractableUIType.None;

    /// <summary>Whether it can be seen through the canvas groups above it.</summary>
    [SceneIgnore]
    public bool IsInteractable()
    {
        for (var transform = Transform; transform is not null; transform = transform.Parent)
        {
            if (transform.Get<CanvasGroup>() is { } group && (group.IgnoreParentGroups || group.Alpha <= 0))
                return group.Alpha > 0;
        }
        return true;
    }

    protected override void OnEnable() => Holder.Initialize(this);

    protected override void OnDisable() => Holder.Destroy();
}

/// <summary>The counter to which collected rewards of one kind fly.</summary>
public sealed class CollectableResourceUI : EmptyInteractableUI
{
    public RewardObjectType CollectableRewardType;

    protected override void OnEnable()
    {
        (Holder.isCollectableRewardUIId, Holder.collectableRewardType) = (true, CollectableRewardType);
        Holder.maskScale = 0;
        base.OnEnable();
    }
}
