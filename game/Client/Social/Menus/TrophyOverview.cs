/*
 * Binds TrophyOverviewArgs to TitledMenu, which supplies all of the menu's behaviour.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class TrophyOverview : TitledMenu<TrophyOverviewArgs>;
