namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The menus that open without a press, in the order in which they come when several wait: first what the player has
/// earned, then what he should know, and offers last.
/// </summary>
public enum MenuTurn
{
    Reward,
    LevelUp,
    Notice,
    Update,
    SeasonResult,
    SubscriptionSwitch,
    Rating,
    Promotion,
}

/// <summary>Keeps the menus that open without a press from lying over each other.</summary>
public sealed class MenuTurns(UIContext ui)
{
    static readonly IMatcher<UIEntity> results = UIMatcher.AnyOf(
        UIMatcher.BuyPopUp,
        UIMatcher.Loot_Case_Menu,
        UIMatcher.NewSurvivorMenu,
        UIMatcher.Rank_Menu,
        UIMatcher.BackendPopup
    );

    static readonly IMatcher<UIEntity> questions = UIMatcher.AnyOf(
        UIMatcher.CompetitiveSeasonCompletion,
        UIMatcher.Subscription_Switch,
        UIMatcher.Social_Connect,
        UIMatcher.RateGame_PopUp,
        UIMatcher.UpdateInformationMenu,
        UIMatcher.Bundle_PopUp
    );

    readonly IGroup<UIEntity> menus = ui.GetGroup(UIMatcher.UIMenuConfig);
    readonly UnaskedMenuSystem?[] systems = new UnaskedMenuSystem?[Enum.GetValues<MenuTurn>().Length];

    /// <summary>
    /// Whether a menu may open over the village: no other lies there or is loading, no newcomer waits for his welcome,
    /// no building is being placed, which a menu would cancel, and no attempt to link the account is under way, which
    /// may end in a question.
    /// </summary>
    public bool IsVillageFree =>
        menus.count == 1
        && ui is { HUD_DayEntity.IsUIMenuActive: true, IsNewSurvivorRewardUI: false, HasPurchaseBuildingInfo: false }
        && !ui.IsTryingToDeviceConnect
        && !ui.IsTryingToSocialConnect;

    /// <summary>
    /// Whether something lies on the screen for the player to read, mostly without his having asked for it.
    /// </summary>
    public bool IsAnythingToRead
    {
        get
        {
            if (
                ui.TutorialGuideDisplayedEntity is not null
                || ui.DynamicTutorialMenuEntity is not null
                || ui.IsLevelUpSurvivorScreen
                || ui.Mission_CompletedEntity is not null
            )
                return true;

            foreach (var menu in menus)
            {
                if (!menu.IsDestroy && (results.Matches(menu) || questions.Matches(menu)))
                    return true;
            }
            return false;
        }
    }

    internal void Add(UnaskedMenuSystem system, MenuTurn turn) => systems[(int)turn] = system;

    internal bool IsTurnOf(MenuTurn turn)
    {
        // Most menus wait until the guide has finished. A reward doesn't, because it may be what he speaks of.
        if (turn > MenuTurn.Reward && ui.TutorialGuideDisplayedEntity is not null)
            return false;

        foreach (var menu in menus)
        {
            // A menu that is closing keeps its place until the end of the frame.
            if (menu.IsDestroy || results.Matches(menu))
                return false;

            // Rewards and gained levels may come up over a question, since the player can earn them by his answer.
            if (turn > MenuTurn.LevelUp && questions.Matches(menu))
                return false;
        }
        for (var earlier = 0; earlier < (int)turn; earlier++)
        {
            if (systems[earlier]?.IsWaiting == true)
                return false;
        }
        return true;
    }
}

public sealed partial class ClientServices
{
    public MenuTurns MenuTurns => field ??= new(UIContext);
}
