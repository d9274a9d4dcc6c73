/*
 * Shows one survivor's row: which template it has, and whether it is the one that starves. The
 * view is bound to a core entity, whose active-survivor reference leads to the meta entity that
 * carries the template, so listening goes in two steps. The starving flag comes from the finished
 * night's response instead.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivorStarvationMenuItemUI
    : CoreEntityStateView,
        IActiveSurvivorStateListener,
        ISurvivorTemplateStateListener,
        IStartDayInfoContextStateListener
{
    public StringViews templateIdViews = new();
    public BoolViews isStarvingSurvivor = new();

    /// <summary>
    /// Replace rather than Add, because the reference can change while the row stays, and the
    /// template must then come from the new entity.
    /// </summary>
    public void ActiveSurvivorChanged(MetaEntityId newValue) =>
        listener?.ReplaceSurvivorTemplateStateListener(newValue, this);

    public void ActiveSurvivorRemoved() { }

    public void SurvivorTemplateChanged(TemplateId newTemplateId) => templateIdViews.Value = newTemplateId.value;

    public void SurvivorTemplateRemoved() { }

    /// <summary>
    /// An entity that is missing or has no Survivor gives false before any ids are compared.
    /// </summary>
    public void StartDayInfoChanged(FinishNightResponse newValue) =>
        isStarvingSurvivor.Value =
            Core.TryGetEntityWithId(RawValue) is { HasSurvivor: true } villager
            && villager.Survivor.SurvivorId == newValue.starvingSurvivorId;

    public void StartDayInfoRemoved() { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.AddActiveSurvivorStateListener(identifier, this);
        listener.AddStartDayInfoContextStateListener(this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        Views.Clear(templateIdViews, isStarvingSurvivor);
    }
}
