/*
 * Guards the control ids in the layout files, since a changed or doubled id would only show up
 * when something tries to press it. Both tests read the same set of layouts, loaded afresh through
 * Layouts, and compare a joined list of offenders with the empty string, so a failure prints each
 * offender instead of a bare count. One test looks for repeats inside a single layout, the other
 * for ids from FixedIds that no layout has. An id renamed on purpose has to change in the layout
 * and in FixedIds together.
 */
using DioramaEngine;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class LayoutFileTests : IDisposable
{
    // The pointing hands, the quest guidance and auto-play press these. Ids that code gives are not in any file.
    const string FixedIds = """
        HUD_Day.Element_Content.Bottom_Left.Shop_Button.button
        HUD_Day.Element_Content.Bottom_Right.Map_Button.button
        HUD_Day.Element_Content.Bottom_Right.Mission_Button.button
        HUD_Day.Element_Content.Top Left.Player_Level.Open_Player_Profile_Button.button
        HUD_Day.Element_Content.Top_Right.Chat_Button.button
        HUD_Day.Element_Content.Top_Right.Leaderboard.Leaderboard_Button.button
        HUD_Day.Element_Content.Top_Right.PopUp_Button.button
        HUD_Day.Quest.Quest Button.button
        HUD_Day.Quest.Close_Button.button
        HUD_Day.Quest.ScrollRect
        HUD_Day.TimeBar.SliderBack.Slider
        HUD_Day.UnitShop_Button
        Hud_Day.Element_Content.Top Left.Resources_Overview.Primary_Resources.Builder_Tool.Add_Button.button
        HUD_Night.Autoplay_Canvas.Autoplay_Button.button
        HUD_Night.Bottom_Left.Faster_Button.button
        HUD_Night.Bottom_Left.Play_and_Pause_Button.button
        SurvivorPanel.SurvivorPanelButton.button
        SurvivorPanel.SurvivorPanelButton.Survivor_Switch_Button.button
        SurvivorPanelUI.EventTrigger
        SurvivorPanelUI.SurvivorUI_Offset.SurvivorUI_Bone.Rush_Button.button
        SurvivorPanelUI.SurvivorUI_Offset.SurvivorUI_Bone.Info.Info_Button.button
        BuildingUI.UI_Object_Offset.UI_Object_Bone.UpgradeButton.button
        BuildingPrototypeUI.SurvivorSpotBone.Button_Layout.OkButton.button
        ConstructionUI.SurvivorSpotBone.Button_Layout.OkButton.button
        BuildingUpgradeUI.SurvivorSpotBone.Button_Layout.OkButton.button
        GatherResourceUI.SurvivorSpotBone.Button_Layout.OkButton.button
        GatherableResourceUI.SurvivorSpotBone.GatherWoodButton.button
        GatherableResourceUI.SurvivorSpotBone.RushBuildingButton.button
        HarvestableUI.UI_Object_Offset.UI_Object_Bone.SpotHarvestButton.button
        SurvivorSpotUI.SurvivorSpotBone.EventTrigger
        ConsumableUI.EventTrigger
        DraggedSurvivorUI.EventTrigger
        ShopMenu.Button_Close.button
        ShopMenu.ScrollRect
        BuildMenuItemUI.BuildMenuItemRotate.Card_Active.button
        BuildingUpgrade_PopUp.Panel_Resize.Button_Build.button
        AssignBuilder_PopUp.Panel_Resize.Assigned_Button_Build.button
        AssignBuilder_PopUp.Panel_Resize.AssignSurvivor.EventTrigger
        RushBuilding_PopUp.Panel_Resize.Button_Rush.button
        TimeSkipPopup.Pannel_Resize.Button_Close.button
        TimeSkipPopup.Pannel_Resize.Timeskip_Layout.TimeSkip_Energy.Skip_With_Energy_Button.button
        Worldmap.Button_Close.button
        Worldmap.Game_Mode_Selection.Campaign_Button.button
        Worldmap.Game_Mode_Selection.Survival_Button.button
        Night_Selection_Map_EntryUI.Next_Night_Button.button
        Night_Preparation.Button_Group.Start_Button.button
        BuyResources_PopUp.Pannel_Resize.Buy_Button.button
        Start_Screen.Prepare_For_Fight.Ready Button.button
        NightResultContinue.button
        ConfirmVillageWorkerPurchasePopup.Pannel_Resize.Membership_Benefits.Buy_Button.button
        ConfirmVillageWorkerPurchasePopup.Pannel_Resize.Close_Button.button
        Dismantle_PopUp.Pannel_Resize.Buy_Button.button
        GalaxyUI.Find_Match_Button.button
        Leaderboard.Button_Close.button
        Menu_PopUp.Pannel_Resize.Button_Close.button
        Player_Profile_PopUp.Panel_Resize.Button_Close.button
        RateGame_PopUp.Panel_Resize.Like_Game.Yes_Button.button
        RateGame_PopUp.Panel_Resize.Review_Game.No_Thanks_Button.button
        SurvivorDetails.Close_Menu_FSM.button
        Night_Completed_Screen.Appear.StartDayDefeat_Button.button
        """;

    /// <summary>
    /// Exempt from the test for repeats, so a layout may hold it several times. It is in FixedIds
    /// as well, so at least one layout must still have it.
    /// </summary>
    const string IdOfEveryDay = "Night_Selection_Map_EntryUI.Next_Night_Button.button";

    /// <summary>
    /// Not used by the tests directly, but it is made before either test body runs and lives until
    /// Dispose. xUnit builds a new instance of the class for each test, so each has its own host.
    /// </summary>
    readonly EngineHost host = new(HostOptions.Headless());

    /// <summary>
    /// Keeps files below Menus, Templates or Scenes, except those with a folder named exactly Parts
    /// at any depth, those directly under a Samples folder, and the menu configuration. So
    /// Menus/Parts/A.xml and Scenes/X/Parts/B.xml drop out, while Menus/PartsList.xml stays,
    /// because whole path segments are compared. The query is lazy: each enumeration lists the
    /// files and loads the templates again.
    /// </summary>
    static IEnumerable<Template> Layouts =>
        SceneLibrary
            .Current.Files()
            .Where(path =>
                path.Split('/') is ["Menus" or "Templates" or "Scenes", .. var rest]
                && !rest.Contains("Parts")
                && rest[0] != "Samples"
                && path != "Menus/MenuConfigs.xml"
            )
            .Select(Template.Load);

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Counts within one layout at a time, so two layouts may use the same id. An id found twice in
    /// Menus/A.xml gives the line "Menus/A.xml: id x2".
    /// </summary>
    [Fact]
    public void NoTwoControlsOfALayoutShareAnId() =>
        Assert.Equal(
            "",
            string.Join(
                '\n',
                from layout in Layouts
                from id in layout.ControlIds.CountBy(id => id)
                where id.Value > 1 && id.Key != IdOfEveryDay
                select $"{layout.Path}: {id.Key} x{id.Value}"
            )
        );

    /// <summary>
    /// Pools the ids of all the layouts, so it is enough that one of them has the id, and the
    /// message can't tell which layout lost it. The comparison is exact, including case and spaces:
    /// Hud_Day and HUD_Day are different ids. Trimming the entries also takes off a carriage return
    /// if the source is saved with Windows line ends.
    /// </summary>
    [Fact]
    public void TheFixedIdsExist() =>
        Assert.Equal(
            "",
            string.Join(
                '\n',
                FixedIds
                    .Split('\n', StringSplitOptions.TrimEntries)
                    .Except(Layouts.SelectMany(layout => layout.ControlIds))
            )
        );
}
