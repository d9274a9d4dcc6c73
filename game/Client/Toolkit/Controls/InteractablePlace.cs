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
    public bool IsInteractable() => CanvasGroup.IsSeen(Transform);

    protected override void OnEnable() => interactableUIHolder.Initialize(this);

    protected override void OnDisable() => interactableUIHolder.Destroy();
}
