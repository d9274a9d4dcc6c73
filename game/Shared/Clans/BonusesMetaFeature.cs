/*
 * Keeps two results in step with the bonus entities: the place of each clan project bonus in a
 * list, and the health of the buildings on the board. Both systems wait for bonuses to come or go
 * and then work everything out again, so neither depends on which bonus changed.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(typeof(UpdateClanBonusIndexSystem), typeof(ApplyBuildingBonusHealthSystem))]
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
            // All old places go first, so that the second loop can add fresh ones without meeting
            // an entity that still has one.
            if (bonus.HasClanBonusIndex)
                bonus.RemoveClanBonusIndex();
        }

        var index = 0;
        foreach (var bonus in bonuses)
        {
            // Bonuses marked for destruction are still found here and get no place. If the second
            // of three is marked, the others get 0 and 1.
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
            // A building at full health, give or take half a point, follows the maximum: 100 of
            // 100 becomes 120 of 120. A damaged one keeps its health, so 60 of 100 becomes 60 of
            // 120, unless that exceeds a lowered maximum.
            if (health > max || Math.Abs(health - building.MaxHealth.Value) < 0.5f)
                building.ReplaceHealth(max);
            // Comes last, because the test for full health needs the old maximum.
            building.ReplaceMaxHealth(max);
        }
    }
}
