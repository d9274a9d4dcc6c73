/*
 * Fills the profile of one player from sources that report separately: the id, the public info,
 * the portrait, the VIP flag and whether the player is loaded. Callbacks write into the view
 * fields, and playerId and isLoadedPlayer are stored because later calls need them.
 * InitializeListener registers the callbacks and shows the contribution weights, which it requests
 * without naming a player; CleanUp resets the lot. PlayerProgressUIBehaviour stands apart and
 * sends actions for the leaderboard and the loaded player's profile.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The public profile of one player, with the ways to him and his village.</summary>
public sealed class PlayerInfoView
    : MetaEntityStateView,
        IPlayerIdStateListener,
        ILoadedPlayerContextStateListener,
        IPublicPlayerInfoStateListener,
        IPortraitStateListener,
        IVipPlayerStateListener
{
    /// <summary>
    /// Appears in playerIdViews, not in the name, when IsValid rejects the id.
    /// </summary>
    const string Nobody = "New User";

    public StringViews playerIdViews = new();
    public StringViews displayNameViews = new();
    public StringViews portraitViews = new();
    public IntViews levelViews = new();
    public FloatViews trophiesViews = new();
    public BoolViews isLoadedPlayerViews = new();
    public BoolViews isVipViews = new();
    /// <summary>
    /// Exists before the constructor body runs, which subscribes to its success event. The
    /// subscription is tied to this very object, so putting another button here later would lose
    /// the switching off after an invitation.
    /// </summary>
    public InviteToClanButton InviteToClanButton = new();

    // These are the parts of the player's trophies.
    public IntViews AllSurvivorsPowerRating = new();
    public IntViews AllEquippedWeaponsPowerRating = new();
    public IntViews AllBuildingsPowerRating = new();
    public IntViews ActivityBonus = new();
    public IntViews PvpBonus = new();

    public IntViews totalAmountOfVillageLikes = new();
    public IntViews totalAmountOfVillageReactions = new();

    // These amounts are what the player has given to the clan's projects.
    public IntViews ContributedAmmo = new();
    public IntViews ContributedFood = new();
    public IntViews ContributedWood = new();
    public IntViews ContributedStone = new();
    public IntViews ContributedWeaponParts = new();
    public IntViews ContributedGems = new();
    public IntViews ContributedGold = new();
    public IntViews KilledZombies = new();
    public IntViews PlayedNights = new();
    public IntViews ContributionScore = new();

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
    /// Not shown as it stands: ShowWhetherLoaded combines it with a check of playerId, and the two
    /// can arrive in either order.
    /// </summary>
    bool isLoadedPlayer;
    PlayerId playerId;

    /// <summary>The button is switched off after an invitation, so that nobody is invited twice.</summary>
    public PlayerInfoView() =>
        InviteToClanButton.SuccessResponsesReceived += _ => InviteToClanButton.EnabledViews.Value = false;

    /// <summary>
    /// Sends the stored id and not the text of playerIdViews, which may be the placeholder.
    /// </summary>
    public void ShowPlayerProfile() => NewAction().AddGetPlayerProfileAction(playerId);

    public void VisitPlayer() => PlayerLinks.Visit(playerId, VillageType.Current);

    public void OnInviteToClanClicked() => InviteToClanButton.InviteToClan();

    public void PlayerIdChanged(PlayerId newValue)
    {
        // Stored first, because ShowWhetherLoaded at the end reads the field and not the
        // parameter.
        playerId = newValue;
        playerIdViews.Value = IsValid(newValue) ? newValue.value : Nobody;
        // The button gets the id as it came, even when the text above shows the placeholder.
        InviteToClanButton.Refresh(newValue);
        ShowWhetherLoaded();
    }

    public void PlayerIdRemoved() => playerId = PlayerId.Empty;

    /// <summary>
    /// Comes from a context listener registered without an identifier, so the flag alone does not
    /// say that the loaded player is the one in this profile.
    /// </summary>
    public void IsLoadedPlayerChanged(bool newValue)
    {
        isLoadedPlayer = newValue;
        ShowWhetherLoaded();
    }

    /// <summary>
    /// Shows part of what is reported. The streak, online state, last activity and rich-text name
    /// are not used, and the VIP mark comes from IsVipPlayerChanged instead of newIsVip. The
    /// displayed name is worked out from playerId as well as newDisplayName, so it reflects the id
    /// held at the time of the call.
    /// </summary>
    public void PublicPlayerInfoChanged(
        int newLevel,
        string newDisplayName,
        TemplateId newPortraitTemplateId,
        float newTrophies,
        int newLongestStreak,
        bool newIsOnline,
        int newLastActiveUtcSeconds,
        bool newIsVip,
        string newDisplayNameRichText,
        TrophiesDetailsConfig newTrophiesDetails,
        ClanProjectContributionDetails newClanProjectContributionDetails,
        int newTotalAmountOfVillageLikes,
        int newTotalAmountOfVillageReactions
    )
    {
        (levelViews.Value, displayNameViews.Value) = (newLevel, DesertedVillages.NameOwner(playerId, newDisplayName));
        (trophiesViews.Value, portraitViews.Value) = (newTrophies, newPortraitTemplateId.value);
        totalAmountOfVillageLikes.Value = newTotalAmountOfVillageLikes;
        totalAmountOfVillageReactions.Value = newTotalAmountOfVillageReactions;
        // Details may be null; a new object then takes their place, so that Show can read its
        // fields and overwrites the numbers of an earlier report. The type of the argument picks
        // the overload, here the one for trophies.
        Show(newTrophiesDetails ?? new());
        Show(newClanProjectContributionDetails ?? new());
    }

    public void PublicPlayerInfoRemoved() => portraitViews.Value = "";

    /// <summary>
    /// Writes the same view as PublicPlayerInfoChanged, so the portrait reported last is the one on
    /// display.
    /// </summary>
    public void PortraitChanged(PortraitConfig newValue) => portraitViews.Value = newValue.selected.value;

    public void PortraitRemoved() { }

    public void IsVipPlayerChanged(bool newValue) => isVipViews.Value = newValue;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddPlayerIdStateListener(identifier, this);
        // The loaded player is a matter of the whole context, hence no identifier; the listeners
        // around it follow the entity of this profile.
        listener.AddLoadedPlayerContextStateListener(this);
        listener.AddPublicPlayerInfoStateListener(identifier, this);
        listener.AddPortraitStateListener(identifier, this);
        listener.AddVipPlayerStateListener(identifier, this);

        // The arguments are matched by position and share one type, so the compiler would not
        // notice two of them swapped. Note that stone precedes wood and gold precedes gems, unlike
        // the order in Show for the contributions.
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
        // The views are named one by one, so a view field added to this class has to be added here
        // as well, or it would carry one player's value over to the next.
        Views.Clear(playerIdViews, displayNameViews, portraitViews, levelViews, trophiesViews);
        Views.Clear(isLoadedPlayerViews, isVipViews, totalAmountOfVillageLikes, totalAmountOfVillageReactions);
        Views.Clear(AllSurvivorsPowerRating, AllEquippedWeaponsPowerRating, AllBuildingsPowerRating);
        Views.Clear(ActivityBonus, PvpBonus);
        Views.Clear(ContributedAmmo, ContributedFood, ContributedWood, ContributedStone, ContributedWeaponParts);
        Views.Clear(ContributedGems, ContributedGold, KilledZombies, PlayedNights, ContributionScore);
        Views.Clear(AmmoContributionScore, FoodContributionScore, StoneContributionScore, WoodContributionScore);
        Views.Clear(GoldContributionScore, GemContributionScore, WeaponPartsContributionScore);
        Views.Clear(NightsContributionScore, ZombiesContributionScore);
        // Not a view, so Views.Clear does not cover it. The two plain fields below are reset for
        // the same reason: a stale id would otherwise be compared or sent for the next player.
        InviteToClanButton.Clear();
        (isLoadedPlayer, playerId) = (false, PlayerId.Empty);
    }

    /// <summary>
    /// Rejects an empty id, the word "unknown" in any casing, and an id with a slash: "Unknown" and
    /// "a/b" both fail, while "ab12" passes. The empty check comes first, so the text is not
    /// inspected for an empty id.
    /// </summary>
    static bool IsValid(PlayerId id) =>
        !id.IsEmpty() && !id.value.Equals("unknown", StringComparison.OrdinalIgnoreCase) && !id.value.Contains('/');

    /// <summary>
    /// Both conditions must hold: if a player is loaded but the profile belongs to someone else,
    /// the result is false. Called after either input changes.
    /// </summary>
    void ShowWhetherLoaded() => isLoadedPlayerViews.Value = isLoadedPlayer && Meta.IsSelf(playerId);

    /// <summary>
    /// Copies the parts as reported, without adding them up; the total in trophiesViews comes
    /// separately from the public info.
    /// </summary>
    void Show(TrophiesDetailsConfig details)
    {
        AllSurvivorsPowerRating.Value = details.allSurvivorsPowerRating;
        AllEquippedWeaponsPowerRating.Value = details.allEquippedWeaponsPowerRating;
        AllBuildingsPowerRating.Value = details.buildingsPowerRating;
        ActivityBonus.Value = details.activityBonus;
        PvpBonus.Value = details.pvpBonus;
    }

    /// <summary>
    /// Sets each contribution view on every call, so amounts from an earlier report cannot remain
    /// beside new ones. The score is taken over as reported, not computed from the amounts and
    /// weights.
    /// </summary>
    void Show(ClanProjectContributionDetails given)
    {
        ContributedAmmo.Value = given.contributedAmmo;
        ContributedFood.Value = given.contributedFood;
        ContributedWood.Value = given.contributedWood;
        ContributedStone.Value = given.contributedStone;
        ContributedWeaponParts.Value = given.contributedWeaponParts;
        ContributedGems.Value = given.contributedGems;
        ContributedGold.Value = given.contributedGold;
        KilledZombies.Value = given.killedZombies;
        PlayedNights.Value = given.playedNights;
        ContributionScore.Value = given.contributionScore;
    }
}

/// <summary>The ways from the player's progress to the leaderboard and the own profile.</summary>
public sealed class PlayerProgressUIBehaviour : DioramaBehaviour
{
    /// <summary>
    /// The request carries no data, so a flag set on a new action is enough.
    /// </summary>
    public void OnLeaderboardClick() => NewAction().IsOpenLeaderboardAction = true;

    public void ShowPlayerProfile()
    {
        // Covers both a player who is not loaded yet and an entity without an id; in either case
        // no request is sent.
        if (Meta.LoadedPlayerEntity is { HasPlayerId: true } player)
            NewAction().AddGetPlayerProfileAction(player.PlayerId.Value);
    }
}
