namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Marks the states whose screens the player sees.</summary>
[Children(
    """
        HudDayActiveSystem
        ApplicationQuitUIActiveSystem
        HudNightActiveSystem
        HousingMenuActiveSystem
        AssignBuilderStateActiveSystem
        AssignedBuilderStateActiveSystem
        ChooseConstructionPositionStateActiveSystem
        MissionMenuStateActiveSystem
        AssignMissionSurvivorStateActiveSystem
        AssignMissionSurvivorSurvivorBarStateActiveSystem
        AssignedMissionSurvivorStateActiveSystem
        RushBuildingActiveSystem
        SelectedBuildingStateActiveSystem
        UpgradeBuildingStateActiveSystem
        RushMissionStateActiveSystem
        CompleteMissionStateActiveSystem
        NewSurvivorStateActiveSystem
        LootCaseMenuStateActiveSystem
        QuestMenuActiveSystem
        BuyVillageWorkerPopUpStateActiveSystem
        NightFinishedActiveSystem
        CampaignNightMenuStateActiveSystem
        NightPreparationStateActiveSystem
        BuyNightAmmoStateActiveSystem
        PromotionUIStateActiveSystem
        NightResultStateActiveSystem
        SocialConnectStateActiveSystem
        HudDaySurvivorBarActiveSystem
        NotificationStateActiveSystem
        SelectedSurvivorStateActiveSystem
        SurvivorInfoStateActiveSystem
        LeaderboardUIStateActiveSystem
        PlayerProfileUIStateActiveSystem
        SurvivorDetailsItemSelectedStateActiveSystem
        TimeSkipPopupActiveSystem
        ShopMenuStateActiveSystem
        HamburgerMenuStateActiveSystem
        DismantleWeaponMenuStateActiveSystem
        SurvivorInfoWeaponSelectedActiveSystem
        ClanChatMenuStateActiveSystem
        SurvivorDetailsUIStateActiveSystem
        SurvivalNightMenuStateActiveSystem
        SurvivorLevelUpScreenStateActiveSystem
        TutorialGuideActiveSystem
        BuyPopUpUIActiveSystem
        RaidNightMenuStateActiveSystem
        RushSurvivorLevelPopUpActiveSystem
        """
)]
public sealed partial class StateActiveFeatures : Feature;

/// <summary>
/// Asks in every frame whether its screens are shown. That costs a few comparisons, and a state that is made while its
/// screen is open is right at once.
/// </summary>
public abstract class StateActiveSystem(DioramaContexts contexts, UIStateType type) : IExecuteSystem
{
    protected UIContext UI => contexts.UI;
    protected CoreContext Core => contexts.Contexts.core;
    protected MetaContext Meta => contexts.Contexts.meta;
    protected ActionContext Actions => contexts.Action;
    protected bool IsDayShown => contexts.UIState.Screen(UIStateType.HUDDay).IsActive;

    /// <summary>Asked once for all states of the type.</summary>
    protected abstract bool IsShown { get; }

    public void Execute()
    {
        var isShown = IsShown;
        foreach (var state in contexts.UIState.GetEntitiesWithState(type))
        {
            if (!state.IsDestroy)
                state.IsActive =
                    isShown && IsFor(state.HasActiveStateQuery ? state.ActiveStateQuery.EntityQuery : default);
        }
    }

    /// <summary>Whether the screen shows the thing of that state.</summary>
    protected virtual bool IsFor(EntityQuery thing) => true;
}
