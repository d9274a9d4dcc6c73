/*
 * Binds a player's public info, clan membership, VIP state and links to a view, along with the
 * scores for contributions to clan projects. InitializeListener connects everything to one meta
 * entity, and callbacks keep playerId and the flags current. The two component views, playerInfo
 * and clanMemberInfo, set up their own listening and are cleared separately. The links go through
 * PlayerLinks and use the playerId stored last.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PublicPlayerInfoView : PlayerStateView, IPlayerIdStateListener, IVipPlayerStateListener
{
    public BoolViews isVip = new();

    /// <summary>Whether the view shows the one who plays.</summary>
    public BoolViews isLoadedPlayer = new();
    public PublicPlayerInfoComponentViewClass playerInfo = new();
    public PublicClanMemberInfoComponentViewClass clanMemberInfo = new();

    // These scores are what one of each thing counts for in a clan's project.
    public FloatViews AmmoContributionScore = new();
    public FloatViews FoodContributionScore = new();
    public FloatViews StoneContributionScore = new();
    public FloatViews WoodContributionScore = new();
    public FloatViews GoldContributionScore = new();
    public FloatViews GemContributionScore = new();
    public FloatViews WeaponPartsContributionScore = new();
    public FloatViews NightsContributionScore = new();
    public FloatViews ZombiesContributionScore = new();

    /// <summary>
    /// The common target of the link methods; PlayerIdChanged and PlayerIdRemoved are its writers.
    /// </summary>
    PlayerId playerId;

    /// <summary>Adds another view of the player's clan, for a layout that needs one.</summary>
    public void AddNewClanIdView() => clanMemberInfo.ClanId.Views.Add(SceneObject.Add<ClanInfoView>());

    public void ShowPlayerProfile() => PlayerLinks.ShowProfile(playerId);

    /// <summary>
    /// The visits differ only in the VillageType, and with an empty id none of them opens the
    /// transition screen.
    /// </summary>
    public void VisitPlayer() => PlayerLinks.Visit(playerId, VillageType.Current);

    public void ShowRecordVillage() => PlayerLinks.Visit(playerId, VillageType.Record);

    public void ShowPreviousCompetitiveSeasonVillage() =>
        PlayerLinks.Visit(playerId, VillageType.PreviousCompetitiveSeason);

    /// <summary>
    /// Compares with the player id in Core, not with the loaded player as isLoadedPlayer does. It
    /// is also true while Core has no player id.
    /// </summary>
    public bool IsVisitPlayerStranger() => PlayerLinks.IsStranger(playerId);

    /// <summary>
    /// One expression stores the id and tests it, so isLoadedPlayer cannot refer to an older player
    /// than the links do.
    /// </summary>
    public void PlayerIdChanged(PlayerId newValue) => isLoadedPlayer.Value = Meta.IsSelf(playerId = newValue);

    /// <summary>
    /// Clears id and flag together, since a flag left true would describe a player no longer held
    /// here.
    /// </summary>
    public void PlayerIdRemoved() => (playerId, isLoadedPlayer.Value) = (PlayerId.Empty, false);

    public void IsVipPlayerChanged(bool newValue) => isVip.Value = newValue;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        // Replace keeps a repeated setup from leaving this view subscribed to a former entity.
        listener.ReplacePlayerIdStateListener(identifier, this);
        listener.ReplaceVipPlayerStateListener(identifier, this);
        playerInfo.SetupListener(identifier, listener);
        clanMemberInfo.SetupListener(identifier, listener);
        // Show gets only the views and no identifier, so the scores do not depend on which player
        // is shown. The arguments are told apart by position and share one type, so the compiler
        // would not notice two that are swapped.
        ContributionWeights.Show(
            AmmoContributionScore,
            FoodContributionScore,
            StoneContributionScore,
            WoodContributionScore,
            GoldContributionScore,
            GemContributionScore,
            WeaponPartsContributionScore,
            NightsContributionScore,
            ZombiesContributionScore
        );
    }

    protected override void CleanUp()
    {
        // Called directly, so the id and flag are reset even if no removal callback came before.
        PlayerIdRemoved();
        isVip.Clear();
        playerInfo.Clear();
        clanMemberInfo.Clear();
        // This call and the next together clear the same nine scores that InitializeListener
        // fills; a new score belongs in both places.
        Views.Clear(
            AmmoContributionScore,
            FoodContributionScore,
            StoneContributionScore,
            WoodContributionScore,
            GoldContributionScore
        );
        Views.Clear(
            GemContributionScore,
            WeaponPartsContributionScore,
            NightsContributionScore,
            ZombiesContributionScore
        );
    }
}
