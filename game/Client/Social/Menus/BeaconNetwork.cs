/*
 * Binds BeaconNetworkArgs to EmptyMenu, which supplies all of the menu's behaviour.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class BeaconNetwork : EmptyMenu<BeaconNetworkArgs>;
