namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What the members of a clan do for its projects.</summary>
static class ClanProjectHandlers
{
    public static readonly CallFamily Calls = new()
    {
        { GetClanProjects, CallTraits.ReadOnly },
        { GetClanProjectSlot, CallTraits.ReadOnly },
        VoteForClanProject,
        RevokeVoteForClanProject,
        DepositClanProjectCosts,
        FinishClanProject,
        EndVoteForClanProjectSlot,
        DecayClanProjectContribution,
    };

    /// <summary>
    /// The client asks for this by itself. It may not know yet that the player has left his clan, so that isn't
    /// refused.
    /// </summary>
    public static void GetClanProjects(CallContext call)
    {
        if (call.Clan is { } clan)
            call.Reply.Add(new ClanProjectsResponse { clanId = clan.Id, clanProjectsConfig = clan.ProjectsInOrder });
    }

    public static void GetClanProjectSlot(CallContext call)
    {
        var (clan, slotId) = (OwnClan(call), call.Request.Get<TemplateId>("clanProjectSlotTemplateId"));
        Refuse.Unless(clan.Record.projects.slots.ContainsKey(slotId), Refusal.BadRequest, "clanProjectSlotTemplateId");
        call.Reply.Add(clan.DescribeSlot(slotId));
    }

    public static void VoteForClanProject(CallContext call) => OwnClan(call).Vote(call.PlayerId, NamedProject(call));

    public static void RevokeVoteForClanProject(CallContext call) =>
        OwnClan(call).RevokeVote(call.PlayerId, NamedProject(call));

    /// <summary>The client has paid already. Another member may have been first, so what is too much goes back.</summary>
    public static void DepositClanProjectCosts(CallContext call)
    {
        var (type, value) = (call.Request.Get<ClanProjectCostTypes>("costType"), call.Request.Get<int>("value"));
        Refuse.Unless(value > 0, Refusal.BadRequest, "value");
        Refuse.Unless(
            type is >= ClanProjectCostTypes.ResourceFood and <= ClanProjectCostTypes.CurrencyGem,
            Refusal.BadRequest,
            "costType"
        );
        var taken = OwnClan(call).Contribute(call.PlayerId, NamedProject(call), type, value);
        call.Pay(WalletRules.ClanProjectCosts(type, taken), Refusal.CanNotAffordClanProjectCostsDebit);
        GiveBack(call, type, value - taken);
    }

    /// <summary>
    /// Finishes a project whose building time is over. Every member's client asks for it, so most come too late and
    /// change nothing.
    /// </summary>
    public static void FinishClanProject(CallContext call)
    {
        if (call.Clan is not { } clan)
            return;
        if (!call.Request.Flag("isRush"))
        {
            clan.EndWhatIsOver(Calendar.ToleranceSeconds);
            return;
        }

        var id = NamedProject(call);
        if (clan.GetRushPrice(id) is not { } price)
            return;
        if (clan.IsBuilding(id))
        {
            call.Pay(price);
            clan.Finish(id);
            return;
        }

        // The client has paid for the rush already, but another member was first.
        GiveBack(call, ClanProjectCostTypes.CurrencyGold, price.currency.gold);
        GiveBack(call, ClanProjectCostTypes.CurrencyGem, price.currency.gem);
    }

    public static void EndVoteForClanProjectSlot(CallContext call) =>
        call.Clan?.EndWhatIsOver(Calendar.ToleranceSeconds);

    public static void DecayClanProjectContribution(CallContext call) =>
        call.Clan?.EndWhatIsOver(Calendar.ToleranceSeconds);

    static Clan OwnClan(CallContext call) => call.Clan ?? throw Refusal.PlayerIsNotInClan.Because($"{call.PlayerId}");

    static TemplateId NamedProject(CallContext call) => call.Request.Get<TemplateId>("clanProjectTemplateId");

    static void GiveBack(CallContext call, ClanProjectCostTypes costType, int value)
    {
        if (value > 0)
            call.Reply.Add(new RefundClanProjectCostsResponse { costType = costType, value = value });
    }
}
