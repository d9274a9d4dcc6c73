/*
 * Makes scene objects that are not controls reachable through an InteractableUIHolder.
 * InteractablePlace ties the holder to its own life: enabling initializes it and disabling
 * destroys it. EmptyInteractableUI answers the interface from its public fields, while
 * CollectableResourceUI writes a reward type into the holder before the base class initializes it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A place on the screen that hands can point at, without being a control.</summary>
public abstract class InteractablePlace : DioramaBehaviour, IHeldInteractableUI
{
    public InteractableUIHolder interactableUIHolder = new();

    public System.Numerics.Vector3 CenterOffset
    {
        get => interactableUIHolder.CenterOffset;
        set => interactableUIHolder.CenterOffset = value;
    }

    InteractableUIHolder IHeldInteractableUI.Holder => interactableUIHolder;

    /// <summary>
    /// A place counts as destroyed while it or a parent is switched off, even though the object
    /// still exists.
    /// </summary>
    bool IInteractableUI.IsDestroyed => IsDestroyed || !SceneObject.ActiveInHierarchy;

    InteractableUIType IInteractableUI.GetInteractableUIType() => InteractableUIType.None;

    /// <summary>Whether it can be seen through the canvas groups above it.</summary>
    [SceneIgnore]
    public bool IsInteractable()
    {
        // The search starts at the place itself, and the nearest group that ignores its parents or
        // has no alpha decides. A group at 0.5 below one at 0 gives false; if the lower one
        // ignores parent groups, it gives true.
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

/// <summary>Its texts and its focus mask are set in the scene file.</summary>
public sealed class EmptyInteractableUI : InteractablePlace, IInteractableUI
{
    public bool useMaskOnFocus;
    public float maskScale = 1;
    public string handText = "";
    public string dragHandText = "";
    public List<QuestGuideOnFocus> questGuides = [];

    bool IInteractableUI.UseMaskOnFocus => useMaskOnFocus;
    float IInteractableUI.MaskScale => maskScale;
    string IInteractableUI.ClickHandText => handText;
    string IInteractableUI.DragHandText => dragHandText;
    List<QuestGuideOnFocus> IInteractableUI.QuestGuides => questGuides;

    public void SetEntityId<TEntityId>(TEntityId entityId)
        where TEntityId : struct => interactableUIHolder.SetEntityId(entityId);
}

/// <summary>Where collected rewards of one kind fly to.</summary>
public sealed class CollectableResourceUI : InteractablePlace
{
    public RewardObjectType CollectableRewardType;

    protected override void OnEnable()
    {
        // These values must be in the holder before the base call, which initializes it.
        interactableUIHolder.isCollectableRewardUIId = true;
        interactableUIHolder.collectableRewardType = CollectableRewardType;
        interactableUIHolder.maskScale = 0;
        base.OnEnable();
    }
}
