/*
 * Keeps a UI entity that marks the card's rectangle as the drop zone of its survivor. Each
 * survivor change flags the old zone for destruction and creates a new one.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes a card the zone on which another guard is dropped to change places with its survivor.</summary>
public sealed class DroppableSurvivorPanelController : DioramaBehaviour, ISurvivorStateListener
{
    SurvivorId survivorId;
    UIEntityId zoneId;

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>
    /// The handle belongs to the caller, so CleanUp here removes the zone but doesn't return the
    /// handle.
    /// </summary>
    [SceneIgnore]
    public void SetupForSurvivor(CoreEntityId survivor, IListenerHandle handle) =>
        handle.ReplaceSurvivorStateListener(survivor, this);

    public void CleanUp() => SurvivorRemoved();

    public void UpdateEntity()
    {
        // The old zone goes first, even when no new one follows: an empty survivor id leaves the
        // card without a zone.
        UI.TryGetEntityWithId(zoneId)?.IsDestroy = true;
        zoneId = UIEntityId.Empty;
        if (survivorId.IsEmpty())
            return;

        var zone = UI.CreateEntity();
        zone.AddSurvivorPanelZone(RectTransform, survivorId);
        zoneId = zone.id;
    }

    public void SurvivorChanged(SurvivorId newSurvivorId)
    {
        survivorId = newSurvivorId;
        UpdateEntity();
    }

    public void SurvivorRemoved() => SurvivorChanged(SurvivorId.Empty);
}
