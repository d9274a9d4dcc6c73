/*
 * Derives two things from clan membership: which clans are strange to the loaded player, and which
 * applications no longer matter. The first is set again on each clan against the player's
 * membership, and the second marks applications for destruction when somebody gets a membership.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(typeof(UpdateStrangerClanSystems), typeof(ForgetClanApplicationsSystem))]
public sealed partial class ClanMetaFeature : Feature;

sealed class UpdateStrangerClanSystems(MetaContext meta) : RelativeReactiveSystems<MetaEntity, MetaContext>(meta)
{
    /// <summary>
    /// The reference exists only while the loaded player is in a clan. Without it, the other method
    /// below runs and all clans count as strange.
    /// </summary>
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
            // The membership may sit on an entity without a player id, so that is checked before
            // the value is read.
            if (member.HasPlayerId && application.ClanApplication.playerId == member.PlayerId.Value)
                application.IsDestroy = true;
        }
    }
}
