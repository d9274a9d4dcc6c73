/*
 * Keeps the flag that tells whether the player's level is high enough for a gatherable resource. A
 * resource is evaluated when it appears, and those still locked are evaluated again when the
 * loaded player's level is set. Both ways go through GatherableRequirement.Evaluate.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(GatherableRequirementsFeature))]
public sealed partial class RequirementsFeature : Feature;

[Children(
    typeof(SetGatherableRequirementFulfilledOnGatherableResourceAddedSystem),
    typeof(UpdateGatherableRequirementFulfilledOnPlayerLevelUpSystem)
)]
public sealed partial class GatherableRequirementsFeature : Feature;

sealed class SetGatherableRequirementFulfilledOnGatherableResourceAddedSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.GatherableResource)
{
    protected override void ExecuteOnEach(CoreEntity resource) => GatherableRequirement.Evaluate(meta, resource);
}

sealed class UpdateGatherableRequirementFulfilledOnPlayerLevelUpSystem(CoreContext core, MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.LoadedPlayer, MetaMatcher.Level))
{
    /// <summary>
    /// Holds only resources without the flag, so a resource that has been unlocked is not evaluated
    /// again on later levels.
    /// </summary>
    readonly IGroup<CoreEntity> locked = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.GatherableResource).NoneOf(CoreMatcher.GatherableRequirementFulfilled)
    );

    protected override void ExecuteOnEach(MetaEntity player)
    {
        foreach (var resource in locked)
            GatherableRequirement.Evaluate(Meta, resource);
    }
}

file static class GatherableRequirement
{
    /// <summary>
    /// Writes false as well as true. With no template or no loaded player level the resource stays
    /// locked, and the level system picks it up once the player has one.
    /// </summary>
    public static void Evaluate(MetaContext meta, CoreEntity resource) =>
        resource.IsGatherableRequirementFulfilled =
            resource.HasBuildingTemplate
            && meta.LoadedPlayerEntity is { HasLevel: true } player
            && GatherRules.IsLevelReached(meta.GetTemplateOf(resource), player.Level.Value);
}
