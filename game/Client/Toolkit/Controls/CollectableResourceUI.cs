namespace Wrenfield.Dunmarrow.Diorama;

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
