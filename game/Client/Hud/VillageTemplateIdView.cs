using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The template of the village on the board, which names those that the game has made.</summary>
public sealed class VillageTemplateIdView : UIListenerBaseBehaviour, IVillageTemplateIdAnyStateListener
{
    public StringViews VillageTemplateIdViews = new();

    public void VillageTemplateIdChanged(CoreEntityId entityId, TemplateId newVillageTemplateId) =>
        VillageTemplateIdViews.Value = newVillageTemplateId.value;

    public void VillageTemplateIdRemoved(CoreEntityId entityId) { }

    public override void CleanUp() => VillageTemplateIdViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddVillageTemplateIdAnyStateListener(this);
}
