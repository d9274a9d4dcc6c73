/*
 * Records what happens to clans: founding, joining, leaving and kicks, then votes, contributions
 * and completion of clan projects. A method turns its arguments into one AnalyticsRecord and
 * passes it to Record, keeping nothing itself. The three project events start from NewProject,
 * which lays down their shared details, and append their own if they have any, so a change there
 * reaches all three.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// The catalogue: clans.
public sealed partial class DeltaDNATracking
{
    /// <summary>
    /// Pairs the detail names with the cost types. The order here is the order in which the details
    /// are sent, and it differs from the one that adding a Costs gives, so the two cannot be
    /// exchanged.
    /// </summary>
    static readonly (string Name, ClanProjectCostTypes Type)[] Contributions =
    [
        ("gem", ClanProjectCostTypes.CurrencyGem),
        ("gold", ClanProjectCostTypes.CurrencyGold),
        ("food", ClanProjectCostTypes.ResourceFood),
        ("wood", ClanProjectCostTypes.ResourceWood),
        ("ammo", ClanProjectCostTypes.ResourceAmmo),
        ("stone", ClanProjectCostTypes.ResourceStone),
        ("wire", ClanProjectCostTypes.ResourceWire),
        ("metal", ClanProjectCostTypes.ResourceMetal),
        ("weaponParts", ClanProjectCostTypes.ResourceWeaponParts),
    ];

    /// <summary>
    /// The costs are added without a name of their own and so unfold into nine details, gold to
    /// weaponParts, after the clan's name.
    /// </summary>
    public void RecordCreateClan(Costs costs, string clanName, ClanId clanId) =>
        Record(
            new("createClan")
            {
                { "baseId", NewId() },
                { "clanId", clanId },
                { "clanName", clanName },
                costs,
            }
        );

    public void RecordJoinClan(ClanId clanId, string clanName, int memberCount) =>
        Record(
            new("joinClan")
            {
                { "clanId", clanId },
                { "clanName", clanName },
                { "clanMembers", memberCount },
            }
        );

    public void RecordLeaveClan(ClanId clanId, string clanName, bool wasLastMember, int memberCount) =>
        Record(
            new("leaveClan")
            {
                { "clanId", clanId },
                { "clanName", clanName },
                { "wasLastMember", wasLastMember },
                { "clanMembers", memberCount },
            }
        );

    public void RecordRemovePlayerFromClan(ClanId clanId, string clanName, int memberCount, PlayerId removedPlayerId) =>
        Record(
            new("clanKick")
            {
                { "clanId", clanId },
                { "clanName", clanName },
                { "clanMembers", memberCount },
                { "kickedPlayerID", removedPlayerId },
            }
        );

    /// <summary>
    /// A vote has no details beyond the shared ones, so the record from NewProject goes out as it
    /// is.
    /// </summary>
    public void RecordVoteForClanProject(
        ClanId clanId,
        string clanName,
        TemplateId clanProjectTemplateId,
        TemplateId clanProjectSlotTemplateId,
        int memberCount
    ) =>
        Record(NewProject("clanVote", clanId, clanName, clanProjectTemplateId, clanProjectSlotTemplateId, memberCount));

    public void RecordContributeToClanProject(
        ClanId clanId,
        string clanName,
        TemplateId clanProjectTemplateId,
        TemplateId clanProjectSlotTemplateId,
        ClanProjectCostTypes costType,
        int value,
        int memberCount
    )
    {
        var happened = NewProject(
            "clanContribute",
            clanId,
            clanName,
            clanProjectTemplateId,
            clanProjectSlotTemplateId,
            memberCount
        );
        // Sends one amount as nine details, with zero for those not given: a ResourceWood
        // contribution of 50 yields gem 0, gold 0, food 0, wood 50 and zeros for the rest. A cost
        // type that is not in the table would leave all nine at zero.
        foreach (var (name, type) in Contributions)
            happened.Add(name, type == costType ? value : 0);
        Record(happened);
    }

    public void RecordFinishClanProject(
        ClanId clanId,
        string clanName,
        TemplateId clanProjectTemplateId,
        TemplateId clanProjectSlotTemplateId,
        int memberCount,
        int timeTaken,
        bool analyticsDetailsVoteSkipped,
        bool rushed
    )
    {
        var happened = NewProject(
            "clanProjectComplete",
            clanId,
            clanName,
            clanProjectTemplateId,
            clanProjectSlotTemplateId,
            memberCount
        );
        happened.Add("timeTaken", timeTaken);
        happened.Add("voteSkipped", analyticsDetailsVoteSkipped);
        happened.Add("rushed", rushed);
        Record(happened);
    }

    /// <summary>
    /// The details here come first in the event; callers that add more do so before they pass the
    /// record to Record.
    /// </summary>
    static AnalyticsRecord NewProject(
        string name,
        ClanId clanId,
        string clanName,
        TemplateId project,
        TemplateId slot,
        int memberCount
    ) =>
        new(name)
        {
            { "clanId", clanId },
            { "clanName", clanName },
            { "projectID", project },
            { "projectSlot", slot },
            { "clanMembers", memberCount },
        };
}
