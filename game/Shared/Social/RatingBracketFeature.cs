/*
 * Rebuilds the rating brackets and picks the player's current one when he becomes part of a
 * competitive season. The first system makes sure that each bracket of the season has an entity
 * with its index; the second finds the bracket for the player's trophies among them, so it depends
 * on the first having run.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(typeof(InitializeRatingBracketsSystem), typeof(SetCurrentRatingBracketSystem))]
public sealed partial class RatingBracketFeature : Feature;

/// <summary>Seasons share the entity of a bracket that both have.</summary>
sealed class InitializeRatingBracketsSystem(MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.PartOfCompetitiveSeason)
{
    protected override void ExecuteOnEach(MetaEntity membership)
    {
        if (Meta.OwnSeasonValues is not { } season)
            return;

        // No two brackets can have the same place. So those that move or disappear give theirs up before the new places
        // are set.
        var old = Meta.GetEntities(MetaMatcher.RatingBracket).ToDictionary(bracket => bracket.RatingBracket.Value);
        foreach (var bracket in Meta.GetEntities(MetaMatcher.RatingBracket))
        {
            // If A, B, C become B, C, D, then A gets -1 and is destroyed, B moves from 1 to 0 and
            // C from 2 to 1, and D gets a new entity.
            var index = Array.IndexOf(season.ratingBracketTemplateIds, bracket.RatingBracket.Value);
            if (index != bracket.RatingBracket.Index)
                bracket.RemoveRatingBracket();
            bracket.IsDestroy = index < 0;
        }

        foreach (var (index, templateId) in season.ratingBracketTemplateIds.Index())
            (old.GetValueOrDefault(templateId) ?? Meta.CreateEntity()).ReplaceRatingBracket(templateId, index);
    }
}

sealed class SetCurrentRatingBracketSystem(MetaContext meta, CoreContext core)
    : MetaAddedSystem(meta, MetaMatcher.PartOfCompetitiveSeason)
{
    protected override void ExecuteOnEach(MetaEntity membership)
    {
        if (
            Meta.OwnSeasonValues is not { } season
            || core.PlayerIdEntity is not { HasPlayerTrophiesRating: true } player
        )
            return;

        var bracket = season.GetForTrophies(player.PlayerTrophiesRating.Trophies);
        Meta.ReplaceCurrentRatingBracket(Meta.GetEntityWithRatingBracket(bracket.templateId).id);
        // Must follow the replacement, which determines the entity that CurrentRatingBracketEntity
        // returns.
        Meta.CurrentRatingBracketEntity!.ReplaceDependency(membership.PartOfCompetitiveSeason.Value);
    }
}
