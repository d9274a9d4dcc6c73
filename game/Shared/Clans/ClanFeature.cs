namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        UpdateStrangerClanSystems
        ForgetClanApplicationsSystem
        """
)]
public sealed partial class ClanMetaFeature : Feature;

sealed class UpdateStrangerClanSystems(MetaContext meta) : RelativeReactiveSystems<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> ReferenceMatcher =>
        MetaMatcher.AllOf(MetaMatcher.LoadedPlayer, MetaMatcher.PublicClanMemberInfo);

    protected override IMatcher<MetaEntity> TargetMatcher => MetaMatcher.ClanId;

    protected override void ExecuteOnEach(MetaEntity player, MetaEntity clan) =>
        clan.IsStrangerClan = clan.ClanId.Value != player.PublicClanMemberInfo.clanId;

    protected override void ExecuteOnEachWithoutReference(MetaEntity clan) => clan.IsStrangerClan = true;
}

/// <summary>Whoever is in a clan waits for no other. After he has left, he can apply to all of them again.</summary>
sealed class ForgetClanApplicationsSystem(MetaContext meta) : MetaAddedSystem(meta, MetaMatcher.PublicClanMemberInfo)
{
    readonly IGroup<MetaEntity> applications = meta.GetGroup(MetaMatcher.ClanApplication);

    protected override void ExecuteOnEach(MetaEntity member)
    {
        foreach (var application in applications)
        {
            if (member.HasPlayerId && application.ClanApplication.playerId == member.PlayerId.Value)
                application.IsDestroy = true;
        }
    }
}

[Children(
    """
        InitializeClanProjectSubTypesSystem
        UpdateRemainingClanProjectVoteSecondsSystem
        UpdateRemainingClanProjectDecaySecondsSystem
        UpdateClanProjectTotalVotesSystem
        UpdateClanProjectTotalVotesOnPlayerJoinedOrLeftSystem
        """
)]
public sealed partial class ClanProjectMetaFeature : Feature;

sealed class InitializeClanProjectSubTypesSystem(MetaContext meta, IClanProjectsFactory factory)
    : MetaAddedSystem(meta, MetaMatcher.PrivateClanInfo)
{
    protected override void ExecuteOnEach(MetaEntity clan) => factory.CreateClanProjectSubTypes(Meta);
}

sealed class UpdateRemainingClanProjectVoteSecondsSystem(MetaContext meta, IUtcTimeService time) : IExecuteSystem
{
    readonly IGroup<MetaEntity> slots = meta.GetGroup(MetaMatcher.ClanProjectSlotVoting);

    public void Execute()
    {
        foreach (var slot in slots)
        {
            var left = (int)Math.Max(slot.ClanProjectSlotVoting.VotingEndUtcSeconds - time.NowInSeconds, 0);
            if (!slot.HasRemainingClanProjectSlotVoteSeconds || slot.RemainingClanProjectSlotVoteSeconds.Value != left)
                slot.ReplaceRemainingClanProjectSlotVoteSeconds(left);
        }
    }
}

sealed class UpdateRemainingClanProjectDecaySecondsSystem(MetaContext meta, IUtcTimeService time) : IExecuteSystem
{
    readonly IGroup<MetaEntity> projects = meta.GetGroup(MetaMatcher.ClanProjectDecay);

    public void Execute()
    {
        foreach (var project in projects)
        {
            var left = (int)Math.Max(project.ClanProjectDecay.DecayEndUtcSeconds - time.NowInSeconds, 0);
            if (!project.HasRemainingClanProjectDecaySeconds || project.RemainingClanProjectDecaySeconds.Value != left)
                project.ReplaceRemainingClanProjectDecaySeconds(left);
        }
    }
}

sealed class UpdateClanProjectTotalVotesSystem(MetaContext meta, IClanProjectsService projects)
    : ChangeSystem(meta.CreateCollector(MetaMatcher.VotedForClanProject.AddedOrRemoved()))
{
    protected override void ExecuteOnce()
    {
        if (meta.OwnClan is { } clan)
            projects.UpdateClanProjectSlotTotalVotes(meta, clan);
    }
}

sealed class UpdateClanProjectTotalVotesOnPlayerJoinedOrLeftSystem(MetaContext meta, IClanProjectsService projects)
    : MetaAddedSystem(meta, MetaMatcher.PublicClanInfo)
{
    protected override void ExecuteOnEach(MetaEntity clan)
    {
        if (clan.HasPrivateClanInfo && clan == Meta.OwnClan)
            projects.UpdateClanProjectSlotTotalVotes(Meta, clan);
    }
}

[Children(
    """
        UpdateClanBonusIndexSystem
        ApplyBuildingBonusHealthSystem
        """
)]
public sealed partial class BonusesMetaFeature : Feature;

/// <summary>Numbers the bonuses of clan projects without gaps, for the list that shows them.</summary>
sealed class UpdateClanBonusIndexSystem(MetaContext meta)
    : ChangeSystem(meta.CreateCollector(MetaMatcher.Bonus.AddedOrRemoved()))
{
    protected override void ExecuteOnce()
    {
        var bonuses = meta.GetEntitiesWithBonus(BonusIdentificationType.ClanProject);
        foreach (var bonus in bonuses)
        {
            if (bonus.HasClanBonusIndex)
                bonus.RemoveClanBonusIndex();
        }

        var index = 0;
        foreach (var bonus in bonuses)
        {
            if (!bonus.IsDestroy)
                bonus.AddClanBonusIndex(index++);
        }
    }
}

/// <summary>Starts from the template each time, so that no bonus counts twice and one that has gone counts no more.</summary>
sealed class ApplyBuildingBonusHealthSystem(MetaContext meta, CoreContext core, IBonusesService bonuses)
    : ChangeSystem(meta.CreateCollector(MetaMatcher.BonusDetails.AddedOrRemoved()))
{
    readonly IGroup<CoreEntity> buildings = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.BuildingTemplate, CoreMatcher.Health, CoreMatcher.MaxHealth)
    );

    protected override void ExecuteOnce()
    {
        foreach (var building in buildings)
        {
            var template = meta.Balance.GetBuilding(building.BuildingTemplate.TemplateId);
            var max = bonuses.GetBuildingMaxHealthAppliedWithBonus(meta, template);
            if (max == building.MaxHealth.Value)
                continue;

            var health = building.Health.Value;
            if (health > max || Math.Abs(health - building.MaxHealth.Value) < 0.5f)
                building.ReplaceHealth(max);
            building.ReplaceMaxHealth(max);
        }
    }
}
