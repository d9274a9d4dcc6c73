namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The picture of what a publisher's campaign gives for a quest.</summary>
public sealed class ParleyRewardPopup : UIMenu<ParleyRewardPopupArgs>
{
    public SpriteViews RewardImageViews = new();
    public BoolViews IsLoadingViews = new();

    [SceneIgnore]
    public MetaEntityId QuestEntityId { get; private set; }

    public override void Init(ParleyRewardPopupArgs args) => QuestEntityId = args.questEntityId;

    /// <summary>Does nothing, since the action that opens the pop-up has collected the quest already.</summary>
    public void OnClaimRewardClicked() { }

    [SceneIgnore]
    public void OnRewardImageLoaded(string url, Texture? texture)
    {
        IsLoadingViews.Value = false;
        RewardImageViews.Value = texture is null ? null : new Sprite(texture);
    }

    // These methods do nothing, because no quest comes with a picture of its prize.
    public void ParleyCampaignRewardChanged(ParleyRewardConfig reward) { }

    public void ParleyCampaignRewardRemoved() { }

    public void TryLoadRewardImage() { }

    protected override void CleanUp() => QuestEntityId = MetaEntityId.Empty;
}
