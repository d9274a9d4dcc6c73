/*
 * Binds one player's entity to bindable values and offers the actions that lead to that player's
 * profile and villages. PublicPlayerInfoView creates the value objects and passes them to
 * PlayerViews, so what the listener callbacks write there is what the outer view exposes. Its
 * InitializeListener registers the callbacks through SetupListener, and CleanUp resets the values.
 * The contribution scores take a separate path: they come from the balance values and don't depend
 * on the player.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What all views of a player show, and the ways to that player's profile and villages.</summary>
sealed class PlayerViews(
    BoolViews isVip,
    BoolViews isLoadedPlayer,
    PublicPlayerInfoComponentViewClass playerInfo,
    PublicClanMemberInfoComponentViewClass clanMemberInfo
) : IPlayerIdStateListener, IVipPlayerStateListener
{
    /// <summary>
    /// Kept by PlayerIdChanged and PlayerIdRemoved. While it is empty, ShowProfile and Visit do
    /// nothing.
    /// </summary>
    PlayerId playerId;

    /// <summary>The village on the screen is not this player's.</summary>
    public bool IsStranger => !Core.HasPlayerId || Core.PlayerId.Value != playerId;

    public void ShowProfile()
    {
        if (!playerId.IsEmpty())
            NewAction().AddGetPlayerProfileAction(playerId);
    }

    public void Visit(VillageType village)
    {
        if (!playerId.IsEmpty())
            Singletons.MenuService.OpenTransitionScreen(
                new TransitionScreenLoadVillageJob(playerId, VillageId.Empty, village),
                true
            );
    }

    public void SetupListener(MetaEntityId entityId, IListenerHandle listener)
    {
        // Clears first, so that nothing of the previous player stays on show if the new entity
        // lacks a component. After the registration it could wipe values that the listeners had
        // already delivered.
        Clear();
        listener.ReplacePlayerIdStateListener(entityId, this);
        listener.ReplaceVipPlayerStateListener(entityId, this);
        playerInfo.SetupListener(entityId, listener);
        clanMemberInfo.SetupListener(entityId, listener);
    }

    public void Clear()
    {
        // Reuses the removal callback, so the id and the flag derived from it are reset together.
        PlayerIdRemoved();
        isVip.Clear();
        playerInfo.Clear();
        clanMemberInfo.Clear();
    }

    /// <summary>
    /// Stops the callbacks but leaves the player id and both flags as they are; Clear is what
    /// resets those.
    /// </summary>
    public void ClearListener(IListenerHandle listener)
    {
        listener.StopListening(this);
        playerInfo.ClearListener(listener);
        clanMemberInfo.ClearListener(listener);
    }

    /// <summary>
    /// Stores the id and derives the flag from it in one step, so the two can't disagree.
    /// </summary>
    public void PlayerIdChanged(PlayerId newValue) => isLoadedPlayer.Value = Meta.IsSelf(playerId = newValue);

    public void PlayerIdRemoved()
    {
        playerId = PlayerId.Empty;
        isLoadedPlayer.Clear();
    }

    public void IsVipPlayerChanged(bool newValue) => isVip.Value = newValue;
}

public sealed class PublicPlayerInfoView : PlayerStateView
{
    // What one of each counts for in a clan's project.
    public FloatViews AmmoContributionScore = new();
    public FloatViews FoodContributionScore = new();
    public FloatViews StoneContributionScore = new();
    public FloatViews WoodContributionScore = new();
    public FloatViews GoldContributionScore = new();
    public FloatViews GemContributionScore = new();
    public FloatViews WeaponPartsContributionScore = new();
    public FloatViews NightsContributionScore = new();
    public FloatViews ZombiesContributionScore = new();

    readonly PlayerViews player;

    /// <summary>
    /// Property initialisers run before the constructor body, so the four objects already exist
    /// here. They have no setters, which keeps both classes on the same instances.
    /// </summary>
    public PublicPlayerInfoView() => player = new(isVip, isLoadedPlayer, playerInfo, clanMemberInfo);

    public BoolViews isVip { get; } = new();

    /// <summary>It is the one who plays.</summary>
    public BoolViews isLoadedPlayer { get; } = new();
    public PublicPlayerInfoComponentViewClass playerInfo { get; } = new();
    public PublicClanMemberInfoComponentViewClass clanMemberInfo { get; } = new();

    public void ShowPlayerProfile() => player.ShowProfile();

    public void VisitPlayer() => player.Visit(VillageType.Current);

    public void ShowRecordVillage() => player.Visit(VillageType.Record);

    public void ShowPreviousCompetitiveSeasonVillage() => player.Visit(VillageType.PreviousCompetitiveSeason);

    public bool IsVisitPlayerStranger() => player.IsStranger;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        player.SetupListener(identifier, listener);
        // The weights have no listener: they are read once per set-up, and a later change in the
        // balance values shows only after the next one.
        ShowWeights(Singletons.BalanceValuesProvider.GetMisc().clanProjectContributionScore);
    }

    protected override void CleanUp()
    {
        player.Clear();
        // Writes the values of a newly made weights object, so the last ones don't linger.
        ShowWeights(new());
    }

    void ShowWeights(ClanProjectContributionScoreBalanceValues weights)
    {
        AmmoContributionScore.Value = weights.ammo;
        FoodContributionScore.Value = weights.food;
        StoneContributionScore.Value = weights.stone;
        WoodContributionScore.Value = weights.wood;
        GoldContributionScore.Value = weights.gold;
        GemContributionScore.Value = weights.gem;
        WeaponPartsContributionScore.Value = weights.weaponParts;
        NightsContributionScore.Value = weights.nights;
        ZombiesContributionScore.Value = weights.zombies;
    }
}
