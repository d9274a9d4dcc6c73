/*
 * Keeps child views in step with the survivor entities: a survivor that appears or changes is
 * passed to ComponentChanged of the base class, one that goes to ComponentRemoved. The audio
 * variant chooses the child's asset from the survivor's balance data and skips survivors without
 * one.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One child for each survivor of the village.</summary>
public class SurvivorGroupStateView : AnyEntityStateViewBase<CoreEntityId>, ISurvivorAnyStateListener
{
    public void SurvivorChanged(CoreEntityId entityId, SurvivorId newSurvivorId) => ComponentChanged(entityId);

    public void SurvivorRemoved(CoreEntityId entityId) => ComponentRemoved(entityId);

    protected override void InitializeListener(IListenerHandle listener) => listener.AddSurvivorAnyStateListener(this);

    /// <summary>
    /// Sets each new child upright after the base class has set it up.
    /// </summary>
    protected override void AdjustStateViewAfterSetup(EntityStateViewBase<CoreEntityId> view) =>
        Turn(view.Transform, upsideDown: false);
}

/// <summary>The child is the survivor's own set of sounds, for those who have one.</summary>
public sealed class SurvivorAudioGroupStateView : SurvivorGroupStateView
{
    public override void ComponentChanged(CoreEntityId entityId, string? customAssetPath)
    {
        // A null path means that none was given, so the survivor's own is looked up. An empty one
        // is taken as it is and creates no child.
        if (!string.IsNullOrEmpty(customAssetPath ?? GetAssetPath(entityId)))
            base.ComponentChanged(entityId, customAssetPath);
    }

    /// <summary>
    /// The path takes three steps: from the core entity to its template id, from there to the
    /// balance values, and on to the audio asset.
    /// </summary>
    protected override string GetAssetPath(CoreEntityId entity) =>
        Singletons
            .BalanceValuesProvider.GetSurvivor(
                Singletons.SurvivorService.GetSurvivorTemplateId(Core.GetEntityWithId(entity), Meta)
            )
            .view.audioAsset.path;
}
