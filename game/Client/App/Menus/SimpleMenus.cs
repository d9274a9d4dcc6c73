/*
 * Holds small menus that differ in little but their arguments and buttons. Those with something to
 * show copy it from the arguments, the device or a button object into view fields in Init, and
 * empty these again in CleanUp, so a new field needs its line in both. Button handlers mostly pass
 * the work on: to Menus for opening and closing, to an action or command for game state, or to the
 * player settings. Loot_Case_Menu alone also rearranges the order in which open menus lie on each
 * other.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ClanInfoMenu : UIMenu<ClanInfoMenuArgs>
{
    public MetaEntityIdViews clan = new();

    public override void Init(ClanInfoMenuArgs args) => clan.Value = args.clanEntityId;

    protected override void CleanUp() => clan.Clear();
}

public sealed class ConfirmVillageWorkerPurchasePopup : UIMenu<ConfirmVillageWorkerPurchasePopupArgs>
{
    public MetaEntityIdViews villageWorker = new();

    /// <summary>
    /// The id belongs to the shop's item for the worker, so look it up among shop items.
    /// </summary>
    public override void Init(ConfirmVillageWorkerPurchasePopupArgs args) =>
        villageWorker.Value = args.villageWorkerShopItemEntityId;

    protected override void CleanUp() => villageWorker.Clear();
}

public sealed class Bundle_PopUp : UIMenu<Bundle_PopUpArgs>
{
    public CoreEntityIdViews PromotionView = new();

    public override void Init(Bundle_PopUpArgs args) => PromotionView.Value = args.activePromotionEntityId;

    protected override void CleanUp() => PromotionView.Clear();
}

public sealed class Rank_Menu : UIMenu<Rank_MenuArgs>
{
    public IntViews RankLevelViews = new();

    public override void Init(Rank_MenuArgs args) => RankLevelViews.Value = args.rankMenuLevel;

    protected override void CleanUp() => RankLevelViews.Clear();
}

public sealed class RepairVillage_PopUp : UIMenu<RepairVillage_PopUpArgs>
{
    public RepairVillageButton repairVillage = new();

    /// <summary>
    /// The arguments are not read; the button object works out its own state, which CleanUp has to
    /// clear again.
    /// </summary>
    public override void Init(RepairVillage_PopUpArgs args) => repairVillage.Refresh();

    public void RepairVillageClicked() => repairVillage.RepairVillage();

    protected override void CleanUp() => repairVillage.Clear();
}

public sealed class Menu_PopUp : EmptyMenu<Menu_PopUpArgs>
{
    public void OpenWiki() => Menus.OpenWikiAsChildOf(Menus.Menu_PopUp, OpenMenuWithChildFlags.CloseParentMenu);

    /// <summary>
    /// Unlike the other two buttons, this one doesn't ask for the parent to be closed.
    /// </summary>
    public void OpenBeaconNetwork() => Menus.OpenBeaconNetworkAsChildOf(Menus.Menu_PopUp, OpenMenuWithChildFlags.None);

    public void OnBaseEditorClicked() =>
        Menus.OpenBaseEditorMenuAsChildOf(Menus.Menu_PopUp, OpenMenuWithChildFlags.CloseParentMenu);
}

public sealed class Galaxy_UI : EmptyMenu<Galaxy_UIArgs>
{
    /// <summary>
    /// At home there is no journey to make, so the transition only covers the closing of this menu.
    /// Elsewhere the return-home job takes the player back, and this handler doesn't close the menu
    /// itself.
    /// </summary>
    public void OnReturnHomeClicked() =>
        Menus.OpenTransitionScreen(
            HUDDayUIBehaviour.IsAtHome
                ? new TransitionScreenInstantCompletedJob(() => Menus.CloseGalaxy_UI(force: true))
                : new TransitionScreenReturnHomeJob(),
            asGlobalPopup: true
        );

    protected override void CleanUp()
    {
        // The menu may be cleaned up when there is no client any more; then no command is issued
        // to drop the selected sub-village.
        if (Singletons.Client is not null)
            NewCommand().AddDeselectMetaSelectedLayerCommand(SelectedLayerType.SubVillage);
    }
}

/// <summary>It stays as long as a stranger's village is on the board, so the way out of it leads home.</summary>
public sealed class VisitEnemy : TitledMenu<VisitEnemyArgs>
{
    /// <summary>
    /// Replaces the usual way back: it starts the journey home and doesn't close the menu here.
    /// </summary>
    public override void GoBack() => Menus.OpenTransitionScreen(new TransitionScreenReturnHomeJob());
}

public sealed class Loot_Case_Menu : TitledMenu<Loot_Case_MenuArgs>
{
    /// <summary>
    /// Takes the mission menu away too, but only while a tutorial quest is active; otherwise it
    /// stays open for the player.
    /// </summary>
    public void OnLootCaseClose()
    {
        if (UI.IsMissionMenu && Meta.IsActiveTutorialQuest)
            Menus.CloseMissionMenu(force: true);
    }

    /// <summary>The new menu goes between this one and whatever lies on it.</summary>
    public void OpenNewSurvivorMenu()
    {
        // The menu must be opened first, because its entity is looked up in the next step. If
        // either entity is missing, the order of the menus is left as it is.
        Menus.OpenNewSurvivorMenu(asGlobalPopup: true);
        if (MenuEntity is not { } lootCase || UI.NewSurvivorMenuEntity is not { } newcomer)
            return;

        // Whatever depends on the loot case is looked up before the newcomer is tied to it. With X
        // on the loot case, X is made to depend on the newcomer and the newcomer on the loot case.
        // The comparison keeps the newcomer from being made to depend on itself.
        if (UI.GetEntitiesWithUIMenuStackDependency(lootCase.id).FirstOrDefault() is { } above && above != newcomer)
            above.ReplaceUIMenuStackDependency(newcomer.id);
        newcomer.ReplaceUIMenuStackDependency(lootCase.id);
    }
}

public sealed class Player_Profile_PopUp : TitledMenu<Player_Profile_PopUpArgs>
{
    public void OpenVillageReactionsMenu()
    {
        // Switches the reactions mode on by an action, then closes the profile.
        NewAction().AddSetVillageReactionsModeAction(true);
        CloseMenu();
    }
}

public sealed class NoAdAvailablePopup : UIMenu<NoAdAvailablePopupArgs>
{
    public BoolViews androidDevice = new();

    /// <summary>
    /// Without an initialization context the comparison is with null and gives false. It is also
    /// false on a DioramaDevice, which reports only LINUX or WINDOWS.
    /// </summary>
    public override void Init(NoAdAvailablePopupArgs args) =>
        androidDevice.Value = Singletons.InitializationContext?.device.OSType == "ANDROID";

    public void QuitApp() => Singletons.Client?.ApplicationService.QuitApplication();

    protected override void CleanUp() => androidDevice.Clear();
}

public sealed class RateGame_PopUp : EmptyMenu<RateGame_PopUpArgs>
{
    public const string GameRatedKey = "GameRated";
    public const string GameRatedAgainKey = "GameRatedAgain";

    /// <summary>
    /// Sets only the second key; GameRatedKey is left as it was.
    /// </summary>
    public void DisableGameRateAgainPopup() => Singletons.PlayerSettingsService.Change(GameRatedAgainKey, true);
}

public sealed class UpdateInformationMenu : EmptyMenu<UpdateInformationMenuArgs>
{
    /// <summary>
    /// The setting says whether to show the menu, so false is what silences it.
    /// </summary>
    public void SetDontShowAgain() =>
        Singletons.PlayerSettingsService.Change(Singletons.PlayerSettingsService.ShowUpdateInfoKey, false);
}

public sealed class Leaderboard : EmptyMenu<LeaderboardArgs>
{
    /// <summary>
    /// Raises a flag on a new action and leaves the closing to whatever handles it.
    /// </summary>
    public void OnCloseClick() => NewAction().IsCloseLeaderboardAction = true;
}

/// <summary>The picture of what a publisher's campaign gives for a quest.</summary>
public sealed class ParleyRewardPopup : UIMenu<ParleyRewardPopupArgs>
{
    public SpriteViews RewardImageViews = new();
    public BoolViews IsLoadingViews = new();

    [SceneIgnore]
    public MetaEntityId QuestEntityId { get; private set; }

    public override void Init(ParleyRewardPopupArgs args) => QuestEntityId = args.questEntityId;

    /// <summary>The action that opens the pop-up has collected the quest already.</summary>
    public void OnClaimRewardClicked() { }

    /// <summary>
    /// Ends the loading display even when no texture came, in which case the picture is set to
    /// null. The url plays no part in the result.
    /// </summary>
    [SceneIgnore]
    public void OnRewardImageLoaded(string url, Texture? texture)
    {
        IsLoadingViews.Value = false;
        RewardImageViews.Value = texture is null ? null : new Sprite(texture);
    }

    protected override void CleanUp()
    {
        Views.Clear(RewardImageViews, IsLoadingViews);
        // The id is a plain property and not a view, so Views.Clear doesn't cover it.
        QuestEntityId = MetaEntityId.Empty;
    }
}
