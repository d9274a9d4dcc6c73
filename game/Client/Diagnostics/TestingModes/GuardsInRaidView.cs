namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Brings the guards' cards into a raid on the own village, whose display has none.</summary>
public sealed class GuardsInRaidView : UITypeViewBase
{
    const string Panel = "GUI_SurvivorPanel";

    public override void ToggleUIChanged(bool newValue)
    {
        if (
            !ViewContexts.Core.HasRaid || StateGraphGlobals.Get<SceneObject>(Panel)?.Get<CanvasGroup>() is not { } cards
        )
            return;
        cards.Alpha = newValue ? 1 : 0;
        cards.Interactable = cards.BlocksRays = newValue;
    }

    protected override void Initialize(IListenerHandle listener)
    {
        base.Initialize(listener);
        if (ViewContexts.Core.HasRaid)
            ViewContexts.UI.TryGetEntityWithUIGroup(uiType)?.ReplaceToggleUI(false);
    }
}
