namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A place on the screen that hands can point at, without being a control.</summary>
public abstract class InteractablePlace : DioramaBehaviour, IHeldInteractableUI
{
    public InteractableUIHolder interactableUIHolder = new();

    public System.Numerics.Vector3 CenterOffset { get; set; }

    InteractableUIHolder IHeldInteractableUI.Holder => interactableUIHolder;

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

    protected override void OnEnable() => interactableUIHolder.Initialize(this);

    protected override void OnDisable() => interactableUIHolder.Destroy();
}

/// <summary>
/// A place on the interface that hands can point at. Its texts and its focus mask are set in the scene file.
/// </summary>
public sealed class EmptyInteractableUI : InteractablePlace, IHeldInteractableUI
{
    public bool useMaskOnFocus { get; set; }
    public float maskScale { get; set; } = 1;
    public string handText { get; set; } = "";
    public string dragHandText { get; set; } = "";
    public List<QuestGuideOnFocus> questGuides { get; set; } = [];

    public void SetEntityId<TEntityId>(TEntityId entityId)
        where TEntityId : struct, IEntityId<TEntityId> => interactableUIHolder.SetEntityId(entityId);
}

/// <summary>The place to which collected rewards of one kind fly.</summary>
public sealed class CollectableResourceUI : InteractablePlace, IHeldInteractableUI
{
    public RewardObjectType CollectableRewardType;

    float IHeldInteractableUI.maskScale => 0;

    protected override void OnEnable()
    {
        interactableUIHolder.isCollectableRewardUIId = true;
        interactableUIHolder.collectableRewardType = CollectableRewardType;
        base.OnEnable();
    }
}
