namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The events of the scene's state graphs. The graphs use these names, so their spelling stays.
/// </summary>
public enum StateGraphFsmEventType
{
    Close,
    CloseMenue,
    GUI_ShopMenuGold,
    GUI_BuyResourcesPopUp,
    GUI_TimeSkipPopUp,
    GUI_MissionInfoPopUP,
    GUI_MissionMenu,
    GUI_MissionCompleted,
    GUI_SurvivorRemovePopUp,
    GUI_SurvivorReplacePopup,
}

/// <summary>Opens and closes the pop-ups that the scene's state graphs drive.</summary>
public interface IStateGraphService
{
    void CreatePopUp(StateGraphFsmEventType eventName);
    void RemovePopUp(StateGraphFsmEventType popUpName, StateGraphFsmEventType eventName);
}

public sealed class StateGraphService : IStateGraphService
{
    static StateGraphFSM? StartManager =>
        StateGraphFSM.Find(StateGraphGlobals.Get<SceneObject>("Start_Manager"), "FSM");

    public void CreatePopUp(StateGraphFsmEventType eventName) => StartManager?.Send(eventName.ToString());

    public void RemovePopUp(StateGraphFsmEventType popUpName, StateGraphFsmEventType eventName)
    {
        var popUp = StartManager?.Variables.Get<SceneObject>(popUpName.ToString());
        StateGraphFSM.Find(popUp, eventName.ToString())?.Send(eventName.ToString());
    }
}
