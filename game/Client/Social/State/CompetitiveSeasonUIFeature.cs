namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children("CompetitiveSeasonCompletionScreenSystem")]
public sealed partial class CompetitiveSeasonUIFeature : Feature;

/// <summary>Shows how the last season went, once, as soon as the player looks at the village by day.</summary>
public sealed class CompetitiveSeasonCompletionScreenSystem(MetaContext meta, UIContext ui, IMenuService menus)
    : ChangeSystem(
        meta.CreateCollector(MetaMatcher.PendingCompletedCompetitiveSeason.Added()),
        ui.CreateCollector(UIMatcher.AllOf(UIMatcher.HUD_Day, UIMatcher.UIMenuActive).Added())
    )
{
    protected override void ExecuteOnce()
    {
        if (
            menus.IsCompetitiveSeasonCompletionOpen
            || !meta.HasPendingCompletedCompetitiveSeason
            || ui.HUD_DayEntity is not { IsUIMenuActive: true }
        )
            return;

        var result = meta.PendingCompletedCompetitiveSeason;
        menus.OpenCompetitiveSeasonCompletionAsChildOf(
            menus.HUD_Day,
            new() { competitiveSeasonTemplateId = result.competitiveSeasonTemplateId, stats = result.stats },
            OpenMenuWithChildFlags.None
        );
        meta.RemovePendingCompletedCompetitiveSeason();
    }
}
