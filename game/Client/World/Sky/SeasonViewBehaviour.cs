/*
 * Hands the current season's template ID to string views, so that they can react to a change of
 * season. Removing the season sets an empty string, and the views are cleared before
 * initialization.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SeasonViewBehaviour : UIListenerBaseBehaviour, ISeasonContextStateListener
{
    public StringViews seasonTemplateIdViews = new();

    public void SeasonChanged(TemplateId newSeasonTemplateId) =>
        seasonTemplateIdViews.Value = newSeasonTemplateId.value;

    public void SeasonRemoved() => seasonTemplateIdViews.Value = "";

    protected override void BeforeInitialize() => seasonTemplateIdViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddSeasonContextStateListener(this);
}
