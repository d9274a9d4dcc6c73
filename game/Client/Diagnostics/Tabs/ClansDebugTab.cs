/*
 * Puts the clan features on one page: searching, creating or updating a clan, inviting, members,
 * the leaderboard and the clans found. Each draw reads the meta context afresh, and the presence
 * of a private clan entity decides between the creation form and the player's own clan. Most
 * buttons create an action entity and return at once, so their effect is seen when the meta
 * entities change. Text and picks live in the tab's fields between draws, and some are shared by
 * the creation and update parts.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Drives the clans against the server without their screens.</summary>
public sealed class ClansDebugTab : IDebugTab
{
    const int SearchedRows = 3;
    const int LeaderboardRows = 10;

    /// <summary>
    /// The popup yields an index into this list, not a number of trophies.
    /// </summary>
    static readonly List<int> minTrophiesList = [0, 400, 800, 1200, 2400, 4800, 8200];

    /// <summary>
    /// The player's own clan can match this too, which is why RenderFoundClan has a branch for it.
    /// </summary>
    readonly IMatcher<MetaEntity> cachedPublicClanMatcher = MetaMatcher.AllOf(
        MetaMatcher.PublicClanInfo,
        MetaMatcher.ClanId
    );
    /// <summary>
    /// RenderOwnClan reads each of these components without checking, so an entity must have the
    /// four of them to count as the player's clan.
    /// </summary>
    readonly IMatcher<MetaEntity> cachedPrivateClanMatcher = MetaMatcher.AllOf(
        MetaMatcher.PrivateClanInfo,
        MetaMatcher.PublicClanInfo,
        MetaMatcher.PublicClanProfile,
        MetaMatcher.ClanId
    );
    readonly IMatcher<MetaEntity> cachedClanMemberMatcher = MetaMatcher.AllOf(
        MetaMatcher.PublicClanMemberInfo,
        MetaMatcher.PublicPlayerInfo
    );
    readonly ClanForm creation = new();
    readonly ClanForm update = new();

    string playerSearch = "";
    string clanSearch = "";
    /// <summary>
    /// While the player is in a clan, this and the description are overwritten on each draw with
    /// the clan's own values. They then serve as the fallback for an update, and the creation form
    /// starts from them once the clan is left.
    /// </summary>
    string clanName = "Test Clan";
    string clanDescription = "This is an awesome test clan";
    string updatedClanName = "";
    string updatedClanDescription = "";
    string updatedClanMotd = "";
    string playerToInviteId = "";
    string acceptClanInviteId = "";
    /// <summary>
    /// An index into minTrophiesList, shared by both forms: a pick made in one shows up in the
    /// other.
    /// </summary>
    int minTrophiesSelection;

    public string Name => "Clans";
    public bool IsEnabled => false;
    public int WindowWidth => 600;

    static MetaContext Meta => Singletons.ECS.Contexts.meta;

    public void RenderPage()
    {
        if (Singletons.ClientCheats is null)
            return;

        RenderSearch();
        var clan = Meta.GetGroup(cachedPrivateClanMatcher).GetEntities().FirstOrDefault();
        Gui.Label($"Part of clan: {clan is not null}");
        if (clan is null)
            RenderCreation();
        else
            RenderOwnClan(clan);
        RenderLeaderboardQuery();
        Gui.Label("Clans found: ");
        foreach (var found in Meta.GetGroup(cachedPublicClanMatcher).GetEntities())
            RenderFoundClan(found);
    }

    static ActionEntity NewAction() => Singletons.ECS.DioramaContexts.Action.CreateEntity();

    /// <summary>
    /// Returns the text as it stands after this draw; the caller has to store it and pass it in
    /// again, or the typing is lost.
    /// </summary>
    static string Field(string label, string text)
    {
        using var row = Gui.Row();
        Gui.Label(label);
        return Gui.TextField(text);
    }

    /// <summary>
    /// An empty field means that the current value stays: Or("", "Old") gives "Old" and Or("New",
    /// "Old") gives "New". A null fallback becomes empty text.
    /// </summary>
    static string Or(string text, string? otherwise) => text == "" ? otherwise ?? "" : text;

    void RenderSearch()
    {
        using (Gui.Row())
        {
            playerSearch = Gui.TextField(playerSearch);
            if (Gui.Button("Search for player"))
                NewAction().AddSearchPlayerMessageAction(playerSearch, 0, SearchedRows);
        }
        using (Gui.Row())
        {
            clanSearch = Gui.TextField(clanSearch);
            if (Gui.Button("Search for clan"))
                NewAction().AddSearchClanMessageAction(clanSearch, 0, SearchedRows);
        }
    }

    /// <summary>
    /// Expects an entity from cachedPrivateClanMatcher. It refreshes clanName and clanDescription
    /// first, because the labels and the update below both read them.
    /// </summary>
    void RenderOwnClan(MetaEntity clan)
    {
        var (clanId, motd) = (clan.ClanId.Value, clan.PrivateClanInfo.motd);
        (clanName, clanDescription) = (clan.PublicClanInfo.name, clan.PublicClanProfile.description);
        if (clan.PublicClanProfile.filters is { } filters)
            (creation.Rule, creation.Country) = ((int)filters.rule, (int)filters.country);

        Gui.Label("Clan Info");
        Gui.Label($"Clan Id: {clanId}");
        Gui.Label($"Clan Name: {clanName}");
        Gui.Label($"Clan Desc: {clanDescription}");
        Gui.Label($"Clan Motd: {motd}");
        Gui.Space(10);

        Gui.Label("Clan Update");
        updatedClanName = Field("New Name", updatedClanName);
        updatedClanDescription = Field("New Desc", updatedClanDescription);
        updatedClanMotd = Field("New Motd", updatedClanMotd);
        update.Draw("New Clan", ref minTrophiesSelection);
        // Name, description and motd fall back to the clan's values when left empty, while filters
        // and banner are sent just as the update form shows them.
        if (Gui.Button("Update Clan Info"))
            NewAction()
                .AddUpdateClanInfoMessageAction(
                    new()
                    {
                        name = Or(updatedClanName, clanName),
                        description = Or(updatedClanDescription, clanDescription),
                        motd = Or(updatedClanMotd, motd),
                        filters = update.CreateFilters(minTrophiesSelection),
                        banner = update.CreateBanner(),
                    }
                );
        Gui.Space(10);
        RenderInvitation();
        Gui.Space(10);
        RenderMembers(clanId);
    }

    void RenderInvitation()
    {
        using var row = Gui.Row();
        playerToInviteId = Gui.TextField(playerToInviteId);
        // The button is tested first so that it is drawn even when the id is empty; such a press
        // does nothing.
        if (Gui.Button("Invite Player") && playerToInviteId != "")
            NewAction().AddInviteToClanMessageAction(new(playerToInviteId));
    }

    void RenderMembers(ClanId clanId)
    {
        Gui.Label("Clan Member:");
        var player = Meta.LoadedPlayerEntity;
        // The pattern also fails on a null player, so without a loaded player no remove button is
        // drawn.
        var isLeader = player is { HasPublicClanMemberInfo: true, PublicClanMemberInfo.role: ClanRole.Leader };
        foreach (var member in Meta.GetGroup(cachedClanMemberMatcher).GetEntities())
        {
            // The matcher doesn't look at the clan, so members of other clans that the context
            // holds are left out here.
            if (member.PublicClanMemberInfo.clanId != clanId)
                continue;
            using var row = Gui.Row();
            Gui.Label(member.PublicPlayerInfo.displayName ?? "");
            // The button comes last in the condition, so it is drawn just for a leader, and not in
            // the leader's own row.
            if (isLeader && member != player && Gui.Button("Remove from Clan"))
                NewAction().AddRemoveFromClanMessageAction(member.PlayerId.Value);
        }
    }

    void RenderCreation()
    {
        Gui.Space(10);
        Gui.Label("Clan Creation");
        clanName = Field("Clan name: ", clanName);
        clanDescription = Field("Clan desc: ", clanDescription);
        creation.Draw("Clan", ref minTrophiesSelection);
        if (Gui.Button("Create Clan"))
            NewAction()
                .AddCreateClanMessageAction(
                    clanName,
                    clanDescription,
                    creation.CreateFilters(minTrophiesSelection),
                    creation.CreateBanner()
                );
    }

    static void RenderLeaderboardQuery()
    {
        Gui.Space(10);
        // Unlike the other requests, this one is a component set on the existing leaderboard
        // entity rather than a new action, so without that entity there is nothing to press.
        if (Meta.ClanLeaderboardEntity is not { } leaderboard)
            Gui.Label("No meta.clanLeaderboardEntity exists");
        else if (Gui.Button("Query Clan LeaderBoard"))
            leaderboard.ReplaceClanLeaderboardUpdateRequest(0, LeaderboardRows);
    }

    /// <summary>
    /// For the player's own clan the row ends with a leave button. For another clan it offers the
    /// profile, any invitation to it, and joining if the clan is open.
    /// </summary>
    void RenderFoundClan(MetaEntity clan)
    {
        using var row = Gui.Row();
        var clanId = clan.ClanId.Value;
        Gui.Label(clan.PublicClanInfo.name ?? "");
        if (
            Meta.LoadedPlayerEntity is { HasPublicClanMemberInfo: true } player
            && player.PublicClanMemberInfo.clanId == clanId
        )
        {
            Gui.Label("<-- Part of this Clan");
            if (Gui.Button("Leave Clan"))
                NewAction().IsLeaveClanMessageAction = true;
            return;
        }

        if (Gui.Button("Get Public Clan Profile"))
            NewAction().AddGetPublicClanProfileMessageAction(clanId);
        // Invitations are looked up among the mails; one without a body fails the pattern. Two
        // invitations from the same clan draw the invite controls twice, over the same text field.
        foreach (var mail in Meta.GetGroup(MetaMatcher.MailInfo).GetEntities())
        {
            if (mail.MailInfo.mailBody is { type: MailBodyTypes.ClanInvitationMail } body && body.clanId == clanId)
                RenderInvite(clanId);
        }
        // The rule is part of the public profile, so the join button is missing until the entity
        // has one.
        if (
            clan is { HasPublicClanProfile: true, PublicClanProfile.filters.rule: ClanRule.Open }
            && Gui.Button("Join Clan")
        )
            NewAction().AddJoinClanMessageAction(clanId);
    }

    /// <summary>
    /// Accepting joins by the clan's id, just as "Join Clan" does; the typed invitation id is used
    /// for declining.
    /// </summary>
    void RenderInvite(ClanId clanId)
    {
        if (Gui.Button("Accept Invite"))
            NewAction().AddJoinClanMessageAction(clanId);
        acceptClanInviteId = Field("InvitationId", acceptClanInviteId);
        if (Gui.Button("Decline Invite"))
            NewAction().AddCancelClanInvitationMessageAction(new(acceptClanInviteId));
    }

    /// <summary>The rules and the banner that are picked for a clan.</summary>
    sealed class ClanForm
    {
        /// <summary>
        /// Holds one popup index for each row of Choices, in the same order. The length 7, the rows
        /// of Choices and the positions in CreateBanner have to change together.
        /// </summary>
        readonly int[] bannerParts = new int[7];

        /// <summary>
        /// Rule and Country are kept as ints because the enum popup takes and returns them so;
        /// CreateFilters casts them back.
        /// </summary>
        public int Rule { get; set; }
        public int Country { get; set; }

        static ClanBannerBalanceValues Parts => Singletons.BalanceValuesProvider.GetClansDefaultBalanceValues().banner;

        static (string Label, TemplateId[] Choices)[] Choices(ClanBannerBalanceValues parts) =>
            [
                ("Clan Banner Pattern 1", parts.pattern1),
                ("Clan Banner Pattern 2", parts.pattern2),
                ("Clan Banner Background Color", parts.backgroundColor),
                ("Clan Banner Pattern 1 Color", parts.pattern1Color),
                ("Clan Banner Pattern 2 Color", parts.pattern2Color),
                ("Clan Banner Icon Color", parts.iconColor),
                ("Clan Banner Icon", parts.icon),
            ];

        // Both forms share the pick of the trophies.
        public void Draw(string subject, ref int trophies)
        {
            using (Gui.Row())
            {
                Gui.Label($"{subject} Rule: ");
                Rule = GUIHelper.DrawEnumPopup<ClanRule>(Rule);
            }
            using (Gui.Row())
            {
                Gui.Label($"{subject} Country Restriction: ");
                Country = GUIHelper.DrawEnumPopup<ClanCountryRule>(Country);
            }
            using (Gui.Row())
            {
                Gui.Label($"{subject} min Trophies: ");
                trophies = GUIHelper.DrawListPopup(trophies, minTrophiesList);
            }
            var choices = Choices(Parts);
            for (var i = 0; i < choices.Length; i++)
                bannerParts[i] = GUIHelper.DrawArrayPopup(choices[i].Label, bannerParts[i], choices[i].Choices);
        }

        /// <summary>
        /// Takes an index, not a count: 3 gives a minimum of 1200 trophies. An index outside
        /// minTrophiesList throws.
        /// </summary>
        public ClanFilterConfig CreateFilters(int trophies) =>
            new()
            {
                rule = (ClanRule)Rule,
                country = (ClanCountryRule)Country,
                minTrophies = minTrophiesList[trophies],
            };

        /// <summary>
        /// Turns the indices into template ids by position: if bannerParts[5] is 2, iconColor
        /// becomes the third entry of parts.iconColor. An index beyond the end of a list, or an
        /// empty list, gives the default id instead of throwing.
        /// </summary>
        public ClanBanner CreateBanner()
        {
            var picked = Choices(Parts).Select((part, i) => part.Choices.ElementAtOrDefault(bannerParts[i])).ToArray();
            return new()
            {
                pattern1 = picked[0],
                pattern2 = picked[1],
                backgroundColor = picked[2],
                pattern1Color = picked[3],
                pattern2Color = picked[4],
                iconColor = picked[5],
                icon = picked[6],
            };
        }
    }
}
