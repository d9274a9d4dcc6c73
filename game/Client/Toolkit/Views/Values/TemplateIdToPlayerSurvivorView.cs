/*
 * Keeps PlayerSurvivorView on the entity that has this template id. Show looks it up once, and the
 * listener callbacks, registered in OnEnable and returned in OnDisable, follow later changes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Binds a view to the player's survivor of that template, also if the survivor only joins later.</summary>
public sealed class TemplateIdToPlayerSurvivorView : TemplateIdView, ISurvivorTemplateAnyStateListener
{
    IListenerHandle? listener;

    public MetaEntityStateView PlayerSurvivorView
    {
        get => field = Found(field);
        set;
    }

    public void SurvivorTemplateChanged(MetaEntityId entityId, TemplateId newTemplateId)
    {
        if (newTemplateId == Value)
            PlayerSurvivorView.RawValue = entityId;
    }

    /// <summary>
    /// The event carries no template, so the entity id is compared with the bound one.
    /// </summary>
    public void SurvivorTemplateRemoved(MetaEntityId entityId)
    {
        if (entityId == PlayerSurvivorView.RawValue)
            PlayerSurvivorView.Clear();
    }

    /// <summary>
    /// If no entity matches, the default id is written, so the survivor of an earlier template
    /// doesn't stay bound.
    /// </summary>
    protected override void Show() =>
        PlayerSurvivorView.RawValue = DioramaContexts
            .SharedInstance.Contexts.meta.TryGetEntityWithSurvivorTemplate(Value)
            ?.id
            ?? default;

    protected override void OnEnable() => ListenerHandles.Take(ref listener).AddSurvivorTemplateAnyStateListener(this);

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}
