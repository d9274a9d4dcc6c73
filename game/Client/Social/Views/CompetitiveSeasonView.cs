/*
 * Shows one season entity. InitializeListener subscribes to its template id and gives the entity
 * id to the time view. CompetitiveSeasonChanged then passes the template id on as a string to the
 * balance view, which looks up the season and builds the ladder. CleanUp clears what both steps
 * have filled.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class CompetitiveSeasonView : MetaEntityStateView, ICompetitiveSeasonStateListener
{
    public StringViews templateIdViews = new();
    public StartEndRealTimeView? startEndRealTimeView;
    public CompetitiveSeasonBalanceValuesView? competitiveSeasonBalanceValuesView;

    public void CompetitiveSeasonChanged(TemplateId newCompetitiveSeasonTemplateId)
    {
        templateIdViews.Value = newCompetitiveSeasonTemplateId.value;
        competitiveSeasonBalanceValuesView?.RawValue = newCompetitiveSeasonTemplateId.value;
    }

    public void CompetitiveSeasonRemoved()
    {
        templateIdViews.Clear();
        Alive(competitiveSeasonBalanceValuesView)?.Clear();
    }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceCompetitiveSeasonStateListener(identifier, this);
        startEndRealTimeView?.RawValue = identifier;
    }

    protected override void CleanUp()
    {
        CompetitiveSeasonRemoved();
        startEndRealTimeView.TryClear();
    }
}
