/*
 * Lays the fixed part of the graph that the search for the next step walks over: one state entity
 * for each screen type, and one transition entity for each row of a table. Initialize makes the
 * states before the transitions, because a transition stores the ids of its two states and Screen
 * throws when a type has none yet. Between the two it marks the screens that don't count as a
 * step. StepSet uses CreateState for further states and ties its steps to these screens.
 */
using Wrenfield.Dunmarrow.Diorama.Planner;

namespace Wrenfield.Dunmarrow.Diorama.Guidance;

[Children(typeof(GenerateAllUIStateNodesSystem))]
public sealed partial class UIStateInitializeFeature : Feature;

/// <summary>
/// Makes the states of the screens that exist once, and the ways between them and the display of the day.
/// </summary>
public sealed class GenerateAllUIStateNodesSystem(UIStateContext states, DioramaContexts contexts) : IInitializeSystem
{
    const string MapClose = "Worldmap.Button_Close.button";
    /// <summary>
    /// Ends in a dot, so that a row can append the rest of the path directly: with
    /// "Bottom_Left.Shop_Button.button" it gives
    /// "HUD_Day.Element_Content.Bottom_Left.Shop_Button.button".
    /// </summary>
    const string Hud = "HUD_Day.Element_Content.";

    // Screens without a control end by themselves, or the player finds the way.
    static readonly (UIStateType From, UIStateType To, string? Control)[] ways =
    [
        (UIStateType.HUDDay, UIStateType.QuestMenu, "HUD_Day.Quest.Quest Button.button"),
        (UIStateType.QuestMenu, UIStateType.HUDDay, "HUD_Day.Quest.Close_Button.button"),
        (UIStateType.HUDDay, UIStateType.MissionMenu, Hud + "Bottom_Right.Mission_Button.button"),
        (UIStateType.MissionMenu, UIStateType.HUDDay, "MissionMenu.Button_Close.button"),
        (UIStateType.NewSurvivor, UIStateType.HUDDay, "HUD_Day.Notices.Welcome.Welcome_Button.button"),
        (UIStateType.LootCaseMenu, UIStateType.HUDDay, null),
        (UIStateType.HUDDay, UIStateType.CampaignNightMenu, Hud + "Bottom_Right.Map_Button.button"),
        (UIStateType.CampaignNightMenu, UIStateType.HUDDay, MapClose),
        (
            UIStateType.CampaignNightMenu,
            UIStateType.SurvivalNightMenu,
            "Worldmap.Game_Mode_Selection.Survival_Button.button"
        ),
        (
            UIStateType.SurvivalNightMenu,
            UIStateType.CampaignNightMenu,
            "Worldmap.Game_Mode_Selection.Campaign_Button.button"
        ),
        (UIStateType.SurvivalNightMenu, UIStateType.HUDDay, MapClose),
        (UIStateType.HUDNight, UIStateType.NightFinished, null),
        (UIStateType.NightFinished, UIStateType.NightResult, null),
        (UIStateType.NightResult, UIStateType.HUDDay, null),
        (UIStateType.PromotionUI, UIStateType.HUDDay, null),
        (UIStateType.NotificationPopup, UIStateType.HUDDay, null),
        (UIStateType.HUDDay, UIStateType.LeaderboardUI, Hud + "Top_Right.Leaderboard.Leaderboard_Button.button"),
        (UIStateType.LeaderboardUI, UIStateType.HUDDay, "Leaderboard.Button_Close.button"),
        (
            UIStateType.HUDDay,
            UIStateType.PlayerProfileUI,
            Hud + "Top Left.Player_Level.Open_Player_Profile_Button.button"
        ),
        (UIStateType.PlayerProfileUI, UIStateType.HUDDay, "Player_Profile_PopUp.Panel_Resize.Button_Close.button"),
        (UIStateType.HUDDay, UIStateType.ShopMenu, Hud + "Bottom_Left.Shop_Button.button"),
        (UIStateType.ShopMenu, UIStateType.HUDDay, "ShopMenu.Button_Close.button"),
        (UIStateType.ShopMenu, UIStateType.ShopMenuHousing, "ShopMenuCategoryItemUI.button"),
        (UIStateType.HUDDay, UIStateType.ClanChatMenu, Hud + "Top_Right.Chat_Button.button"),
        (UIStateType.ClanChatMenu, UIStateType.HUDDay, "ClanChatMenu.Panel_Resize.Panel_Bone.Hide_Button.button"),
        (
            UIStateType.HUDDay,
            UIStateType.SurvivorDetailsUI,
            "SurvivorPanel.SurvivorPanelButton.Survivor_Switch_Button.button"
        ),
        (UIStateType.SurvivorDetailsUI, UIStateType.HUDDay, "SurvivorDetails.Close_Menu_FSM.button"),
        (UIStateType.SurvivorLevelUp, UIStateType.HUDDay, null),
        (UIStateType.HUDDay, UIStateType.HUDDaySurvivorBar, StepExtensions.SurvivorBar),
        (UIStateType.HUDDaySurvivorBar, UIStateType.HUDDay, StepExtensions.SurvivorBar),
        (UIStateType.TutorialGuide, UIStateType.HUDDay, null),
        (UIStateType.BuyPopUpUI, UIStateType.HUDDay, "Buy_PopUp.Dark_Background.Click_To_Continue_Button.button"),
        (UIStateType.HUDDay, UIStateType.HamburgerMenu, Hud + "Top_Right.PopUp_Button.button"),
        (UIStateType.HamburgerMenu, UIStateType.HUDDay, "Menu_PopUp.Pannel_Resize.Button_Close.button"),
    ];

    /// <summary>
    /// Adds a new entity on every call and doesn't look for one of the same type. Screen takes the
    /// first match, so a type that is looked up that way must be created only once.
    /// </summary>
    public static UIStateEntity CreateState(UIStateType type, UIStateContext states)
    {
        var state = states.CreateEntity();
        state.AddState(type);
        return state;
    }

    public void Initialize()
    {
        GameState.Renew(contexts);
        // HUDDay stands in many rows, on either side. Distinct leaves one state for it, so that
        // the ways in and out meet in the same node.
        foreach (var type in ways.SelectMany(way => new[] { way.From, way.To }).Distinct())
            CreateState(type, states);
        // No row names this type or the next, so they get a state that Screen can find, but no way
        // in or out here.
        CreateState(UIStateType.ApplicationQuitUI, states);
        CreateState(UIStateType.SocialConnectUI, states);
        // These come by themselves, and take nobody further from his goal.
        foreach (var (from, _, control) in ways)
        {
            // Search adds 0 instead of 1 for such a state. With a goal that starts at HUDDay, an
            // open LootCaseMenu gives a count of 0, as HUDDay itself does, while QuestMenu gives
            // 1. RemoveActiveTutorialQuestSystem therefore doesn't take the window for walking
            // away. The two types named here have a control, so the null test alone would miss
            // them.
            if (control is null || from is UIStateType.NewSurvivor or UIStateType.BuyPopUpUI)
                states.Screen(from).IsIgnoreStateInPathCount = true;
        }

        foreach (var (from, to, control) in ways)
        {
            var way = states.CreateEntity();
            way.AddTransition(states.Screen(from).id, states.Screen(to).id);
            // The category goes into the query along with the id, so the hand asks for the
            // Buildings entry. This branch relies on its row having a control. A row without one
            // still becomes a way that Search can use, but has no click action and so asks for no
            // hand.
            if (to == UIStateType.ShopMenuHousing)
                way.Click(
                    control!,
                    QueryType.ShopMenuCategory,
                    ShopMenuCategoryItemType.Buildings,
                    IdentifierType.ShopMenuCategoryItemType
                );
            else if (control is not null)
                way.Click(control);
        }
    }
}
