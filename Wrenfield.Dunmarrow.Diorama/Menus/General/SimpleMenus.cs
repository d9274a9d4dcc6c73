/*
 * Fills the views of menus that need little logic. Several copy a value from their arguments in
 * Init and clear it in CleanUp; where that value is a Meta entity, MetaEntityMenu does both and
 * its subclasses only pick the entity. Menus without input derive from ButtonMenu, and their
 * buttons call a service or raise an action. Loot_Case_Menu also reorders the menu stack, and
 * ParleyRewardPopup receives its image from outside after Init.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

// Menus that are little more than a frame. One that has no behaviour at all needs no class: it is a PlainMenu.

/// <summary>A menu whose views all hang on one entity of the Meta context.</summary>
public abstract class MetaEntityMenu<TArgs> : UIMenu<TArgs>
{
    public MetaEntityIdViews entityViews = new();

    public override void Init(TArgs args) => entityViews.Value = EntityOf(args);

    /// <summary>
    /// Init calls this before entityViews holds the new entity, so the answer has to come from the
    /// arguments.
    /// </summary>
    protected abstract MetaEntityId EntityOf(TArgs args);

    protected override void CleanUp() => entityViews.Clear();
}

public sealed class ClanInfoMenu : MetaEntityMenu<ClanInfoMenuArgs>
{
    protected override MetaEntityId EntityOf(ClanInfoMenuArgs args) => args.clanEntityId;
}

public sealed class ConfirmVillageWorkerPurchasePopup : MetaEntityMenu<ConfirmVillageWorkerPurchasePopupArgs>
{
    protected override MetaEntityId EntityOf(ConfirmVillageWorkerPurchasePopupArgs args) =>
        args.villageWorkerShopItemEntityId;
}

public sealed class Bundle_PopUp : UIMenu<Bundle_PopUpArgs>
{
    /// <summary>
    /// The promotion is an entity of the Core context, so MetaEntityMenu, which holds a
    /// MetaEntityId, can't serve here.
    /// </summary>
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

/// <summary>A menu without arguments, which only has buttons.</summary>
public abstract class ButtonMenu<TArgs> : UIMenu<TArgs>
{
    protected static IMenuService Menus => Singletons.MenuService;

    public override void Init(TArgs args) { }
}

public sealed class Menu_PopUp : ButtonMenu<Menu_PopUpArgs>
{
    public void OpenWiki() => Menus.OpenWikiAsChildOf(Menus.Menu_PopUp, OpenMenuWithChildFlags.CloseParentMenu);

    /// <summary>
    /// Passes None where its neighbours pass CloseParentMenu, so it doesn't ask for this menu to be
    /// closed.
    /// </summary>
    public void OpenBeaconNetwork() => Menus.OpenBeaconNetworkAsChildOf(Menus.Menu_PopUp, OpenMenuWithChildFlags.None);

    public void OnBaseEditorClicked() =>
        Menus.OpenBaseEditorMenuAsChildOf(Menus.Menu_PopUp, OpenMenuWithChildFlags.CloseParentMenu);
}

public sealed class Galaxy_UI : ButtonMenu<Galaxy_UIArgs>
{
    /// <summary>
    /// At home there is no journey to make, so the job merely carries a callback that closes this
    /// menu by force. Elsewhere the return job runs, and nothing here closes the menu.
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
        // Without a client no command is created; otherwise leaving the galaxy also drops the
        // selection on the SubVillage layer.
        if (Singletons.Client is not null)
            NewCommand().AddDeselectMetaSelectedLayerCommand(SelectedLayerType.SubVillage);
    }
}

public sealed class Loot_Case_Menu : ButtonMenu<Loot_Case_MenuArgs>
{
    public void OnLootCaseClose()
    {
        // The mission menu is closed along with the loot case only while at least one tutorial
        // quest is active.
        if (Meta.GetGroup(MetaMatcher.ActiveTutorialQuest).count > 0)
            Menus.CloseMissionMenu(force: true);
    }

    /// <summary>The new menu goes between this one and whatever lies on it.</summary>
    public void OpenNewSurvivorMenu()
    {
        // Must come first, because the entity read below belongs to the menu opened here. If
        // either entity is missing, the stack stays as the service left it.
        Menus.OpenNewSurvivorMenu(asGlobalPopup: true);
        if (MenuEntity is not { } lootCase || UI.NewSurvivorMenuEntity is not { } newcomer)
            return;

        // Say the case is 5, a popup on it is 9 and the newcomer is 12: 9 is moved onto 12, then
        // 12 onto 5, giving 5, 12, 9. The lookup has to precede the last step, or it could find
        // the newcomer itself. The comparison keeps the newcomer from depending on itself if it
        // already lies on the case.
        if (UI.GetEntitiesWithUIMenuStackDependency(lootCase.id).FirstOrDefault() is { } above && above != newcomer)
            above.ReplaceUIMenuStackDependency(newcomer.id);
        newcomer.ReplaceUIMenuStackDependency(lootCase.id);
    }
}

public sealed class Player_Profile_PopUp : ButtonMenu<Player_Profile_PopUpArgs>
{
    public void OpenVillageReactionsMenu()
    {
        NewAction().AddSetVillageReactionsModeAction(true);
        CloseMenu();
    }
}

public sealed class NoAdAvailablePopup : UIMenu<NoAdAvailablePopupArgs>
{
    public BoolViews androidDevice = new();

    /// <summary>
    /// Without an InitializationContext the comparison is null against a text, which gives false.
    /// </summary>
    public override void Init(NoAdAvailablePopupArgs args) =>
        androidDevice.Value = Singletons.InitializationContext?.device.OSType == "ANDROID";

    public void QuitApp() => Singletons.Client?.ApplicationService.QuitApplication();

    protected override void CleanUp() => androidDevice.Clear();
}

public sealed class RateGame_PopUp : ButtonMenu<RateGame_PopUpArgs>
{
    public const string GameRatedKey = "GameRated";
    public const string GameRatedAgainKey = "GameRatedAgain";

    public void DisableGameRateAgainPopup() => Singletons.PlayerSettingsService.Change(GameRatedAgainKey, true);
}

public sealed class UpdateInformationMenu : ButtonMenu<UpdateInformationMenuArgs>
{
    /// <summary>
    /// Stores false because this key says whether to show the menu, whereas GameRatedAgainKey is
    /// set to true to silence its popup.
    /// </summary>
    public void SetDontShowAgain() =>
        Singletons.PlayerSettingsService.Change(Singletons.PlayerSettingsService.ShowUpdateInfoKey, false);
}

public sealed class Leaderboard : ButtonMenu<LeaderboardArgs>
{
    /// <summary>
    /// Only raises the action; the menu doesn't close itself here.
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

    [SceneIgnore]
    public void OnRewardImageLoaded(string url, Texture? texture)
    {
        // A null texture ends the loading state too, but leaves the image empty.
        IsLoadingViews.Value = false;
        RewardImageViews.Value = texture is null ? null : new Sprite(texture);
    }

    protected override void CleanUp()
    {
        Views.Clear(RewardImageViews, IsLoadingViews);
        // Reset so that a reader doesn't take the previous quest for the current one after
        // closing.
        QuestEntityId = MetaEntityId.Empty;
    }
}
