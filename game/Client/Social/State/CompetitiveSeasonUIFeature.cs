namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(CompetitiveSeasonCompletionScreenSystem))]
public sealed partial class CompetitiveSeasonUIFeature : Feature;

/// <summary>Shows how the last season went, once, as soon as the player looks at the village by day.</summary>
public sealed class CompetitiveSeasonCompletionScreenSystem(MetaContext meta, IMenuService menus, MenuTurns turns)
    : UnaskedMenuSystem(turns, MenuTurn.SeasonResult)
{
    public override bool IsWaiting => meta.HasPendingCompletedCompetitiveSeason && Turns.IsVillageFree;

    protected override void Open()
    {
        var result = meta.PendingCompletedCompetitiveSeason;
        menus.OpenCompetitiveSeasonCompletionAsChildOf(
            menus.HUD_Day,
            new() { competitiveSeasonTemplateId = result.competitiveSeasonTemplateId, stats = result.stats },
            OpenMenuWithChildFlags.None
        );
        meta.RemovePendingCompletedCompetitiveSeason();
    }
}
