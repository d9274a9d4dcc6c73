namespace Wrenfield.Dunmarrow.Diorama;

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
