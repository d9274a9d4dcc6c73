/*
 * Gives each of these menus a type of its own, tied to its argument type, and leaves the behaviour
 * to the base class: TitledMenu for the first group, EmptyMenu for the second. A menu that needs
 * logic of its own derives from UIMenu instead, as BackendPopup does.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// Menus whose layout does all the work.

public sealed class AdFreeMode : TitledMenu<AdFreeModeArgs>;

public sealed class Debug_PopUp : TitledMenu<Debug_PopUpArgs>;

public sealed class EmojiMenu : TitledMenu<EmojiMenuArgs>;

public sealed class Limited_Challenge_Menu : TitledMenu<Limited_Challenge_MenuArgs>;

public sealed class NewSurvivorMenu : TitledMenu<NewSurvivorMenuArgs>;

public sealed class News_PopUp : TitledMenu<News_PopUpArgs>;

public sealed class No_Survivor_Assigned : TitledMenu<No_Survivor_AssignedArgs>;

public sealed class QuestMenu : TitledMenu<QuestMenuArgs>;

public sealed class StarvationPopup : TitledMenu<StarvationPopupArgs>;

/// <summary>What a new menu is copied from.</summary>
public sealed class GENERATE_MENU_SCRIPT_TEMPLATE_SCRIPT : TitledMenu<GENERATE_MENU_SCRIPT_TEMPLATEArgs>;

public sealed class BeaconNetwork : EmptyMenu<BeaconNetworkArgs>;

public sealed class Dismantle_PopUp : EmptyMenu<Dismantle_PopUpArgs>;

public sealed class Goldpass_Popup : EmptyMenu<Goldpass_PopupArgs>;

public sealed class NotificationPermissionPopup : EmptyMenu<NotificationPermissionPopupArgs>;

public sealed class Subscription_PopUp : EmptyMenu<Subscription_PopUpArgs>;

public sealed class SurvivorDetails : EmptyMenu<SurvivorDetailsArgs>;

public sealed class VillageWorkerShopPopupMenu : EmptyMenu<VillageWorkerShopPopupMenuArgs>;

public sealed class Wiki : EmptyMenu<WikiArgs>;

public sealed class Wiki_PopUp : EmptyMenu<Wiki_PopUpArgs>;

/// <summary>
/// The argument type isn't named after the class here, so a search for one name doesn't find the
/// other.
/// </summary>
public sealed class SubscriptionSwitchPopup : EmptyMenu<Subscription_SwitchArgs>;
