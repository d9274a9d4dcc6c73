/*
 * Names the logins and the answers that offers and cancel actions carry.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum SocialSwitchAction
{
    Switch = 0,
    Disconnect = 1,
    Cancel = 2,
}

public enum SocialSystemIds
{
    NULL = 0,
    FB = 1,
    AM = 2,
    GC = 3,
    GY = 4,
    GP = 5,
    TW = 6,
    DI = 7,
    AP = 8,
}
