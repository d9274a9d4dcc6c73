/*
 * Binds a CompetitiveSeasonView to the next active season by writing the season's entity id into
 * its RawValue, and clears it when that season is removed or this behaviour is cleaned up.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NextCompetitiveSeasonUIBehaviour
    : UIListenerBaseBehaviour,
        INextActiveCompetitiveSeasonContextStateListener
{
    public CompetitiveSeasonView? competitiveSeasonView;

    public void NextActiveCompetitiveSeasonChanged(MetaEntityId newValue) => competitiveSeasonView?.RawValue = newValue;

    public void NextActiveCompetitiveSeasonRemoved() => competitiveSeasonView.TryClear();

    public override void CleanUp() => NextActiveCompetitiveSeasonRemoved();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddNextActiveCompetitiveSeasonContextStateListener(this);
}
